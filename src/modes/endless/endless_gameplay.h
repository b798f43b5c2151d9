#pragma once

#include <utility>

#include "modes/battle/gameplay_pve.h"
#include "modes/endless/endless_reward.h"
#include "modes/endless/endless_save.h"

class AdsDawg;
class AdsReward;
class RepeatPreviousWaveUI;
class RunningDawg;

// The numbers of the endless run's scene.
struct EndlessSettings {
  int stagePerBoss = 5;
  int stagePerWorld = 10;
  int defaultStageId = 0;
  int defaultIndex = -1;
  int bossTimerMinIndex = 0;  // Bosses of later waves are fought against the clock.
  int bossIdeaDropChance = 0;
  int extraBrainsChance = 0;
  int adsDawgAdsChance = 0;      // That the caught dog offers something for a clip,
  int adsDawgSpecialChance = 0;  // and that this is gems or tickets.
};

// The way out of a boss wave that is too hard, and back to it.
enum class BossEscape { Hidden, LeaveBoss, GoToBoss };

// The endless run: waves, stages and worlds without end, a boss every few stages. It is saved and goes on where it was.
class EndlessGameplay : public GameplayPVE {
 public:
  EndlessGameplay(Board parts, Settings scene, EndlessSettings numbers);

  void Start() override;
  void OnAppPaused(bool paused) override;

  // --- The run
  void StartGame();  // The player sends for the first wave.
  void StartGameAtIndex(int waveIndex);
  // Drops the wave in play and a boss who waits: the next wave is this one.
  void MoveToIndex(int waveIndex);
  void GoHomeScreen() override;
  std::string LeaveQuestion(const std::string& whenFree) const override;
  void SetGameplaySpeed(float value) override;
  int StageId() const { return stageId; }  // From 1.
  int StagePerBoss() const { return endless.stagePerBoss; }
  bool CheckIsBossWave() const { return stageId > 0 && IndexIsBossWave(index); }
  bool IndexIsBossWave(int waveIndex) const;
  const WorldProgressData& GetWorldProgressData(int stage) const;

  // --- Away from a boss to the wave before it, again and again, and back
  BossEscape Escape() const;
  bool DoRepeatPreviousWave();  // Refused while the boss wave is still arriving.
  void RepeatPreviousWaveClicked();
  void StopRepeatPreviousWave();

  // --- Saving
  void SaveCurrentProgress();
  void SetOfflineSavingActive(bool active) { offlineSavingActive = active; }
  // A feature that keeps something of its own with the run, as JSON. It says so in its Start at the latest.
  struct SavedFeature {
    std::function<std::string()> save;
    std::function<void(const std::string& json)> restore;
  };
  void KeepWithRun(RunFeature id, SavedFeature feature) { savedFeatures[id] = std::move(feature); }
  Event<> AboutToSave;
  Number brainsOnOffer;  // Earned, but not collected yet: a saved run has them.

  // --- What kills are worth
  double GetTotalBrainsGainAdditive() const;
  double GetTotalBossBrainsGainAdditive() const;
  // Whether the levels since he was lost, and those of the next minutes, make up for what was left of a boss.
  bool LevelsWillSoonBeat(int percentLeft, int levelAtLoss) const;
  bool IsTicketAvailable() const;  // Rolls for the boss at hand.
  int TicketDropCount() const;
  EndlessReward& CurrentReward() { return currentReward; }
  // The reward is being paid. The saved run goes at once, so that it cannot be paid again: false for a second time.
  [[nodiscard]] bool BeginPrestige();
  void OnPrestigeActivated();  // It has been paid and shown: the run is over.

  // --- Switches of the first lessons
  void SetBossTimerMinIndex(int waveIndex) { endless.bossTimerMinIndex = waveIndex; }
  void SetBrainsDropActive(bool active) { brainDropActive = active; }
  void SetStageId(int value) { stageId = value; }
  void SetRunningDawgState(bool active);
  void SetRepeatProgressVisualState(bool active);
  std::function<double()> customStatsFactor;

  // --- What only this screen has. Each is handed over by the feature that builds it.
  Ref<RepeatPreviousWaveUI> repeatWaveUI;
  Ref<RunningDawg> runningDawg;
  Ref<AdsDawg> adsDawg;
  Ref<AdsReward> adsReward;
  void SetAdsDawg(AdsDawg& dog, AdsReward& offer);  // It is out of sight until play begins.
  Ref<Node> refLevelInfoOpener, refBottomNavOpener, refDailyMissionOpener, refPokerCardsOpener;
  Ref<Node> milestoneReminder;

  // Percentages on top, from artifacts, research, endless cards and boss badges.
  BonusPack SkorBrainsGainBonus, SkorBossBrainsGainBonus, BrainRequiredLevelUpBonus;
  BuffMag SkorBrainsGainBuff, SkorBossBrainsGainBuff;
  AdditiveBuffMag BossIdeaDropChance, ExtraBrainsChance;

  Event<EndlessReward&> RewardChanged;
  Event<> BrainsCollected, PrestigeActivated, AdsDawgClicked;
  Event<BossBadgeId> BossWaveCleared;
  // The player is back in a saved run: pays for the time away.
  Event<const SavedEndlessRun&> CameBack;

 protected:
  void InitializeBonus() override;
  void WireMode() override;
  void InitializeWithPlayerData() override;
  bool DoDefaultStart() override;
  void OnEnemyIndexChanged(int value) override;
  void OnCleanNewWave() override;
  void OnBossWaveStart() override;
  void OnBossWaveEnded() override;
  void OnBossTimerEnded() override;
  void OnEnemyDied(Card& card, bool forceKill) override;
  Number GetBrainTargetValue(int level) const override;

 private:
  bool IsBossStage(int stage) const { return endless.stagePerBoss > 0 && stage % endless.stagePerBoss == 0; }
  std::shared_ptr<WaveData> FetchEndlessWaveData();
  void FillWaveQueue();
  void OnRepeatWave();
  void LeaveBossWave();

  void LoadEndlessProgress(const SavedEndlessRun& run);
  void ResolveOfflineRewards();
  BoardData BoardToSave() const;
  EndlessGameData GameToSave() const;

  void OnSkorBossBrainsGainBonusModified();
  void OnBrainRequiredLevelUpModified() { RefreshTargetValue(); }
  void OnBossIdeaDropChanceModified();
  void OnExtraBrainsChanceModified();
  void OnRewardValueChanged() { RewardChanged.Raise(currentReward); }
  void DropBrains(Vec2 place, bool isBoss);
  void ClearBossWave(Vec2 place);
  void OnAdsDawgClicked();
  void GiveTickets(Vec2 place);
  void GiveBonusIdeas(Vec2 place);
  void OnBrainsCollected(const Number& count);

  EndlessSettings endless;
  int stageId = 0;
  int repeatIndex = 0;
  bool hasMoved = false;  // The index is that of the wave to come.
  EndlessReward currentReward;
  bool brainDropActive = true;
  bool offlineSavingActive = true;
  bool hasPrestiged = false;
  bool isBossGainInForce = false;  // While anything raises it.
  std::map<RunFeature, SavedFeature> savedFeatures;
};
