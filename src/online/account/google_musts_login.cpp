/*
 * Turns sign-in and link requests into credentials for the Firebase helper and reduces its answers
 * to true or false. Both requests go through WithAuthCode, which obtains the auth code and queues
 * the operation; Update then works the queue. Unlinking needs no code and goes to the helper
 * directly. The code is held until SignOutGPGS clears it.
 */
#include "online/account/google_musts_login.h"

#include "engine/base/digest.h"
#include "engine/system/device.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/account/google_musts_firebase_login.h"

namespace {

using GoogleMustsAuthProvider::ProviderId;

constexpr const char* LocalUserName = "This computer";

Credential CredentialOf(const std::string& authCode) {
  return {GoogleMustsAuthProvider::PairingMap().GetValue(ProviderId::PlayGames), authCode};
}

}  // namespace

void GoogleMustsLogin::StartSocialLogin(SocialLoginCallback callback) {
  if (!serverAuthCode.empty()) {
    GoogleMusts::Debugging().LogTextAppendLine("Social Already Authenticated.");
    return callback(SocialAuthStatus::AuthSuccess);
  }
  const std::string computer = device::UniqueId();
  if (computer.empty()) {
    GoogleMusts::Debugging().LogTextAppendLine("Social Login Error: this computer has no id");
    return callback(SocialAuthStatus::AuthFailed);
  }
  // The hash depends only on the computer's id, so after a sign-out the next login presents the
  // same code again.
  serverAuthCode = Sha256("sign-in " + computer);  // The id itself signs the player's record, and stays here.
  GoogleMusts::Debugging().LogTextAppendLine("Social Login Success.");
  callback(SocialAuthStatus::AuthSuccess);
}

void GoogleMustsLogin::WithAuthCode(Operation operation, GoogleMustsLoginCallback callback) {
  StartSocialLogin([this, operation, callback](SocialAuthStatus status) {
    // A failed social login is answered here and queues nothing.
    if (status != SocialAuthStatus::AuthSuccess) return callback(false);
    // The entry carries its own copy of the code, so a sign-out before the queue is worked does
    // not empty it.
    authCodeActionQueue.AddEntry(
        [this, operation, callback, code = serverAuthCode] { (this->*operation)(code, callback); });
  });
}

void GoogleMustsLogin::SignInGPGS(GoogleMustsLoginCallback callback) {
  WithAuthCode(&GoogleMustsLogin::SignInGPGSWithAuthCode, callback);
}

void GoogleMustsLogin::SignInGPGSWithAuthCode(const std::string& authCode, GoogleMustsLoginCallback callback) {
  // The error decides, not the status, since SignInWithCredential reports Done with an error when
  // a user is already there.
  GoogleMusts::FirebaseLogin().SignInWithCredential(
      CredentialOf(authCode), [callback](const FirebaseResponse& result) { callback(result.error.empty()); });
}

void GoogleMustsLogin::LinkGPGS(GoogleMustsLoginCallback callback) {
  WithAuthCode(&GoogleMustsLogin::LinkGPGSWithAuthCode, callback);
}

void GoogleMustsLogin::LinkGPGSWithAuthCode(const std::string& authCode, GoogleMustsLoginCallback callback) {
  GoogleMusts::FirebaseLogin().LinkWithCredential(
      CredentialOf(authCode), LocalUserName,
      [callback](FirebaseTaskStatus status) { callback(status == FirebaseTaskStatus::Done); });
}

void GoogleMustsLogin::UnlinkGPGS(GoogleMustsLoginCallback callback) {
  GoogleMusts::FirebaseLogin().UnlinkProvider(ProviderId::PlayGames, [this, callback](FirebaseTaskStatus status) {
    // A failed unlink keeps the auth code, as the account is still linked.
    if (status != FirebaseTaskStatus::Done) return callback(false);
    GoogleMusts::Debugging().LogTextAppendLine("Signing Out from Google.");
    SignOutGPGS();
    callback(true);
  });
}

// The service signs out first, so that TakeUpUser finds no user and raises the change. By then the
// auth code is cleared as well.
void GoogleMustsLogin::SignOut() {
  GoogleMusts::Instance()->firebaseAuth->SignOut();
  SignOutGPGS();
  GoogleMusts::Instance()->TakeUpUser();
}
