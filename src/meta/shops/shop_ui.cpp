/*
 * Gives out what the shop sells and keeps the daily limit on clips. For a pack, AcquiredCardPack
 * draws the cards, adds them to the player's collection and grants books for a duplicate, all
 * before the popup shows anything. Other dialogs stay disabled until the popup reports its end to
 * OnUIDrawFullDone. The rarity of the duplicate is kept in between, so that the books can be
 * announced then.
 */
#include "meta/shops/shop_ui.h"

#include "cards/catalogue/card_factory.h"
#include "cards/rewards/card_pack_reward_composer.h"
#include "cards/rewards/gift_popup.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/texts/wx_localization.h"
#include "data/calendar.h"
#include "data/player.h"
#include "engine/text/label.h"
#include "engine/widgets/scroll_view.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_item_reward.h"
#include "online/analytics/analytix_manager.h"

namespace {

// For a card that the player had already.
std::optional<Reward> CompensationFor(CardRarity rarity) {
  // Undefined, which stands for no duplicate, falls to the default and gives nothing.
  switch (rarity) {
    case CardRarity::Common:
      return Reward{RewardKind::BookNeutral, 2};
    case CardRarity::Rare:
      return Reward{RewardKind::BookNeutral, 5};
    case CardRarity::Epic:
      return Reward{RewardKind::BookEpic, 2};
    case CardRarity::Legendary:
      return Reward{RewardKind::BookLegendary, 1};
    default:
      return std::nullopt;
  }
}

// Only the last of a pack's different cards is judged.
CardRarity DuplicateRarity(const OrderedMap<CardId, int>& copies) {
  if (copies.empty()) return CardRarity::Undefined;
  const CardId last = std::prev(copies.end())->first;
  // This asks what the player owns at the moment, so it gives the right answer only before the new
  // cards are added.
  return Player().CardOwned(last) ? CardFactory::Instance().GetRarity(last) : CardRarity::Undefined;
}

}  // namespace

ShopUI::ShopUI(GainCardPackPopupV2& popup) : gainCardPackPopup(popup) {
  popup.UIDrawFullDone.Add(Bind(*this, &ShopUI::OnUIDrawFullDone));
}

void ShopUI::AddItem(ShopItem& item) {
  defaultItems.emplace_back(item);
  InitShopItem(item);
}

void ShopUI::InitShopItem(ShopItem& item) { item.Init(*this); }

ShopItem& ShopUI::GetShopItem(int id) const { return *defaultItems.at(static_cast<size_t>(id)); }

void ShopUI::SetScrollable(bool active) { contentScroll->isLocked = !active; }

void ShopUI::LimitPerDay(ShopItemWatchAds& item) {
  // Has to be set before ShowDailyBound, which dereferences it.
  dailyBoundShopItemGem = item;
  item.PurchaseDone.Add(Bind(*this, &ShopUI::OnDailyBoundPurchaseDone));
  // A new day or a replaced record can change the count without a purchase, so both refresh the
  // offer.
  Calendar::Instance()->DayBegan.Add(Bind(*this, &ShopUI::ShowDailyBound));
  Player().RuntimeDataReplaced.Add(Bind(*this, &ShopUI::ShowDailyBound));
  ShowDailyBound();
}

void ShopUI::OnDailyBoundPurchaseDone() {
  DailyBoundCount& bound = Player().Data().bounds.dailyBoundGem;
  // Runs once per finished clip: with 3 left, 2 are stored and then shown.
  bound.SetValue(bound.count - 1);
  bound.Save();
  ShowDailyBound();
}

void ShopUI::ShowDailyBound() { dailyBoundShopItemGem->SetWatchCount(Player().Data().bounds.dailyBoundGem.count); }

void ShopUI::AcquiredGem(const ShopItemRewardGem& gem) { Player().AddToGem(gem.gemCount); }

// The popup's visibility is the only sign of a pack being opened; the offers and the free chest
// ask for it before they take payment.
bool ShopUI::IsOpeningPack() const { return gainCardPackPopup->node.IsShownSelf(); }

void ShopUI::AcquiredCardPack(const CardPack& packReward) {
  const std::vector<CardId> cards = DrawCards(packReward);
  OrderedMap<CardId, int> copies;
  // Cards 7, 7 and 9 become two copies of 7 and one of 9.
  for (const CardId id : cards) ++copies[id];
  // Must come before BulkAddCard, after which every drawn card would count as owned.
  currentCompensateRarity = DuplicateRarity(copies);

  AnalytixManager::LogCardpackDraw(packReward.cardPackId);
  Player().BulkAddCard(copies);
  Player().AddCardPackProgress(packReward.cardPackId, 1);
  // The books are granted here, not when they are announced after the popup.
  if (const auto books = CompensationFor(currentCompensateRarity)) GrantReward(*books);

  StandardUIController::Instance()->SetDisabled(true);
  gainCardPackPopup->txtTitle->SetText(packReward.Name());
  gainCardPackPopup->node.Show();
  gainCardPackPopup->Init(cards);
  CardPackPurchased.Raise();
}

std::vector<CardId> ShopUI::DrawCards(const CardPack& pack) {
  std::vector<CardId> cards;
  // Forced cards come first and are used up. With 2 of them, a pack of 5 draws 3 more; with 7, it
  // takes 5 and leaves 2 for the next pack.
  for (; std::ssize(cards) < pack.cardsCount && !overrideDrawId.empty(); overrideDrawId.pop_front()) {
    cards.push_back(overrideDrawId.front());
  }
  const int left = pack.cardsCount - static_cast<int>(cards.size());
  if (left <= 0) return cards;

  // A copy, so that the changes below do not reach the pack. A free legendary is added at the end,
  // where trimming spares it longest: Rare, Epic and Legendary with room for 2 lose the Rare.
  std::vector<CardRarity> guaranteed = pack.guaranteedRarity;
  if (Player().IsCardPackFreeLegend(pack.cardPackId)) guaranteed.push_back(CardRarity::Legendary);
  // Forced cards may leave too little room for all guarantees: the last one is the best.
  while (std::ssize(guaranteed) > left) guaranteed.erase(guaranteed.begin());
  std::ranges::copy(CardPackRewardComposer::GetPackReward(left, pack.includeFactions, pack.includeCards,
                                                          pack.excludeCards, pack.Rates(), guaranteed),
                    std::back_inserter(cards));
  return cards;
}

void ShopUI::OnUIDrawFullDone() {
  // Lifts the lock from AcquiredCardPack, and does so before the early return, as most of the work
  // below depends on a duplicate.
  StandardUIController::Instance()->SetDisabled(false);
  const std::optional<Reward> books = CompensationFor(currentCompensateRarity);
  if (!books) return;
  const std::string& description = WxLocalization::GetValue("Shop/duplicate_" + ToName(currentCompensateRarity));
  // The books were already granted in AcquiredCardPack, so the popup is told to treat this gift as
  // fake.
  GiftPopup::Instance()->Do(*books, description, {}, /*isFake=*/true);
}
