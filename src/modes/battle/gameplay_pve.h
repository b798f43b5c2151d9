#pragma once

#include <functional>
#include <limits>

#include "board/card/card_upgrade_resolver.h"
#include "board/sides/wave_data.h"
#include "board/stats/bonus_pack.h"
#include "board/stats/buffs.h"
#include "core/dialogs/standard_ui.h"
#include "engine/scene/single.h"
#include "modes/battle/level_boost.h"
#include "modes/battle/world_progress.h"
#include "modes/waves/generic_wave_composer.h"

class AutoTap;
class AutoUI;
class BossTimerUI;
class BottomOpenCloser;
class BrainsUI;
class BulkController;
class Card;
class CardDropController;
class DrawLimit;
class EnemyController;
class HandController;
class LevelInfo;
class PlateController;
class ProgressionController;
class ProgressionUI;
class TapController;
struct DamagedInfo;

// How many share levels the brains pay for, and what is left of them.
struct LevelProjection {
  Number brainsLeft;
  int jumpIndex = 0;
};

enum class LookChange { Fade, Direct };

// The rules of a battle. Ties the two sides of the board, the taps and the brains together; every kind of battle
// derives from it. It starts after the rest of its scene.
class GameplayPVE : public Component, public Single<GameplayPVE> {
 public:
  static constexpr int NoLevelCap = std::numeric_limits<int>::max();

  struct Board {
    Ref<HandController> hand;
    Ref<EnemyController> enemy;
    Ref<DrawLimit> drawLimit;
    Ref<BulkController> brains;
    Ref<TapController> tap;
    Ref<AutoTap> autoTap;
  };
  struct Settings {
    int autoCardsAtFirst = 6;
    int artifactsLevelCap = NoLevelCap;
    int tapUpgradeLevelCap = NoLevelCap;  // Of research.
    float baseBossDuration = 35;
    bool disableCardUpgrade = false;
  };
  GameplayPVE(Board parts, Settings scene);

  void Awake() final;
  void Start() override;
  void Update(float seconds) override;

  // --- The run
  bool IsStarted() const { return gameStarted; }
  int Index() const { return index; }  // Of the wave, from 0.
  void SetIndex(int value);
  void SetDisableIndexIncrementOnNewWave(bool value) { disableIndexIncrementOnNewWave = value; }
  virtual void LeaveBattle() { GoHomeScreen(); }  // The player wants to.
  virtual void GoHomeScreen();
  bool ShowBackToHome();   // Asks first. False when the battle has no such dialog.
  void StopGameplayPVE();  // Takes all cards off the board; none comes any more, and the boss timer stands still.
  // The text key of what a player who leaves is asked: `whenFree` if that costs him nothing.
  virtual std::string LeaveQuestion(const std::string& whenFree) const;

  // --- Brains, and the share level that they buy
  const Number& GetCurrentBrainsCount() const { return currentBrains; }
  const Number& TargetValue() const { return targetValue; }  // The price of the next share level.
  int CurrentShareLevel() const;
  void SetBrainsCount(const Number& count);
  void SetBrainsShare(float share) { SetBrainsCount(targetValue * share); }  // Of the price.
  void AddBrains(const Number& count) { SetBrainsCount(currentBrains + count); }
  void PlayerPlayedCard(const Number& cost) { SetBrainsCount(currentBrains - cost); }
  void SetHandLevel(int level, bool directSet);
  bool LevelBoostAvailable() const { return currentBrains >= targetValue; }
  LevelProjection LevelBoostAvailableCount(int limit = NoLevelCap) const { return LevelsFor(currentBrains, limit); }
  void AddLevelBoost(LevelBoostType type, int value);

  void DropGemHere(int count, Vec2 place);  // They are the player's when they reach their counter.

  // --- The boss timer
  void StartBossTimer();
  void ResetBossTimer();  // Also ends the boss's look of the world.
  void SetBossTimerActive(bool active) { bossTimerActive = active; }
  void SetBossTime(float seconds);
  void UpdateBossTimer();                        // Takes up a changed bonus.
  float BossTimer() const { return bossTimer; }  // Seconds gone by.
  float CurrentBossDuration() const { return currentBossDuration; }
  float BossSecondsLeft() const { return currentBossDuration - bossTimer; }
  bool IsBossWave() const { return isBossWave; }

  // --- Time
  virtual void SetGameplaySpeed(float value) { currentGameplaySpeed = value; }
  float GetTimeDeltaTime() const { return currentDeltaTime; }  // Of this frame, at the speed of the game.
  void SetActionReady(bool active);                            // While false, no card acts.

  // --- What others look at
  const Board& Parts() const { return board; }
  const Settings& Scene() const { return settings; }
  PlateController& GetPlayerPlateController() const;
  PlateController& GetEnemyPlateController() const;
  ProgressionUI& Progression() const;
  const WorldLook& Look() const { return look; }
  static const WorldProgressData& GetWorldProgressDataByWorld(int worldId);
  // Tap, enemy, hand, mode and what the mode adds: artifacts and research find here what they strengthen.
  const std::vector<Ref<Component>>& Controllers() const { return controllers; }

  // --- What the player's collections add to a battle that takes them, in percent
  void SetArtifactBonus(double percent);  // Damage of taps and own cards.
  double ArtifactBonus() const { return artifactBonus; }
  void DisableArtifactBonus() { SetArtifactBonus(0); }  // Until the artifacts change.
  void DisableCardHpBonus() { SetCardsListBonus(0); }   // Until the cards change.

  // --- The screen. The scene hands these over before anything wakes.
  void SetHandUpwards(bool value);
  void SetDrawLimiterCounting(bool active);
  void SetDrawLimiterActive(bool active);
  void SetAutoUIActive(bool active);
  Ref<ProgressionController> progressionController;
  Ref<BossTimerUI> bossTimerUI;
  Ref<BrainsUI> brainsUI;
  Ref<LevelInfo> levelInfo;
  Ref<AutoUI> autoUI;
  Ref<CardDropController> cardDropController;
  Ref<BottomOpenCloser> bottomOpenCloser;  // Only where there is a drawer.
  Ref<StandardUI> suiBackToHome;
  // The text key of what the player loses by leaving now. Empty while the battle waits for his return.
  std::function<std::string()> lossByLeaving = [] { return std::string(); };
  Ref<Node> refHomeButton, refBattlefield;
  bool disableShowCardInfo = false;

  GenericWaveComposer waveComposer;
  LevelBoost levelBoost;
  std::function<void()> overrideBossTimerEnd;
  AddictiveBonusPack bossDurationBonus;  // Seconds.

  // A battle begins and nothing has been drawn yet: they apply themselves to its Controllers(), within the level caps
  // of its Scene(). Every battle takes research, not every one artifacts.
  static Event<GameplayPVE&> TakesArtifacts, TakesResearch;

  Event<int> CurrentShareLevelChanged;
  Event<Card&> EnemyKilled;
  Event<int> IndexChanged;
  Event<> StartGameInitiated, WaveCleared;
  Event<const WorldLook&, LookChange> LookChanged;

 protected:
  virtual Number GetBrainTargetValue(int level) const;
  virtual void InitializeBonus() {}     // While it wakes.
  virtual void WireMode() {}            // At the end of that. Not for a second mode, which is gone at once.
  virtual void InitArtifactsUpgrade();  // A battle refuses these two by doing nothing.
  virtual void InitCardsListUpgrade();
  virtual void InitializeWithPlayerData();
  virtual bool DoDefaultStart() { return true; }  // False when a saved battle goes on instead.
  virtual void OnStartGame();
  virtual void SwitchToDeckScreen();
  virtual void OnEnemyIndexChanged(int /*value*/) {}
  virtual void OnBossWaveStart();
  virtual void OnBossWaveEnded() {}
  virtual void OnNormalWaveStart();
  virtual void OnBossTimerEnded() {}
  virtual void OnHandCardHoldDone(Card& card);
  virtual void OnNewEnemyCreatedToBoard() { OnWaveHealthModified(); }
  virtual void OnEnemyDamaged(const DamagedInfo& /*info*/) { OnWaveHealthModified(); }
  virtual void OnEnemyDied(Card& card, bool forceKill);
  virtual void OnCleanNewWave() { SetIndex(disableIndexIncrementOnNewWave ? index : index + 1); }

  LevelProjection LevelsFor(Number brains, int limit = NoLevelCap) const;  // That so many would pay for.
  void RefreshTargetValue();
  void SetIsBossWave(bool value);
  void UpdateProgressionControllerByCurrentPlates();  // For a battle without waves.
  void ShowWorld(const WorldProgressData& newWorld);
  void ShowWorldWithMusic(AudioId bgm);  // At once, and with nothing that drifts.
  void AddController(Component& controller) { controllers.emplace_back(controller); }  // Before Start.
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
  bool CheckTapAvailability();
  void SetLook(const WorldLook& newLook, LookChange change = LookChange::Fade);
  void OnNewEnemy(Card& card);
  void OnNewWave(WaveData& wave);
  void OnWaveHealthModified() { isProgressStale = true; }
  void OnWaveEnded();
  void InitializeArtifactBonus();
  void InitializeCardsListBonus();
  void OnCardsListModified();
  void SetCardsListBonus(double percent);
  void SetCurrentShareLevel(int level, bool directSet);
  void OnTargetValueModified();
  void UpdateProgressionController();
  void AdvanceBossTimer(float seconds);
  void ShowBossTimer();

  bool isProgressStale = false;
  bool disableIndexIncrementOnNewWave = false;
  CardUpgradeResolver cardUpgradeResolver;
  std::vector<Ref<Component>> controllers;
  const WorldProgressData* world;
  WorldLook look;
  Number currentBrains;
  Number targetValue;
  float currentGameplaySpeed = 1;
  float currentDeltaTime = 0;
  bool isBossWave = false;
  bool bossTimerActive = false;
  float bossTimer = 0;
  float currentBossDuration;
  double artifactBonus = 0;
  int artifactTapDamageId = NoBuff, artifactDamageId = NoBuff, cardsListHealthId = NoBuff;
};
