#pragma once

#include <string>

#include "core/util/action_queue.h"
#include "engine/scene/component.h"

enum class SocialAuthStatus { None, Authenticating, AuthSuccess, AuthFailed };

using GoogleMustsLoginCallback = Callback<bool>;
using SocialLoginCallback = Callback<SocialAuthStatus>;

// Signs in, links and unlinks with the games account. On a desktop that account is the computer itself.
// Every operation answers, and only a finished one with true.
class GoogleMustsLogin : public Component {
 public:
  void Update(float) override { authCodeActionQueue.UpdateQueue(); }

  void SignInGPGS(GoogleMustsLoginCallback callback);
  void SignInGPGSWithAuthCode(const std::string& authCode, GoogleMustsLoginCallback callback);
  void LinkGPGS(GoogleMustsLoginCallback callback = {});
  void LinkGPGSWithAuthCode(const std::string& authCode, GoogleMustsLoginCallback callback);
  void UnlinkGPGS(GoogleMustsLoginCallback callback = {});
  void SignOut();
  void SignOutGPGS() { serverAuthCode.clear(); }
  void StartSocialLogin(SocialLoginCallback callback);

  // The second provider is not offered.
  void SignInFacebook(GoogleMustsLoginCallback callback) { callback(false); }
  void LinkFacebook(GoogleMustsLoginCallback callback = {}) { callback(false); }
  void UnlinkFacebook(GoogleMustsLoginCallback callback = {}) { callback(false); }
  void SignOutFacebook() {}

 private:
  using Operation = void (GoogleMustsLogin::*)(const std::string&, GoogleMustsLoginCallback);
  void WithAuthCode(Operation operation, GoogleMustsLoginCallback callback);

  std::string serverAuthCode;  // While the local player is authenticated.
  ActionQueue authCodeActionQueue;
};
