#pragma once

#include <string>

#include "engine/base/callback.h"

enum class FirebaseTaskStatus { None, Running, Cancelled, Faulted, Done, Failed };

// How a call of an online service has ended.
struct FirebaseResponse {
  std::string response{};  // A function's answer, as JSON. Only when it is done.
  std::string error{};     // Empty when the call reached the service and was answered.
  FirebaseTaskStatus status = FirebaseTaskStatus::None;
};

using FirebaseResponseCallback = Callback<const FirebaseResponse&>;
