#pragma once

#include <future>
#include <string>

#include "online/cloud/firebase_response.h"

// A backend that runs functions by name.
class CloudFunctions {
 public:
  virtual ~CloudFunctions() = default;

  // Returns at once; the work may be done on any thread. `arguments` is a JSON object. Every call ends, as done,
  // cancelled or faulted, and never by an exception.
  virtual std::future<FirebaseResponse> Call(const std::string& region, const std::string& name,
                                             const std::string& arguments) = 0;
};
