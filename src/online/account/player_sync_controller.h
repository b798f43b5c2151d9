#pragma once

#include <optional>
#include <string>

#include "engine/base/event.h"
#include "engine/scene/single.h"

struct PlayerRuntimeData;

// Puts the player's record into his account. A callback hears whether the record has arrived there.
class PlayerSyncController : public Component, public Single<PlayerSyncController> {
 public:
  using CodeCallback = Callback<const std::string&>;  // With the recovery code; empty when none was issued.
  // Whether anybody could look, whether there is a copy, and the copy if it can be read.
  using CopyCallback = Callback<bool, bool, const std::optional<PlayerRuntimeData>&>;

  void Awake() override;

  // Signs in as somebody new, and goes on with CreateNewUser. Who was only not recognised at the start is signed in
  // again, which counts as a failure: his copy stays as it is.
  void CreateAnonymousUser(const std::string& playerName, Callback<bool> callback, CodeCallback recCodeCallback = {});
  // Gives the user a place in the backend and uploads. Where either fails, he is signed out again, and keeps the name
  // and code that he had.
  void CreateNewUser(const std::string& playerName, Callback<bool> callback, CodeCallback recCodeCallback = {});
  void UpdatePlayerData(Callback<bool> callback);
  void FindCopy(CopyCallback callback);  // What the next upload replaces.

  Event<> Uploaded;

 private:
  void Upload(const PlayerRuntimeData& record, Callback<bool> callback);
};
