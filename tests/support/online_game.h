#pragma once

#include <map>
#include <nlohmann/json.hpp>

#include "engine/system/device.h"
#include "online/account/google_musts.h"
#include "online/account/player_sync_controller.h"
#include "online/cloud/cloud_functions.h"
#include "online/cloud/firebase_db.h"
#include "support/whole_game.h"

// Stands between the game and its real backend, and can spoil or hold back the calls of a function.
class Wire : public CloudFunctions {
 public:
  explicit Wire(std::shared_ptr<CloudFunctions> b) : backend(std::move(b)) {}

  std::future<FirebaseResponse> Call(const std::string& region, const std::string& name,
                                     const std::string& arguments) override {
    calls.push_back(name);
    lastCall = region + " " + name + " " + arguments;
    std::promise<FirebaseResponse> promise;
    std::future<FirebaseResponse> future = promise.get_future();
    if (instead.contains(name)) {
      promise.set_value(instead.at(name));
    } else if (name == slow) {
      held.emplace_back(std::move(promise), backend->Call(region, name, arguments).get());
    } else {
      return backend->Call(region, name, arguments);
    }
    return future;
  }

  void Release() {
    slow.clear();
    for (auto& [promise, response] : std::exchange(held, {})) promise.set_value(response);
  }

  std::shared_ptr<CloudFunctions> backend;
  std::map<std::string, FirebaseResponse> instead;  // These never reach the backend.
  std::string slow;                                 // This one does, but its answer waits for Release.
  std::vector<std::string> calls;
  std::string lastCall;

 private:
  std::vector<std::pair<std::promise<FirebaseResponse>, FirebaseResponse>> held;
};

// A player at stage 120 in the hub, without an account yet.
class OnlineGame : public WholeGame {
 protected:
  OnlineGame() {
    robot::BecomeTypicalPlayer(120);
    FirebaseDB::Instance()->functions = wire;
    game.Enter(SceneId::Deck);
    Run(1);
  }

  static GoogleMusts& Account() { return *GoogleMusts::Instance(); }
  static std::filesystem::path DatabaseFile() { return device::DataFolder() / "backend.sqlite"; }

  static void SignUp() {
    PlayerSyncController::Instance()->CreateAnonymousUser("Ada", {});
    Run(0.2f);
  }

  static FirebaseResponse Answer(const std::string& json) {
    return {.response = json, .status = FirebaseTaskStatus::Done};
  }
  static inline const FirebaseResponse Faulted{.error = "disk on fire", .status = FirebaseTaskStatus::Faulted};
  static inline const FirebaseResponse Cancelled{.status = FirebaseTaskStatus::Cancelled};

  // Asks the backend itself.
  CloudValue Ask(const std::string& name, CloudValue arguments = CloudValue::object()) {
    arguments["playerid"] = Account().FirebaseUserId();
    const FirebaseResponse response = wire->backend->Call({}, name, arguments.dump()).get();
    EXPECT_EQ(response.error, "") << name;
    return CloudValue::parse(response.response);
  }

  // The message shows, and is put away.
  static void ExpectMessage(std::string_view text) {
    Run(0.5f);
    EXPECT_TRUE(Sees(text)) << text;
    Press("Generic/g_ok");
    Run(0.5f);
  }

  std::shared_ptr<Wire> wire = std::make_shared<Wire>(FirebaseDB::Instance()->functions);
};
