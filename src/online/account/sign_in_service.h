#pragma once

#include <future>
#include <optional>
#include <string>
#include <vector>

#include "online/cloud/firebase_response.h"

// Proves to the service who the player is at one provider.
struct Credential {
  std::string provider;
  std::string authCode;
};

struct SignedInUser {
  std::string id;
  std::string displayName{};
  std::vector<std::string> providers{};  // Those that are linked; none while the user is anonymous.
};

// A service that knows players by an id. Calls return at once and end like those of CloudFunctions, with a status and
// an error only.
class SignInService {
 public:
  virtual ~SignInService() = default;

  virtual std::future<FirebaseResponse> CheckAvailable() = 0;
  virtual std::optional<SignedInUser> CurrentUser() const = 0;  // Stays signed in from one start to the next.

  virtual std::future<FirebaseResponse> SignInAnonymously() = 0;
  virtual std::future<FirebaseResponse> SignInWithCredential(const Credential& credential) = 0;
  virtual void SignOut() = 0;

  // Of the current user. One who was anonymous takes the name.
  virtual std::future<FirebaseResponse> LinkWithCredential(const Credential& credential,
                                                           const std::string& displayName) = 0;
  virtual std::future<FirebaseResponse> UnlinkProvider(const std::string& provider) = 0;
};
