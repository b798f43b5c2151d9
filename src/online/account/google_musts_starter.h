#pragma once

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "online/cloud/firebase_response.h"

enum class FirebaseInitStatus { None, Initializing, InitDone, InitFailed, Ready };

// Looks for the online services, once. The game goes on whether it finds them or not.
class GoogleMustsStarter : public Component {
 public:
  void Start() override;

  bool Initialized() const { return isInitialized; }
  FirebaseInitStatus Status() const { return firebaseInit; }
  void NotifyOnInitialized(Callback<> handler);  // Now, or as soon as the outcome is known.
  Event<> InitializationDone;

 private:
  void OnChecked(const FirebaseResponse& result);

  FirebaseInitStatus firebaseInit = FirebaseInitStatus::None;
  bool isInitialized = false;
};

// Keeps its object hidden until the services have been looked for.
class EnableOnGoogleMustsInit : public Component {
 public:
  void Start() override;
};
