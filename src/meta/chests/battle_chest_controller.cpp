/*
 * Keeps the player's list of chests at a fixed length and takes each chest through waiting,
 * filling and replacement. Awake repairs the stored list, a routine then works out the waiting
 * times every second, and cleared waves raise the count of chests that have finished waiting.
 * Opening and rerolling both end in Replace, which writes a new chest into the slot, saves and
 * tells the listeners. Kinds are looked up without a null check, so UpdateList has to drop unknown
 * ones before other methods read the list.
 */
#include "meta/chests/battle_chest_controller.h"

#include "cards/catalogue/card_factory.h"
#include "cards/rewards/card_pack_reward_composer.h"
#include "cards/rewards/gift_popup.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "core/util/rngsus.h"
#include "data/player.h"
#include "meta/chests/battle_chest_data.h"
#include "modes/battle/gameplay_pve.h"

namespace {

constexpr size_t ChestCount = GameConstantData::BattleChestCount;

const BattleChestContentData& KindOf(const BattleChestRuntime& chest) { return *FindBattleChestKind(chest.id); }

BattleChestRuntime NewChest(BattleChestId id) {
  BattleChestRuntime chest{.id = id};
  chest.InitCreated();
  return chest;
}

bool IsBroken(const BattleChestRuntime& chest) {
  const bool isBroken = !FindBattleChestKind(chest.id) || chest.index < 0;
  if (isBroken)
    AppDebug::LogWarning("A stored chest of kind " + ToText(chest.id) + " is broken; a new one takes its place");
  return isBroken;
}

// Draws a single card from the factions unlocked at the best index, then picks the number of
// copies by that card's rarity. ReadDrops stores one range for each rarity, so one entry matches.
Reward DrawCard(const BattleChestDrops& drops, int bestIndex) {
  const CardFactory& catalogue = CardFactory::Instance();
  const CardId card =
      CardPackRewardComposer::GetPackReward(1, GameConstantData::GetUnlockedFactionsByIndex(bestIndex), {}, {},
                                            *catalogue.GetComposerData(drops.cardDropComposerId), {})[0];
  Reward reward{.kind = RewardKind::Card, .card = card};
  for (const CardDrop& drop : drops.cardDrops) {
    if (drop.rarity == catalogue.GetRarity(card)) reward.count = drop.count.Pick();
  }
  return reward;
}

std::vector<Reward> DrawContents(const BattleChestDrops& drops) {
  const int bestIndex = Player().Data().maxEndlessIndex;
  std::vector<Reward> contents = {
      {RewardKind::BossTicket, drops.ticket.Pick()},
      {RewardKind::PizzaSlice, bestIndex >= GameConstantData::PizzaSliceRewardMinIndex ? drops.pizza.Pick() : 0},
      {RewardKind::BookNeutral, drops.bookNeutral.Pick()},
      {RewardKind::BookEpic, drops.bookEpic.Pick()},
      {RewardKind::BookLegendary, drops.bookLegendary.Pick()},
      DrawCard(drops, bestIndex)};
  // A range may start at 0, and pizza is 0 below its minimum index; such rewards are dropped here
  // so that no gift is shown for nothing.
  std::erase_if(contents, [](const Reward& reward) { return reward.count <= 0; });
  return contents;
}

}  // namespace

void BattleChestController::Awake() {
  // Another controller that fails to become the instance stops here, before it can subscribe and
  // count everything twice.
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  Player().RuntimeBattleChestChanged.Add(Bind(*this, &BattleChestController::UpdateList));
  UpdateList();
}

void BattleChestController::Start() { StartRoutine(KeepTime()); }

Routine BattleChestController::KeepTime() {
  while (true) {
    // The times come first, so that listeners read fresh values when the event is raised.
    UpdateTime();
    RuntimeValueChanged.Raise();
    co_await Seconds(1);
  }
}

void BattleChestController::CountWavesOf(GameplayPVE& run) {
  endlessGameplay = run;
  run.WaveCleared.Add(Bind(*this, &BattleChestController::OnWaveCleared));
}

std::vector<BattleChestRuntime>& BattleChestController::Runtimes() { return Player().Data().battleChest; }

bool BattleChestController::IsFull(int slot) {
  const BattleChestRuntime& chest = Chest(slot);
  return chest.isActive && chest.index >= KindOf(chest).maxValue;
}

int BattleChestController::MinimumEndlessIndex() {
  // The cast rounds down: with a best index of 101, half is 50.5 and waves count from index 50.
  return static_cast<int>(Player().Data().maxEndlessIndex * BattleChestConstants::WaveClearStageThresholdFactor);
}

void BattleChestController::UpdateList() {
  std::vector<BattleChestRuntime>& chests = Runtimes();
  // This has to be noted before the list is filled up, because afterwards the size no longer tells
  // that chests were lacking.
  const bool hasChanged = std::erase_if(chests, IsBroken) > 0 || chests.size() != ChestCount;
  while (chests.size() < ChestCount) AddRandomGeneratedBattleChest(BattleChestId::Common, 0, true);
  // Cuts a list that was too long; the chests at its end are lost.
  chests.resize(ChestCount);
  if (hasChanged) Save();
  UpdateTime();
  RuntimeListChanged.Raise();
  RuntimeValueChanged.Raise();
}

void BattleChestController::UpdateTime() {
  bool wasAhead = false;
  for (BattleChestRuntime& chest : Runtimes()) {
    if (chest.isActive) continue;
    // The |= evaluates its right side even when wasAhead is already true, so the creation time of
    // every waiting chest is checked. Only such a correction is saved, not the passing of each
    // second.
    wasAhead |= BringBack(chest.createdTime);
    // With a wait of 3600 seconds and a chest made 3540 seconds ago, 60 are left; at zero it
    // becomes active and later calls skip it.
    chest.timeLeft = chest.createdTime + std::chrono::seconds(KindOf(chest).secondsToActive) - DateTime::Now();
    chest.isActive = chest.timeLeft <= TimeSpan::zero();
  }
  if (wasAhead) Save();
}

void BattleChestController::OnWaveCleared() {
  if (!endlessGameplay || endlessGameplay->Index() < MinimumEndlessIndex()) return;
  for (BattleChestRuntime& chest : Runtimes()) {
    // Stops at maxValue, so waves beyond a full chest are not carried over to the next one.
    if (chest.isActive && chest.index < KindOf(chest).maxValue) ++chest.index;
  }
  RuntimeValueChanged.Raise();
}

void BattleChestController::ClickedThis(int slot) {
  if (!IsFull(slot)) return;
  // This refers to the table of kinds, not to the chest, so it stays valid when the next line
  // overwrites the slot.
  const BattleChestDrops& drops = KindOf(Chest(slot)).drops;
  ChangeBattleChestAtIndex(slot, BattleChestId::Common);
  for (const Reward& reward : DrawContents(drops)) {
    GiftPopup::Instance()->Do(reward, WxLocalization::GetValue("Chest/reward"));
  }
}

void BattleChestController::RerollBattleChestAtIndex(int slot, BattleChestId minimumId) {
  Replace(slot, minimumId, Chest(slot).rerolledCount);
}

void BattleChestController::ChangeBattleChestAtIndex(int slot, BattleChestId minimumId) { Replace(slot, minimumId, 0); }

// Shared end of rerolling and opening; they differ in the reroll count that the new chest starts
// with. UpdateTime runs before the event so that the new chest's time left is already worked out.
void BattleChestController::Replace(int slot, BattleChestId minimumId, int rerolledCount) {
  Chest(slot) = NewChest(GetRandomBattleChestId(minimumId));
  Chest(slot).rerolledCount = rerolledCount;
  Save();
  UpdateTime();
  RuntimeValueChanged.Raise();
}

void BattleChestController::AddBattleChest(BattleChestId id, int orderId, bool ignoreSave) {
  Runtimes().insert(Runtimes().begin() + orderId, NewChest(id));
  if (!ignoreSave) Save();
}

void BattleChestController::AddRandomGeneratedBattleChest(BattleChestId minimumId, int orderId, bool ignoreSave) {
  AddBattleChest(GetRandomBattleChestId(minimumId), orderId, ignoreSave);
}

// Adds up chances from the rarest kind down and returns the first whose sum reaches the roll.
// Whatever remains goes to minimumId, whose own chance is not read. If the chances were 1, 4 and
// 15 above a minimum of Rare, a roll of 12 would pass 1 and 5 and stop at 20, the third kind; a
// roll of 60 would give Rare.
BattleChestId BattleChestController::GetRandomBattleChestId(BattleChestId minimumId) {
  const double roll = RNGsus::GetRandomFromHundred();
  double sum = 0;
  for (const BattleChestContentData& kind : BattleChestKinds()) {
    if (kind.id == minimumId) break;
    sum += kind.createChance;
    if (sum >= roll) return kind.id;
  }
  return minimumId;
}

void BattleChestController::Save() { Player().Save(Runtimes()); }
