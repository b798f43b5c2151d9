#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/base/single.h"

// Puts the player's record into his account. A callback hears whether the record has arrived there.
class PlayerSyncController : public Component, public Single<PlayerSyncController> {
 public:
  using CodeCallback = Callback<const std::string&>;  // With the recovery code; empty when none was issued.

  void Awake() override;

  // Signs in as somebody new, and goes on with CreateNewUser.
  void CreateAnonymousUser(const std::string& playerName, Callback<bool> callback, CodeCallback recCodeCallback = {});
  // Gives the user a place in the backend and uploads. Where that place is refused, he is signed out again.
  void CreateNewUser(const std::string& playerName, Callback<bool> callback, CodeCallback recCodeCallback = {});
  void UpdatePlayerData(Callback<bool> callback);

  Event<> Uploaded;
};
