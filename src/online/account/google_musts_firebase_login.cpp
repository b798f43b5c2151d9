/*
 * Gives the sign-in service's calls one common ending. Each call hands its future to Await, whose
 * routine passes the response to a shared answer that takes up the user, writes the log and then
 * calls back. Calls that depend on whether someone is signed in check that first, and may answer
 * at once without starting a routine. The user and his providers are not kept here but asked of
 * the service each time.
 */
#include "online/account/google_musts_firebase_login.h"

#include "core/shell/app_debug.h"
#include "engine/base/format.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/cloud/await_response.h"

namespace {

constexpr const char* SignedIn = "User signed in successfully: {0} ({1})";

SignInService& Service() { return *GoogleMusts::Instance()->firebaseAuth; }

// Drops the error text for callers that want only the status.
FirebaseResponseCallback StatusTo(Callback<FirebaseTaskStatus> callback) {
  return [callback](const FirebaseResponse& result) { callback(result.status); };
}

void RefuseWithoutUser(const Callback<FirebaseTaskStatus>& callback) {
  GoogleMusts::Debugging().LogTextAppendLine("There is no firebase current user.");
  callback(FirebaseTaskStatus::Failed);
}

}  // namespace

const Map<GoogleMustsAuthProvider::ProviderId, std::string>& GoogleMustsAuthProvider::PairingMap() {
  static const Map<ProviderId, std::string> names = {{ProviderId::PlayGames, "this-computer"},
                                                     {ProviderId::Facebook, "social-network"}};
  return names;
}

void GoogleMustsFirebaseLogin::LookForUser(FirebaseResponseCallback callback) {
  Await(Service().CheckAvailable(), "CheckAvailable", "Current user: {0} ({1})", callback);
}

void GoogleMustsFirebaseLogin::SignInAnonymously(FirebaseResponseCallback callback) {
  GoogleMusts::Debugging().LogTextAppendLine("Authenticating Firebase anonymously.");
  Await(Service().SignInAnonymously(), "SignInAnonymously", SignedIn, callback);
}

void GoogleMustsFirebaseLogin::SignInWithCredential(const Credential& credential, FirebaseResponseCallback callback) {
  if (const auto user = Service().CurrentUser()) {
    GoogleMusts::Debugging().LogTextAppendLine("User " + user->id + " already signed in to FirebaseAuth.");
    // The status is Done although nobody was signed in by this call. Callers must test the error
    // text to tell the difference, as SignInGPGSWithAuthCode does.
    return callback({.error = "There is already user.", .status = FirebaseTaskStatus::Done});
  }
  GoogleMusts::Debugging().LogTextAppendLine("Authenticating Firebase with " + credential.provider);
  Await(Service().SignInWithCredential(credential), "SignInWithCredentialAsync", SignedIn, callback);
}

void GoogleMustsFirebaseLogin::LinkWithCredential(const Credential& credential, const std::string& displayName,
                                                  Callback<FirebaseTaskStatus> callback) {
  const auto user = Service().CurrentUser();
  // The refusal calls back before this method returns, so a caller must be ready for its callback
  // by then.
  if (!user) return RefuseWithoutUser(callback);
  const std::string& provider = credential.provider;
  GoogleMusts::Debugging().LogTextAppendLine("Linking Firebase Account dname: " + user->displayName +
                                             " id: " + user->id + " with " + provider);
  Await(Service().LinkWithCredential(credential, displayName), "LinkWithCredentialAsync " + provider,
        "User linked " + provider + " successfully: {0} ({1})", StatusTo(callback));
}

void GoogleMustsFirebaseLogin::UnlinkProvider(ProviderId provider, Callback<FirebaseTaskStatus> callback) {
  const auto user = Service().CurrentUser();
  if (!user) return RefuseWithoutUser(callback);
  const std::string name = ToName(provider);
  GoogleMusts::Debugging().LogTextAppendLine("Unlinking " + user->id + " with " + name);
  // The service gets its own name for the provider, such as "this-computer" for PlayGames, while
  // the enum's name goes only into the log.
  Await(Service().UnlinkProvider(GoogleMustsAuthProvider::PairingMap().GetValue(provider)), "UnlinkAsync " + name,
        "User unlinked " + name + " successfully.", StatusTo(callback));
}

void GoogleMustsFirebaseLogin::Await(std::future<FirebaseResponse> call, const std::string& name,
                                     const std::string& success, FirebaseResponseCallback callback) {
  // The strings and the callback are captured by value, because the routine can outlast the
  // references passed in.
  const auto answer = [name, success, callback](const FirebaseResponse& result) {
    // Comes before the callback, which may read FirebaseUserId at once, as PlayerSyncController
    // does after an anonymous sign-in.
    GoogleMusts::Instance()->TakeUpUser();
    if (result.status == FirebaseTaskStatus::Done) {
      // If the service has no user even now, the name and id are logged as empty.
      const SignedInUser user = Service().CurrentUser().value_or(SignedInUser{});
      GoogleMusts::Debugging().LogTextAppendLine(Format(success, user.displayName, user.id));
      return callback({.status = result.status});
    }
    // A cancelled call is left out of the error log, but its callback still gets an error text.
    // For "CheckAvailable" that is "CheckAvailable is cancelled.", while a failure with "timeout"
    // gives "CheckAvailable encountered an error: timeout".
    const bool isCancelled = result.status == FirebaseTaskStatus::Cancelled;
    if (!isCancelled) AppDebug::LogErrorCall(name, result.error);
    const std::string error = name + (isCancelled ? " is cancelled." : " encountered an error: " + result.error);
    GoogleMusts::Debugging().LogTextAppendLine(error);
    callback({.error = error, .status = result.status});
  };
  StartRoutine(CheckFirebaseTaskStatusRoutine(std::move(call), answer));
}

std::optional<std::vector<std::string>> GoogleMustsFirebaseLogin::GetProviders() const {
  const auto user = Service().CurrentUser();
  return user ? std::optional(user->providers) : std::nullopt;
}

bool GoogleMustsFirebaseLogin::IsLinkedWith(ProviderId provider) const {
  const auto providers = GetProviders();
  // Without a user there is no list, so every provider counts as not linked.
  return providers && std::ranges::count(*providers, GoogleMustsAuthProvider::PairingMap().GetValue(provider)) > 0;
}
