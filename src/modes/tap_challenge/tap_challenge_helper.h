#pragma once

#include "engine/scene/node.h"
#include "records/ids/battle_ids.h"

class TapChallenge;

// The perks of the tap challenge that wait for their moment on the clock. Research unlocks them; each comes once and
// lasts until the scene ends.
class TapChallengeHelper : public Component {
 public:
  static constexpr double SlowAutoTapTime = 30;                      // Seconds after the start.
  static constexpr double LDETime = 30, FETime = 20, LHETime = 10;   // Seconds before the end.
  static constexpr double LDEAttackBuff = 2, FEAttackSpeedBuff = 2;  // Percent.
  static constexpr double LHChanceMultiplier = 3;

  explicit TapChallengeHelper(TapChallenge& mode);
  void Update(float seconds) override;

  void ShowTapChallengeTimerCountdown() { tapChallengeTimerCountdown->Show(); }
  void ShowTapChallengeTPMUi() { tapChallengeTPMUi->Show(); }
  float GetDuration() const;

  bool slowAutoTap = false, quickAutoTap = false;
  bool ldeUnlock = false, feUnlock = false, lhUnlock = false;  // Last-ditch effort, final effort, last hope.

  Ref<Node> tapChallengeTimerCountdown, tapChallengeTPMUi, lhVisual;  // Hidden until their time comes.

 private:
  void CheckAutoTap();
  void CheckLastDitchEffort();
  void CheckFinalEffort();
  void CheckLastHope();
  bool Begins(bool isUnlocked, bool& isActive, double lastSeconds) const;

  void LastDitchEffort() { BuffHelpers(CardBuffType::Attack, LDEAttackBuff); }
  void FinalEffort() { BuffHelpers(CardBuffType::AttackSpeed, FEAttackSpeedBuff); }
  void LastHope();
  void BuffHelpers(CardBuffType type, double percent);

  Ref<TapChallenge> tapChallenge;
  bool isAutoTapTrigger = false, ldeActive = false, feActive = false, lhActive = false;
};
