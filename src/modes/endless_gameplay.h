#pragma once

#include <map>

#include "modes/endless_reward.h"
#include "modes/endless_save.h"
#include "modes/gameplay_pve.h"

// The numbers of the endless run's scene.
struct EndlessSettings {
  int stagePerBoss = 5;
  int stagePerWorld = 10;
  int defaultStageId = 0;
  int defaultIndex = -1;
  int bossTimerMinIndex = 0;  // Bosses of later waves are fought against the clock.
  int bossIdeaDropChance = 0;
  int extraBrainsChance = 0;

  static EndlessSettings Read();
};

// The way out of a boss wave that is too hard, and back to it.
enum class BossEscape { Hidden, LeaveBoss, GoToBoss };

// The endless run: waves, stages and worlds without end, a boss every few stages. It is saved and goes on where it was.
class EndlessGameplay : public GameplayPVE {
 public:
  EndlessGameplay(Board parts, Settings scene, EndlessSettings numbers);

  void Awake() override;
  void OnAppPaused(bool paused) override;
  void OnAppQuitting() override { SaveCurrentProgress(); }

  // --- The run
  void StartGame();  // The player sends the first wave.
  void StartGameAtIndex(int waveIndex);
  void GoHomeScreen() override;
  void SetGameplaySpeed(float value) override;
  int StageId() const { return stageId; }  // From 1.
  bool CheckIsBossWave() const { return stageId > 0 && IndexIsBossWave(index); }
  bool IndexIsBossWave(int waveIndex) const;
  const WorldProgressData& GetWorldProgressData(int stage) const;

  // --- Away from the boss to the wave before it, again and again, and back
  BossEscape Escape() const { return escape; }
  void RepeatPreviousWaveClicked();
  bool DoRepeatPreviousWave();
  void StopRepeatPreviousWave();

  // --- Saving
  void SaveCurrentProgress();
  void SetOfflineSavingActive(bool active) { offlineSavingActive = active; }
  // A feature that keeps something of its own with the run.
  struct SavedFeature {
    std::function<std::string()> save;
    std::function<void(const std::string& json)> restore;
  };
  void KeepWithRun(const std::string& name, SavedFeature feature) { savedFeatures[name] = std::move(feature); }

  // --- What kills are worth
  double GetTotalBrainsGainAdditive() const;
  double GetTotalBossBrainsGainAdditive() const;
  EndlessReward& CurrentReward() { return currentReward; }
  // The reward is being paid: the saved run goes at once, so that it cannot be paid again. False for a second time.
  [[nodiscard]] bool BeginPrestige();
  void OnPrestigeActivated();  // It has been paid and shown: the run is over.

  // --- Switches of the first lessons
  void SetBossTimerMinIndex(int waveIndex) { endless.bossTimerMinIndex = waveIndex; }
  void SetStageId(int value) { stageId = value; }
  void SetBrainsDropActive(bool active) { brainDropActive = active; }
  std::function<double()> customStatsFactor;

  // Percentages on top. Artifacts and research add bonuses, endless cards and boss badges add buffs.
  BonusPack SkorBrainsGainBonus, SkorBossBrainsGainBonus, BrainRequiredLevelUpBonus;
  BuffMag SkorBrainsGainBuff, SkorBossBrainsGainBuff;
  AdditiveBuffMag BossIdeaDropChance, ExtraBrainsChance;

  Event<EndlessReward&> RewardChanged;
  Event<> BrainsCollected, PrestigeActivated, EscapeChanged;
  Event<BossBadgeId> BossWaveCleared;
  Event<Vec2, int> TicketsDropped;  // Where, how many. They are the player's already.
  // A saved run goes on, or the player comes back to it: pays for the time away.
  Event<const SavedEndlessRun&> CameBack;

 protected:
  void InitializeWithPlayerData() override;
  bool DoDefaultStart() override;
  void OnIndexChanged(int value) override;
  void OnBossWaveStart() override;
  void OnBossTimerEnded() override { DoRepeatPreviousWave(); }
  void OnEnemyDied(Card& card, bool forceKill) override;
  Number GetBrainTargetValue(int level) const override;

 private:
  std::shared_ptr<WaveData> FetchEndlessWaveData();
  void FillWaveQueue();
  void OnRepeatWave();
  void SetEscape(BossEscape value);
  bool LoadEndlessProgress();
  void DropBrains(const Card& card);
  void ClearBossWave(const Card& card);
  void GiveTickets(const Card& card);
  void GiveBonusIdeas(const Card& card);
  bool IsTicketAvailable() const;
  int TicketDropCount() const;
  void OnBrainsCollected(const Number& count);

  EndlessSettings endless;
  int stageId = 0;
  int repeatIndex = 0;
  BossEscape escape = BossEscape::Hidden;
  EndlessReward currentReward;
  bool brainDropActive = true;
  bool offlineSavingActive = true;
  bool hasPrestiged = false;
  bool bossGainTouched = false;
  std::map<std::string, SavedFeature> savedFeatures;
};
