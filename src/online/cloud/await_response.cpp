#include "online/cloud/await_response.h"

namespace {

std::future_status StatusOf(const std::future<FirebaseResponse>& call) {
  return call.wait_for(std::chrono::seconds(0));
}

FirebaseResponse EndOf(std::future<FirebaseResponse>& call) {
  try {
    return call.get();
  } catch (const std::future_error&) {  // The service has given it up.
    return {.status = FirebaseTaskStatus::Cancelled};
  }
}

}  // namespace

Routine CheckFirebaseTaskStatusRoutine(std::future<FirebaseResponse> call, FirebaseResponseCallback callback) {
  if (StatusOf(call) == std::future_status::deferred) co_await NextFrame();
  while (StatusOf(call) == std::future_status::timeout) co_await NextFrame();
  callback(EndOf(call));
}
