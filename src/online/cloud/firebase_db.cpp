#include "online/cloud/firebase_db.h"

#include <nlohmann/json.hpp>

#include "core/shell/app_debug.h"
#include "online/cloud/await_response.h"
#include "online/cloud/cloud_functions.h"

namespace {

// Callers tell success from failure by the error alone.
FirebaseResponse HandleCallableResult(const std::string& funcName, const FirebaseResponse& result) {
  using enum FirebaseTaskStatus;
  if (result.status == Done) return {.response = result.response, .status = Done};
  if (result.status == Cancelled) return {.error = "Task is cancelled.", .status = Cancelled};
  AppDebug::LogErrorCall(funcName, result.error);
  return {.error = "Task encountered an error: " + result.error, .status = Faulted};
}

}  // namespace

void FirebaseDB::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void FirebaseDB::CallFunction(const std::string& funcName, CloudValue data, FirebaseResponseCallback callback) {
  if (data.is_null()) data = CloudValue::object();
  if (useTestnet) data["testnet"] = testnetId;
  const auto answer = [funcName, callback](const FirebaseResponse& result) {
    callback(HandleCallableResult(funcName, result));
  };
  StartRoutine(CheckFirebaseTaskStatusRoutine(functions->Call(region, funcName, cloud::Dump(data)), answer));
}
