#include "balance_report/errands.h"

#include <algorithm>

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_workshop.h"
#include "balance_report/play_time.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "engine/scene/world.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/missions/achievement_controller.h"
#include "meta/missions/daily_mission_controller.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/shops/daily_free_chest.h"
#include "meta/shops/pizza_shop_item.h"
#include "meta/shops/pizza_shop_ui.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_stock.h"
#include "meta/shops/shop_ui.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "robot/typical_player.h"

namespace errands {

namespace {

constexpr double ShareForCrafts = 0.4;
constexpr float PackSeconds = 3, ClipSeconds = 6;

template <class T>
T& InScene() {
  return *World::Get().SceneRoot().GetInChildren<T>();
}

void ClaimMissions() {
  DailyMissionController& daily = *DailyMissionController::Instance();
  for (int position = 0; position < std::ssize(daily.DailyMissionRuntimes()); ++position) {
    const MissionRuntime& mission = *daily.DailyMissionRuntimes()[static_cast<size_t>(position)];
    if (mission.Completed() && !mission.claimed) daily.ClaimDailyMission(position);
  }
  AchievementController& achievements = *AchievementController::Instance();
  for (const AchievementData* row : achievements.GetTryingMissions()) {
    if (row->MyRuntime->Completed()) achievements.ClaimAchievement(row->Id);
  }
}

void WatchOpening(ShopUI& shop, PlayTime& time) {
  if (!shop.IsOpeningPack()) return;
  shop.gainCardPackPopup->SkipToShow();
  time.Wait(PackSeconds);
  shop.gainCardPackPopup->OnCancelled();
  while (shop.IsOpeningPack()) time.Step();
}

// The places in the shop of the packs of the worlds that he has reached.
std::vector<int> OpenPacks() {
  const auto isOpen = [](CardFaction world) {
    return GameConstantData::GetWorldUnlockIndex(world) <= Player().Data().maxEndlessIndex;
  };
  std::vector<int> places;
  for (int place = 0; const ShopOffer& offer : ShopStock::Instance().offers) {
    if (offer.pack && std::ranges::all_of(offer.pack->includeFactions, isOpen)) places.push_back(place);
    ++place;
  }
  return places;
}

}  // namespace

void ClaimRewards() {
  ClaimMissions();
  BattleChestController& chests = *BattleChestController::Instance();
  for (int slot = 0; slot < std::ssize(chests.Runtimes()); ++slot) {
    if (chests.IsFull(slot)) chests.ClickedThis(slot);
  }
  auto* scores = World::Get().SceneRoot().GetInChildren<TapChallengeMilestoneController>();
  while (scores && scores->CanClaim()) scores->ClaimReward();
}

void WatchShopClip(PlayTime& time) {
  InScene<ShopItemWatchAds>().DoPurchase();
  time.Wait(ClipSeconds);
}

void BuyPacks(PlayTime& time) {
  ShopUI& shop = InScene<ShopUI>();
  for (int left = shop.dailyFreeChest->Pending(); left > 0; --left) {
    shop.dailyFreeChest->AttempGetFreePack();
    WatchOpening(shop, time);
  }
  const std::vector<int> packs = OpenPacks();
  while (!packs.empty()) {
    shop.GetShopItem(Random::Game().Pick(packs)).DoPurchase();
    if (!shop.IsOpeningPack()) return;
    WatchOpening(shop, time);
  }
}

void BuyPizza() {
  std::vector<Ref<PizzaShopItem>> offers = InScene<PizzaShopUI>().pizzaShopItemList;
  while (true) {
    std::erase_if(offers,
                  [](const auto& item) { return item->IsAtMax() || item->Cost() > Player().Data().pizzaSlice; });
    if (offers.empty()) return;
    std::ranges::min(offers, {}, [](const auto& item) { return item->Cost(); })->PurchaseThis();
  }
}

void BuyResearch() {
  using Type = TapChallengeUpgradeType;
  while (true) {
    std::vector<Type> offers = TapChallengeUpgradeFactory::Instance().TapChallengeUpgradeKeyList();
    std::erase_if(offers, [](Type node) { return !Research().CanBuy(node); });
    if (offers.empty()) return;
    Research().Buy(std::ranges::min(offers, {}, [](Type node) { return Research().GetTapChallengeUpgradeCost(node); }));
  }
}

// A share goes into crafts, the rest into the cheapest levels: each of them adds damage.
void BuyArtifacts(Savings& savings) {
  auto& [ideasForCrafts, ideasForLevels] = savings;
  using namespace ArtifactWorkshop;
  const int& ideas = Player().Data().idea;
  const int income = ideas - ideasForCrafts - ideasForLevels;
  ideasForCrafts = HasCraftsLeft() ? ideasForCrafts + static_cast<int>(income * ShareForCrafts) : 0;
  for (int price = CraftPrice(); price <= ideasForCrafts && Craft() != ArtifactId::Undefined; price = CraftPrice()) {
    ideasForCrafts -= price;
  }
  while (true) {
    ideasForLevels = ideas - ideasForCrafts;
    std::vector<ArtifactId> offers = ArtifactController::Instance()->ArtifactsList();
    std::erase_if(offers, [&](ArtifactId id) { return !CanUpgrade(id) || UpgradePrice(id) > savings.ideasForLevels; });
    if (offers.empty() || !Upgrade(std::ranges::min(offers, {}, UpgradePrice))) return;
  }
}

void ChooseDeck(const Deck& deck) {
  Player().Data().decksList.at(0) = deck;
  Player().Save(Player().Data().decksList);
}

void RaiseCards() {
  for (const CardId id : Player().Data().decksList.at(0)) {
    while (CardUpgrading::Raise(id)) {
    }
    robot::PlaceSkillPoints(id);
  }
}

}  // namespace errands
