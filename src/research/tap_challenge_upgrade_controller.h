#pragma once

#include <map>

#include "engine/scene/single.h"
#include "records/stored/date_time.h"
#include "research/tap_challenge_upgrade_data.h"
#include "research/tap_challenge_upgrade_effect.h"

class GameplayPVE;

// Owns the research that the player has bought and brings it into every battle. Also counts the tries of the tap
// challenge. It wakes after the player's record is loaded, and saves every change there.
class TapChallengeUpgradeController : public Component, public Single<TapChallengeUpgradeController> {
 public:
  using Type = TapChallengeUpgradeType;

  void Awake() override;

  // --- The battle
  void InitController(std::vector<Ref<Component>> battleControllers);
  void AddController(Component& controller) { gameControllers.Add(controller); }
  template <class T>
  T* GetGameController() const {
    return gameControllers.Find<T>();
  }
  void SetLevelCap(int levelCap);
  void ApplyUpgrades();

  // --- Levels
  bool CanBuy(Type type) const;  // Its next level: it has one, is available and the stones are enough.
  bool Buy(Type type);
  // These three are free and ask for no requirement.
  bool UnlockUpgrade(Type type, int level);
  bool ModifyUpgrade(Type type, int level);
  bool UpUpgrade(Type type, int levels) { return ModifyUpgrade(type, GetUpgradeLevel(type) + levels); }

  const std::vector<Type>& UpgradeList() const { return upgradeList; }  // What is bought.
  int GetUpgradeLevel(Type type) const;
  bool IsMaxed(Type type) const;
  bool IsAvailable(Type type) const;
  bool IsMet(const TapChallengeUpgradeRequirement& requirement) const;
  bool AreMet(const TapChallengeUpgradeRequirements& requirements) const;
  double GetTapChallengeUpgradeCost(Type id) const;  // Of its next level.
  double GetTapChallengeUpgradeCummulativeCost(Type id) const;
  double GetTapChallengeUpgradeBonus(Type type) const;  // Whatever the cap.

  void OnUpgradeModified() { UpgradeModified.Raise(); }
  Event<> LoadCompleted, UpgradeModified;
  Event<Type> NewUpgradeUnlocked;

  // --- Tries
  static constexpr int TapChallengeMaxTriesHold = 3;
  static constexpr std::chrono::hours TimeRequireForOneRecharge{4};

  int CurrentTapChallengeTriesHold() const { return triesHold; }
  bool IsCurrentTriesMax() const { return triesHold >= TapChallengeMaxTriesHold; }
  TimeSpan TimeLeft() const;  // Negative until the next try is due.
  [[nodiscard]] bool SpendTryCount();
  void ReduceTapChallengeRefreshTime();
  // `ignoreSaveTime` lets the running wait go on; otherwise a new one begins now.
  void IncreaseTryCount(int count, bool ignoreSaveTime);

  Event<int, TimeSpan> TriesTick;  // At every change, and once a second while a try is missing.
  Event<int> TriesCountChanged;    // Not for spending one.

 private:
  void LoadFromPlayerData();
  void OnRecordReplaced();
  void OnBattleBegins(GameplayPVE& mode);
  bool AddToDict(Type type, int level);
  TapChallengeUpgradeEffect* EffectOf(Type type) const;

  void LoadTries();
  void LoadTriesData();
  void SaveTriesData(bool ignoreSaveTime);
  void WriteTries(DateTime waitingSince);
  Routine UpdateRoutine();

  GameControllers gameControllers;
  int currentLevelCap = std::numeric_limits<int>::max();
  std::vector<Type> upgradeList;
  std::map<Type, std::unique_ptr<TapChallengeUpgradeEffect>> upgradeEffectDict;
  int triesHold = 0;
  DateTime regenerateStartTime;
};

// The one that lives as long as the game.
inline TapChallengeUpgradeController& Research() { return *TapChallengeUpgradeController::Instance(); }
