/*
 * Checks at startup whether the sign-in service is available and publishes the outcome once. Start
 * launches the check, and OnChecked records the status, takes up a user the service already has,
 * and releases those who waited. A failure releases them too, so they must ask FirebaseReady or
 * Status if they need the service.
 */
#include "online/account/google_musts_starter.h"

#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/account/sign_in_service.h"
#include "online/cloud/await_response.h"

void GoogleMustsStarter::Start() {
  firebaseInit = FirebaseInitStatus::Initializing;
  GoogleMusts::Debugging().LogTextAppendSingleLine("Initializing Firebase...");
  StartRoutine(CheckFirebaseTaskStatusRoutine(GoogleMusts::Instance()->firebaseAuth->CheckAvailable(),
                                              Bind(*this, &GoogleMustsStarter::OnChecked)));
}

void GoogleMustsStarter::OnChecked(const FirebaseResponse& result) {
  GoogleMusts& account = *GoogleMusts::Instance();
  GoogleMustsDebugging& log = GoogleMusts::Debugging();
  const bool isReady = result.status == FirebaseTaskStatus::Done;
  firebaseInit = isReady ? FirebaseInitStatus::Ready : FirebaseInitStatus::InitFailed;
  log.LogTextAppendSingleLine(isReady ? "Firebase is ready." : "Firebase initialization failed.");
  if (!isReady) log.LogTextAppendLine("Could not resolve all Firebase dependencies: " + result.error);
  account.SetFirebaseReady(isReady);

  // The user is taken up before InitializationDone is raised, so that handlers such as
  // FirebaseLinkUI::RefreshAllState find him in place.
  account.TakeUpUser();
  log.LogTextAppendLine(account.FirebaseUserExist() ? "User " + account.FirebaseUserId() + " auto signed in."
                                                    : "No existing user.");
  InitializationDone.Raise();
  isInitialized = true;
}

void GoogleMustsStarter::NotifyOnInitialized(Callback<> handler) {
  // A late caller is answered at once, since the event will not be raised again for him.
  if (isInitialized) return handler();
  InitializationDone.Add(std::move(handler));
}

void EnableOnGoogleMustsInit::Start() {
  // With the outcome already known, the node keeps the visibility it has.
  if (GoogleMusts::Starter().Initialized()) return;
  node.Hide();
  GoogleMusts::Starter().InitializationDone.Add(Bind(node, &Node::Show));
}
