#pragma once

#include <vector>

#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "records/ids/reward_ids.h"
#include "records/stored/battle_chest.h"

class GameplayPVE;

namespace BattleChestConstants {
inline constexpr double WaveClearStageThresholdFactor = 0.5;  // Of the best wave index: earlier waves do not count.
}

// The player's three chests. Each unlocks with time, then fills with waves of the endless run, and is replaced when it
// is opened.
class BattleChestController : public Component, public Single<BattleChestController> {
 public:
  void Awake() override;
  void Start() override;

  void CountWavesOf(GameplayPVE& run);  // Every endless run says this.

  std::vector<BattleChestRuntime>& Runtimes();  // The record's own list.
  BattleChestRuntime& Chest(int slot) { return Runtimes().at(static_cast<size_t>(slot)); }
  bool IsFull(int slot);
  static int MinimumEndlessIndex();

  // Opens a full chest. All that is in it is the player's at once; the gifts that show it take turns.
  void ClickedThis(int slot);
  void RerollBattleChestAtIndex(int slot, BattleChestId minimumId);  // Keeps its count of rerolls.
  void ChangeBattleChestAtIndex(int slot, BattleChestId minimumId);
  void AddBattleChest(BattleChestId id, int orderId, bool ignoreSave);
  void AddRandomGeneratedBattleChest(BattleChestId minimumId, int orderId, bool ignoreSave);
  static BattleChestId GetRandomBattleChestId(BattleChestId minimumId);

  void UpdateList();  // Sees to it that there are three.
  void UpdateTime();
  void OnWaveCleared();

  Event<> RuntimeListChanged;
  Event<> RuntimeValueChanged;  // A chest has changed, or a second has passed.

 private:
  Routine KeepTime();
  void Replace(int slot, BattleChestId minimumId, int rerolledCount);
  void Save();

  Ref<GameplayPVE> endlessGameplay;
};
