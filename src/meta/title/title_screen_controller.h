#pragma once

#include "core/animated/tween_object.h"
#include "engine/scene/single.h"

class Label;

// Waits for the player's record and the online services, then offers the start.
class TitleScreenController : public TweenObject, public Single<TitleScreenController> {
 public:
  void StartGame();
  void UpdatePlayerState();

  void Awake() override { BecomeInstance(*this); }
  void Start() override;
  void Update(float seconds) override;

  Callback<> CustomStartInterrupt;  // Runs instead of the move to the hub or the saved run.

  Ref<Node> activator, blackFade, logo;
  Ref<Label> version;

 private:
  void HideLogo();
  void OnPlayerDataLoaded() { playerDataLoaded = true; }
  void OnFirebaseLoaded() { firebaseLoaded = true; }

  bool playerDataLoaded = false;
  bool firebaseLoaded = false;
  bool allLoaded = false;
};
