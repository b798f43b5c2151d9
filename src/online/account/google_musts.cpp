/*
 * Sets up the single account object, which outlives scene changes, and tracks the id of the
 * signed-in user. The static accessors look the helpers up on that object's node, so they need
 * Awake to have run.
 */
#include "online/account/google_musts.h"

#include "online/account/google_musts_debugging.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/google_musts_login.h"
#include "online/account/google_musts_starter.h"
#include "online/account/sign_in_service.h"

void GoogleMusts::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  node.Add<GoogleMustsDebugging>();
  node.Add<GoogleMustsFirebaseLogin>();
  node.Add<GoogleMustsLogin>();
  node.Add<GoogleMustsStarter>();
}

GoogleMustsDebugging& GoogleMusts::Debugging() { return *Instance()->node.Get<GoogleMustsDebugging>(); }
GoogleMustsFirebaseLogin& GoogleMusts::FirebaseLogin() { return *Instance()->node.Get<GoogleMustsFirebaseLogin>(); }
GoogleMustsLogin& GoogleMusts::Login() { return *Instance()->node.Get<GoogleMustsLogin>(); }
GoogleMustsStarter& GoogleMusts::Starter() { return *Instance()->node.Get<GoogleMustsStarter>(); }

void GoogleMusts::TakeUpUser() {
  const std::optional<SignedInUser> user = firebaseAuth->CurrentUser();
  const std::string id = user ? user->id : "";
  // The new id is stored before the event is raised, so handlers read the current one. Going from
  // "abc" to no user, an empty id, counts as a change.
  if (std::exchange(userId, id) != id) FirebaseUserStateChanged.Raise();
}
