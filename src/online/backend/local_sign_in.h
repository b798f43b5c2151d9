#pragma once

#include <memory>

#include "online/account/sign_in_service.h"

class BackendStore;

// Accounts in the database on this computer. Who is signed in stands in a small file beside it, so that signing out
// works even while the database does not.
class LocalSignIn final : public SignInService {
 public:
  explicit LocalSignIn(std::shared_ptr<BackendStore> backendStore);

  std::future<FirebaseResponse> CheckAvailable() override;
  std::optional<SignedInUser> CurrentUser() const override;
  std::future<FirebaseResponse> SignInAnonymously() override;
  std::future<FirebaseResponse> SignInWithCredential(const Credential& credential) override;
  void SignOut() override;
  std::future<FirebaseResponse> LinkWithCredential(const Credential& credential,
                                                   const std::string& displayName) override;
  std::future<FirebaseResponse> UnlinkProvider(const std::string& provider) override;

 private:
  class Session;

  // `change` works on the database and returns the id of the user who is signed in afterwards.
  std::future<FirebaseResponse> ChangeUser(auto change);

  std::shared_ptr<BackendStore> store;
  std::shared_ptr<Session> session;  // Work that is under way holds it, too.
};
