#pragma once

#include <memory>
#include <string>

#include "engine/base/event.h"
#include "engine/scene/single.h"

class GoogleMustsDebugging;
class GoogleMustsFirebaseLogin;
class GoogleMustsLogin;
class GoogleMustsStarter;
class SignInService;

// Who is signed in to the online services, and whether they are there at all. It adds its four helpers to its own node.
class GoogleMusts : public Component, public Single<GoogleMusts> {
 public:
  explicit GoogleMusts(std::shared_ptr<SignInService> service) : firebaseAuth(std::move(service)) {}

  void Awake() override;

  static GoogleMustsDebugging& Debugging();
  static GoogleMustsFirebaseLogin& FirebaseLogin();
  static GoogleMustsLogin& Login();
  static GoogleMustsStarter& Starter();

  bool FirebaseUserExist() const { return !userId.empty(); }
  const std::string& FirebaseUserId() const { return userId; }
  Event<> FirebaseUserStateChanged;
  void TakeUpUser();  // After everything that may have changed the service's user.

  bool FirebaseReady() const { return isReady; }
  void SetFirebaseReady(bool value) { isReady = value; }

  std::shared_ptr<SignInService> firebaseAuth;

 private:
  std::string userId;
  bool isReady = false;
};
