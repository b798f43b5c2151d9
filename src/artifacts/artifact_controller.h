#pragma once

#include <limits>
#include <map>
#include <memory>

#include "artifacts/artifact_effect.h"
#include "engine/scene/single.h"
#include "modes/battle/game_controllers.h"
#include "records/ids/artifact_ids.h"

class GameplayPVE;

struct ArtifactData {
  ArtifactId id = ArtifactId::Undefined;
  int level = 0;
  int maxLevel = 0;
};

// The player's artifacts at work: one effect for each, applied to every battle that takes them. The levels are those of
// the player's record, and every change is saved. It wakes after the PlayerDataController.
class ArtifactController : public Component, public Single<ArtifactController> {
 public:
  void Awake() override;
  void NotifyOnDataLoaded(Callback<> handler);  // Runs it once: now, or as soon as the artifacts are loaded.

  // --- A battle begins, in this order
  void InitController(std::vector<Ref<Component>> controllers) { gameControllers.Register(std::move(controllers)); }
  void SetLevelCap(int cap);
  void ApplyArtifacts();
  template <class T>
  T* GetGameController() const {
    return gameControllers.Find<T>();
  }

  // --- Owning. False when nothing has changed.
  bool AddArtifact(ArtifactId id, int level);  // Sets the level of one that is owned.
  bool ModifyArtifact(ArtifactId id, int level);
  bool RemoveArtifact(ArtifactId id);
  void OnArtifactModified() { ArtifactModified.Raise(); }
  void OnArtifactUpgraded() { ArtifactUpgraded.Raise(); }

  // --- Questions. Levels are those owned, whatever the cap.
  bool HasArtifact(ArtifactId id) const { return artifactsDict.contains(id); }
  ArtifactEffect* GetArtifact(ArtifactId id) const;  // Logs one that is not owned.
  int GetArtifactLevel(ArtifactId id) const;
  bool IsMaxLevel(ArtifactId id) const;
  int TotalArtifactsLevel() const;
  int ArtifactsCount() const;
  double BonusDamageByCount() const;                                              // Percent.
  const std::vector<ArtifactId>& ArtifactsList() const { return artifactsList; }  // In the order in which they came.
  std::vector<ArtifactData> GetCurrentData() const;

  // --- In ideas; 0 for one that is not owned
  double GetArtifactUpgradeCost(ArtifactId id) const;
  double GetArtifactCummulativeCost(ArtifactId id) const;
  double GetUpgradesRefund(ArtifactId id) const;  // The same, but never more than the upgrades have cost.

  Event<> ArtifactModified;
  Event<> ArtifactsApplied;  // For the sets, once they have effects: nothing raises it yet.
  Event<ArtifactId> NewArtifactAcquired, ArtifactRemoved;
  Event<> ArtifactUpgraded;  // The player has paid for a level.

 private:
  void Load();
  void OnRecordReplaced();
  void OnBattleBegins(GameplayPVE& mode);
  void UpdateDamageBonus();
  void CreateEffects();
  ArtifactEffect* CreateEffect(ArtifactId id, int level);
  ArtifactEffect* Find(ArtifactId id) const;

  int currentLevelCap = std::numeric_limits<int>::max();
  bool initialized = false;
  GameControllers gameControllers;
  std::map<ArtifactId, std::unique_ptr<ArtifactEffect>> artifactsDict;
  std::vector<ArtifactId> artifactsList;
  Event<> ArtifactDataLoaded;
};

// Those of the one player of a running game.
inline ArtifactController& Artifacts() { return *ArtifactController::Instance(); }
