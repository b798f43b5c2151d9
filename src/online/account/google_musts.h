#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/base/single.h"

// Who is signed in to the online services, and whether they are there at all.
class GoogleMusts : public Component, public Single<GoogleMusts> {
 public:
  void Awake() override;
  void Start() override;

  bool FirebaseUserExist() const { return !userId.empty(); }
  const std::string& FirebaseUserId() const { return userId; }
  Event<> FirebaseUserStateChanged;

  // The services were looked for, and found or not. Runs once: now, or as soon as that is known.
  void NotifyOnInitialized(Callback<> handler);
  bool FirebaseReady() const { return isReady; }
  void SetFirebaseReady(bool value) { isReady = value; }

 private:
  Routine LookForServices();

  std::string userId;
  bool isReady = false;
  bool isInitialized = false;
  Event<> InitializationDone;
};
