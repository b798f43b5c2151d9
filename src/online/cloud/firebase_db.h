#pragma once

#include <memory>
#include <string>

#include "data/cloud/cloud_value.h"
#include "engine/scene/single.h"
#include "online/cloud/firebase_response.h"

class CloudFunctions;

// The one way to the backend. It outlives all scenes, so a call is answered even when its screen is gone.
class FirebaseDB : public Component, public Single<FirebaseDB> {
 public:
  explicit FirebaseDB(std::shared_ptr<CloudFunctions> backend) : functions(std::move(backend)) {}

  void Awake() override;

  // `data` is a map, or null. The callback runs once, on the game's own thread, perhaps before this returns.
  void CallFunction(const std::string& funcName, CloudValue data, FirebaseResponseCallback callback = {});

  std::shared_ptr<CloudFunctions> functions;
  std::string region = "asia-northeast1";  // Where the backend runs its functions.
  bool useTestnet = false;                 // Marks every call with the id.
  std::string testnetId;
};
