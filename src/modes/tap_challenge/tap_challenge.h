#pragma once

#include "modes/challenges/scripted_challenge.h"

struct DamageInfo;
class TapChallengeHelper;
class TapChallengeScore;

// Paid at the end, and shown when the player comes home.
struct TapChallengeRewards {
  int stoneCount = 0;
};

void GoToTapChallenge(const SO_CustomWaveData& wave);

// Nothing but the slingshot against the clock. The dummies do no harm; all damage dealt to them is the score, and the
// score is paid in stones.
class TapChallenge : public ScriptedChallenge {
 public:
  static constexpr size_t RewardMultiplierIndex = 0;  // In the challenge's extraValue.
  static constexpr int StartingEnemyCount = 1, StartingAllyCount = 0;

  using ScriptedChallenge::ScriptedChallenge;

  void StartBossChallenge() override;

  const Number& TotalDamageDealt() const { return totalDamageDealt; }
  int TotalTapCount() const { return totalTapCount; }
  int TapStoneMultiplier() const { return tripleStoneReward ? 3 : doubleStoneReward ? 2 : 1; }
  // At least one times the multiplier, and never more than an int holds.
  static int StonesFor(const Number& score, double rewardFactor, int multiplier);

  // --- What research changes
  void EnableDoubleStoneReward() { doubleStoneReward = true; }
  void EnableTripleStone() { tripleStoneReward = true; }
  AddictiveBonusPack enemyDummyCountBonus, allyDummyCountBonus;

  // The scene hands these over before anything wakes.
  Ref<TapChallengeHelper> tapChallengeHelper;
  Ref<TapChallengeScore> finalScore;

  Event<const Number&> Scored;  // At the end; the stones are paid.

 private:
  void WireMode() override;
  std::shared_ptr<WaveData> GenerateWave(const CustomWave& wave) override;
  void OnSetUp() override;
  void OnChallengeEnd() override;
  void WinChallenge() override { ShowEnd(true); }
  void LoseChallenge() override { ShowEnd(false); }
  void SwitchToDeckScreen() override;

  std::vector<CustomCardPlacement> RegeneratePlacementsForTapChallenge(std::vector<CustomCardPlacement> places) const;
  void GenerateHelperDummyIfAvailable();
  void OnPlateDamaged(Plate& damaged, DamageInfo& damage, Plate* source);
  void OnPlayerTap();
  void ShowEnd(bool isCleared);

  Number totalDamageDealt;
  int totalTapCount = 0;
  bool doubleStoneReward = false, tripleStoneReward = false;
  TapChallengeRewards tapChallengeRewards;
};
