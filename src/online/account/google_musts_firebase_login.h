#pragma once

#include "engine/base/map.h"
#include "engine/base/named_enum.h"
#include "engine/scene/component.h"
#include "online/account/sign_in_service.h"

namespace GoogleMustsAuthProvider {

NAMED_ENUM(ProviderId, PlayGames = 0, Facebook)

// What the sign-in service calls them.
const Map<ProviderId, std::string>& PairingMap();

}  // namespace GoogleMustsAuthProvider

// The calls of the sign-in service. Each is answered, once, on the game's own thread.
class GoogleMustsFirebaseLogin : public Component {
 public:
  using ProviderId = GoogleMustsAuthProvider::ProviderId;

  // Who is signed in, when the service could not say so at the start.
  void LookForUser(FirebaseResponseCallback callback);
  void SignInAnonymously(FirebaseResponseCallback callback = {});
  void SignInWithCredential(const Credential& credential, FirebaseResponseCallback callback = {});
  // A user who was anonymous takes the name.
  void LinkWithCredential(const Credential& credential, const std::string& displayName,
                          Callback<FirebaseTaskStatus> callback);
  void UnlinkProvider(ProviderId provider, Callback<FirebaseTaskStatus> callback);

  std::optional<std::vector<std::string>> GetProviders() const;  // Nothing without a user.
  bool IsLinkedWith(ProviderId provider) const;

 private:
  // `name` is how the log calls it; `success` is a pattern for the user's name and id.
  void Await(std::future<FirebaseResponse> call, const std::string& name, const std::string& success,
             FirebaseResponseCallback callback);
};
