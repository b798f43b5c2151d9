#pragma once

#include <array>

#include "board/sides/hand_controller.h"

// Draws by itself.
class AutoDraw : public Component {
 public:
  explicit AutoDraw(Ref<HandController> h) : hand(std::move(h)) {}
  void Update(float seconds) override;
  bool IsOn() const { return isOn; }
  void SetAutoDraw(bool value);
  void ToggleAutoDraw() { SetAutoDraw(!isOn); }

 private:
  Ref<HandController> hand;
  bool isOn = false;
  float timer = 0;
};

// Plays hand cards by itself: one at a time, neutrals before friends.
class AutoDeploy : public Component {
 public:
  enum class Config { DeployNeutral, StackNeutral, DeployFriends, StackFriends };

  // With `refill`, a lost board is laid anew from a full hand.
  explicit AutoDeploy(Ref<HandController> h, Ref<AutoDraw> refill = {}) : hand(std::move(h)), draw(std::move(refill)) {}
  void Update(float seconds) override;
  bool IsOn(Config config) const { return isOn[static_cast<size_t>(config)]; }
  void SetConfigState(Config config, bool state) { isOn[static_cast<size_t>(config)] = state; }
  void ToggleAutoDeploy(Config config) { SetConfigState(config, !IsOn(config)); }
  void ToggleAutoDeployAll();        // Each to its opposite.
  bool DoAutoDeploy(Config config);  // One attempt.
  bool ServesEverybody() const;      // Only then it regroups: nobody else has to do anything.
  bool IsRegrouping() const { return isRegrouping && ServesEverybody(); }
  void GoOnRegrouping() { isRegrouping = true; }  // After a break. What the hand holds already is not served alone.

 private:
  void Regroup();

  Ref<HandController> hand;
  Ref<AutoDraw> draw;
  std::array<bool, 4> isOn = {};
  bool isRegrouping = false;
  float timer = 0;
};
