#pragma once

#include "modes/battle/gameplay_pve.h"
#include "modes/challenges/custom_wave_data.h"

class ChallengeEnd;

// A battle with a beginning and an end: the waves of one challenge against one clock. It is won when no wave is left,
// and lost when the time runs out first.
class ScriptedChallenge : public GameplayPVE {
 public:
  using GameplayPVE::GameplayPVE;

  void Start() override;  // Goes home when there is nothing to play.

  virtual void StartBossChallenge();  // The first wave comes and the clock runs.
  void ChallengeDone() { GoHomeScreen(); }
  void LeaveBattle() override;
  void GiveFirstClearReward();

  const SO_CustomWaveData* CurrentChallenge() const { return currentChallengeData; }  // From the start on.
  bool HasEnded() const { return challengeEnded; }
  int WaveIndex() const { return waveIndex; }  // Waves that have come.
  int WaveCount() const { return static_cast<int>(challengeData.waves.size()); }
  bool CheckIsCompletedChallenge(int value) const { return value == WaveCount(); }
  bool CheckIsBossWave() const { return CheckIsCompletedChallenge(waveIndex); }
  WaveData& GetCurrentChallengeWave() const { return WaveAt(waveIndex); }          // The next to come.
  WaveData& GetCurrentChallengeWaveTrue() const { return WaveAt(waveIndex - 1); }  // The one in play.

  // The scene hands these over before anything wakes.
  Ref<ChallengeEnd> challengeEnd;
  const SO_CustomWaveData* debugWaveData = nullptr;  // Played when the scene is entered without a challenge.

  Event<const SO_CustomWaveData&> Prepared;  // All stands and waits for StartBossChallenge.

 protected:
  virtual void OnChallengeFound() { SetUpChallenge(); }
  void SetUpChallenge();
  virtual std::shared_ptr<WaveData> GenerateWave(const CustomWave& wave);
  virtual void OnSetUp() {}  // After bonuses, share level, time and waves.

  virtual void LastEnemyDied(Card& /*card*/) {}  // The clock has stopped; the win follows a moment later.
  virtual void OnChallengeEnd() {}               // Once, and then one of these two:
  virtual void WinChallenge() = 0;
  virtual void LoseChallenge() = 0;

  void WireMode() override;
  void InitArtifactsUpgrade() override;
  void InitCardsListUpgrade() override;
  void OnEnemyIndexChanged(int value) override;
  void OnEnemyDied(Card& card, bool forceKill) override;
  void OnBossTimerEnded() override;

  const CustomWaveData& Script() const { return currentChallengeData->data; }

 private:
  void GenerateChallengeData();
  std::shared_ptr<WaveData> FetchChallengeWave();
  WaveData& WaveAt(int index) const { return *challengeData.waves.at(static_cast<size_t>(index)); }
  const CustomWave& WaveInPlay() const;
  double GenerateEnemyStatsFactor() const { return WaveInPlay().summonStatsFactor; }
  double GenerateEnemyHealthFactor() const { return WaveInPlay().healthFactor; }
  double GenerateBossHealthMultiplier() const { return WaveInPlay().bossHealthMultiplier; }
  void UpdateWaveNumber();
  void MakeLeavingFree() {
    lossByLeaving = [] { return std::string(); };
  }
  void End();

  const SO_CustomWaveData* currentChallengeData = nullptr;
  WavePack challengeData;
  int waveIndex = 0;
  bool isBeaten = false;
  bool challengeEnded = false;
};
