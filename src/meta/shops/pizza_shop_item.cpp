/*
 * Works out what an offer of the pizza shop costs, what it gives and how it is displayed. One
 * class serves both cards and artifacts, and IsCard picks the branch. Either Init method must run
 * before the rest, as it sets the kind of ware, the shop and the id. Buying is left to
 * PizzaShopUI, which finds the item again by that id.
 */
#include "meta/shops/pizza_shop_item.h"

#include "artifacts/artifact_controller.h"
#include "cards/lists/popout_card_info_controller.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "meta/shops/pizza_shop_ui.h"

void PizzaShopItem::InitAsCard(CardId card, PizzaShopUI& shop) {
  cardId = card;
  Init(PizzaShopItemType::Card, shop);
}

void PizzaShopItem::InitAsArtifact(ArtifactId artifact, PizzaShopUI& shop) {
  artId = artifact;
  Init(PizzaShopItemType::Artifact, shop);
}

void PizzaShopItem::Init(PizzaShopItemType type, PizzaShopUI& shop) {
  itemType = type;
  ui = shop;
  // The id is the index the item is about to get in the list: the first gets 0. The list must keep
  // its order afterwards, or PurchaseThis would buy a different offer.
  id = static_cast<int>(shop.pizzaShopItemList.size());
  shop.pizzaShopItemList.emplace_back(*this);
}

int PizzaShopItem::OwnedCount() const {
  return IsCard() ? Player().CardOwnCount(cardId) : ArtifactController::Instance()->GetArtifactLevel(artId);
}

// A card owned 3 times costs 50 + 3 * 15 = 95 slices, an artifact at level 2 costs 25 + 2 * 10 =
// 45.
int PizzaShopItem::Cost() const {
  return IsCard() ? PizzaShopComposer::GetCardSellPrice(OwnedCount())
                  : PizzaShopComposer::GetArtifactSellPrice(OwnedCount());
}

bool PizzaShopItem::IsAtMax() const { return !IsCard() && ArtifactController::Instance()->IsMaxLevel(artId); }

Reward PizzaShopItem::Ware() const {
  if (IsCard()) return {.kind = RewardKind::Card, .count = 1, .card = cardId};
  // For an artifact the count is the level to reach, not a number of pieces: at level 2 it is 3.
  return {.kind = RewardKind::Artifact, .count = OwnedCount() + 1, .artifact = artId};
}

void PizzaShopItem::PurchaseThis() { ui->PurchaseItem(id); }

void PizzaShopItem::ShowInfo() {
  if (IsCard()) {
    PopoutCardInfoController::Instance()->Popout(cardId);
  } else {
    ui->ShowArtifactDetails(artId);
  }
}

void PizzaShopItem::UpdatePrice() {
  // With a cost of 95 and a balance of 60, 35 are missing. Zero or less means the player can pay.
  const int missing = Cost() - BalanceOf(RewardKind::PizzaSlice);
  const std::string price = Format("{0:#,0}", Cost());
  txtPurchasePrice->SetText(missing > 0 ? GameConstants::RedThis(price) : price);
  txtMissing->SetText(missing > 0 ? Format(WxLocalization::GetValue("Shop/missing"), missing) : "");
  UpdateOwnedCountVisual();
  if (IsCard()) return;
  refArtifactUpgradeThis->SetShown(OwnedCount() > 0 && !IsAtMax());
  refMax->SetShown(IsAtMax());
  refNotMax->SetShown(!IsAtMax());
}

void PizzaShopItem::UpdateOwnedCountVisual() {
  const int owned = OwnedCount();
  // Level 0 means that the artifact is not owned, so a text without a number is shown.
  if (!IsCard() && owned == 0) return txtOwnedCount->SetText(WxLocalization::GetValue("Generic/g_pizza_notowned"));
  const char* caption = IsCard() ? "Generic/g_pizza_owned" : "Generic/g_pizza_currentlevel";
  txtOwnedCount->SetText(WxLocalization::GetValue(caption) + std::to_string(owned));
}
