#pragma once

#include <functional>
#include <limits>

#include "board/card/card.h"
#include "board/card/card_upgrade_resolver.h"
#include "board/sides/wave_data.h"
#include "board/stats/bonus_pack.h"
#include "core/ui/standard_ui.h"
#include "engine/base/single.h"
#include "modes/battle/level_boost.h"
#include "modes/battle/progression_controller.h"
#include "modes/battle/world_progress.h"

class BulkController;
class DrawLimit;
class EnemyController;
class HandController;
class TapController;

// How many share levels the brains pay for, and what is left of them.
struct LevelProjection {
  Number brainsLeft;
  int jumpIndex = 0;
};

// The rules of a battle. Ties the two sides of the board, the taps and the brains together; every kind of battle
// derives from it. Built last of all, when what it ties together stands.
class GameplayPVE : public Component, public Single<GameplayPVE> {
 public:
  struct Board {
    Ref<HandController> hand;
    Ref<EnemyController> enemy;
    Ref<DrawLimit> drawLimit;
    Ref<BulkController> brains;
    Ref<TapController> tap;
  };
  struct Settings {
    int autoCardsAtFirst = 6;
    float baseBossDuration = 35;
    bool disableCardUpgrade = false;
  };
  GameplayPVE(Board parts, Settings scene);

  void Awake() override;
  void Start() override;
  void Update(float seconds) override;

  // --- The run
  bool IsStarted() const { return gameStarted; }
  int Index() const { return index; }  // Of the wave, from 0.
  void SetIndex(int value);
  virtual void GoHomeScreen();
  bool ShowBackToHome();   // Asks first. False when the battle has no such dialog.
  void StopGameplayPVE();  // Takes all cards off the board; none comes any more.

  // --- Brains, and the share level that they buy
  const Number& CurrentBrains() const { return currentBrains; }
  const Number& TargetValue() const { return targetValue; }  // The price of the next share level.
  int CurrentShareLevel() const;
  void SetBrainsCount(const Number& count);
  void SetBrainsShare(float share) { SetBrainsCount(targetValue * share); }  // Of the price.
  void AddBrains(const Number& count) { SetBrainsCount(currentBrains + count); }
  void SetHandLevel(int level, bool directSet);
  bool LevelBoostAvailable() const { return currentBrains >= targetValue; }
  LevelProjection LevelBoostAvailableCount(int limit = std::numeric_limits<int>::max()) const;
  void AddLevelBoost(LevelBoostType type, int value);
  LevelBoost& Boosts() { return levelBoost; }
  const LevelBoost& Boosts() const { return levelBoost; }

  // --- The boss timer
  void StartBossTimer();
  void ResetBossTimer();  // Also ends the boss's look of the world.
  void SetBossTimerActive(bool active) { bossTimerActive = active; }
  void SetBossTime(float seconds);
  void UpdateBossTimer();                                // Takes up a changed bonus.
  float BossTimerFill() const { return bossTimerFill; }  // The share that is left; 0 hides the bar.
  float BossSecondsLeft() const { return currentBossDuration - bossTimer; }
  bool IsBossWave() const { return isBossWave; }

  // --- Time
  virtual void SetGameplaySpeed(float value) { currentGameplaySpeed = value; }
  void SetActionReady(bool active);  // While false, no card acts.

  // --- What others look at
  const Board& Parts() const { return board; }
  const Settings& Scene() const { return settings; }
  ProgressionController& Progression() { return progression; }
  const WorldLook& Look() const { return *look; }
  // Tap, enemy, hand and mode: artifacts and research find here what they strengthen.
  const std::vector<Ref<Component>>& Controllers() const { return controllers; }

  // --- What the player's collections add to every battle, in percent
  void SetArtifactBonus(double percent);   // Damage of taps and own cards.
  void SetCardsListBonus(double percent);  // Health of own cards.

  bool disableIndexIncrementOnNewWave = false;
  std::function<void()> overrideBossTimerEnd;
  Ref<StandardUI> suiBackToHome{};
  AddictiveBonusPack bossDurationBonus;  // Seconds.

  // A battle begins, nothing has been drawn yet: artifacts and research apply themselves here.
  static Event<GameplayPVE&> BattleStarts;

  Event<> BrainsChanged;  // What is held, or the price.
  Event<int> CurrentShareLevelChanged;
  Event<> LeveledUp;  // Bought, not restored.
  Event<Card&> EnemyKilled;
  Event<int> IndexChanged;
  Event<> StartGameInitiated, WaveCleared, LookChanged;

 protected:
  virtual Number GetBrainTargetValue(int level) const;
  virtual void InitializeWithPlayerData();
  virtual bool DoDefaultStart() { return true; }  // False when a saved battle goes on instead.
  virtual void OnStartGame();
  virtual void OnIndexChanged(int /*value*/) {}
  virtual void OnBossWaveStart();
  virtual void OnNormalWaveStart() { progression.SetBossFightEffect(false); }
  virtual void OnBossTimerEnded() {}
  virtual void OnEnemyDied(Card& card, bool forceKill);
  virtual void OnCleanNewWave() { SetIndex(disableIndexIncrementOnNewWave ? index : index + 1); }

  void RefreshTargetValue();
  void SetIsBossWave(bool value);
  void ShowWorld(const WorldProgressData& newWorld);
  HandController& Hand() const { return *board.hand; }
  EnemyController& Enemy() const { return *board.enemy; }

  Settings settings;
  const Board board;
  int index = 0;
  bool gameStarted = false;
  bool hasStopped = false;

 private:
  void WireEnemy();
  void WireHand();
  void AddCollectionBuffs();
  void SetLook(const WorldLook& newLook);
  void OnWaveHealthModified() { isProgressStale = true; }
  void OnWaveCleared() { WaveCleared.Raise(); }
  void OnCardsListModified();
  void UpdateProgressionController();
  void AdvanceBossTimer(float seconds);

  ProgressionController progression;
  bool isProgressStale = false;
  LevelBoost levelBoost;
  CardUpgradeResolver cardUpgradeResolver;
  std::vector<Ref<Component>> controllers;
  const WorldProgressData* world;
  const WorldLook* look;
  Number currentBrains;
  Number targetValue;
  float currentGameplaySpeed = 1;
  bool isBossWave = false;
  bool bossTimerActive = false;
  float bossTimer = 0;
  float bossTimerFill = 0;
  float currentBossDuration;
  int artifactTapDamageId = NoBuff, artifactDamageId = NoBuff, cardsListHealthId = NoBuff;
};
