#pragma once

#include "core/util/object_pool.h"
#include "engine/scene/single.h"
#include "modes/badges/boss_badge_raw_data.h"
#include "modes/badges/boss_badge_runtime.h"

class BossBadgeIndicator;
class BossBadgeItem;

// A boss of the endless run leaves its badge: a buff for some minutes, by the clock on the wall. Beating it again
// meanwhile raises the badge and starts its time anew.
class BossBadgeController : public Component, public Single<BossBadgeController> {
 public:
  struct Parts {
    Ref<Node> root;  // Holds the indicators.
    Node::Builder indicatorPrefab;
    Ref<BossBadgeItem> description;
  };
  BossBadgeController(EndlessGameplay& run, Parts p);

  void Awake() override;
  void Start() override;

  void AddBossBadge(BossBadgeId id, int count, DateTime startTime);  // Throws for a badge without a row.
  void OnBossWaveCleared(BossBadgeId id);
  bool HasBossBadge(BossBadgeId id) const;
  void RemoveBossBadge(BossBadgeId id);
  void ResetAllBossBadge();

  BossBadgeRawData GetRawData() const;
  void SetWithRawData(const BossBadgeRawData& rawData);

  void OnOpened() { parts.root->Show(); }
  void OnClosed() { parts.root->Hide(); }

  bool disabled = false;  // Bosses and saved runs bring no badges.

 private:
  struct Held {
    std::unique_ptr<BossBadgeRuntime> runtime;
    Ref<BossBadgeIndicator> indicator;

    BossBadgeId Id() const { return runtime->badgeId; }
  };

  bool Grants(BossBadgeId id) const;
  Held* Find(BossBadgeId id);
  void Grant(BossBadgeId id, int level, DateTime startTime);
  void Describe(BossBadgeId id);
  Routine UpdateRoutine();
  void CheckExpiry();

  Ref<EndlessGameplay> endlessGameplay;
  Parts parts;
  std::vector<Held> badges;  // In the order in which they were earned.
  ObjectPoolController badgeIndicatorPooler;
};
