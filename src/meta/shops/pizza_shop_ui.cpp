/*
 * Runs the pizza shop's purchases and keeps its prices current. The items register themselves in
 * pizzaShopItemList and send their id back to PurchaseItem, which takes the slices and hands the
 * ware to GiftPopup. Prices are worked out again on opening, on a change of the slice balance and
 * after a purchase.
 */
#include "meta/shops/pizza_shop_ui.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "artifacts/screen/artifact_details.h"
#include "cards/rewards/gift_popup.h"
#include "core/dialogs/tell_player.h"
#include "core/dialogs/text_popup.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "meta/shops/pizza_shop_item.h"

void PizzaShopUI::Start() {
  BalanceChanged(RewardKind::PizzaSlice).Add(Bind(*this, &PizzaShopUI::UpdateItemPurchaseState));
}

void PizzaShopUI::OnOpened() {
  UpdateItemPurchaseState();
  StandardUI::OnOpened();
}

void PizzaShopUI::UpdateItemPurchaseState() {
  for (const Ref<PizzaShopItem>& item : pizzaShopItemList) item->UpdatePrice();
}

std::string PizzaShopUI::InsufficientPizzaString() {
  return WxLocalization::GetValue("Generic/g_pizza_insufficientpizza") + "\n" +
         WxLocalization::GetValue("Generic/g_pizza_acquiremore") + "\n";
}

void PizzaShopUI::PurchaseItem(int id) {
  // An id outside the list throws std::out_of_range.
  const PizzaShopItem& item = *pizzaShopItemList.at(static_cast<size_t>(id));
  if (item.IsAtMax()) return TellPlayer("Pizza/at_max");
  // Payment comes before the gift: any result but Success ends the purchase with nothing given.
  if (Player().AddToPizzaSlice(-item.Cost()) != AdditionOperationResult::Success) {
    return TextPopup::Instance()->DoText(InsufficientPizzaString());
  }
  const char* description = item.IsCard() ? "Generic/g_cardtrade" : "Generic/g_artifacttrade";
  GiftPopup::Instance()->Do(item.Ware(), WxLocalization::GetValue(description));
  // Prices depend on the owned count as well as on the balance, so they are refreshed again after
  // the gift.
  UpdateItemPurchaseState();
}

void PizzaShopUI::ShowArtifactDetails(ArtifactId id) {
  ArtifactController& owner = *ArtifactController::Instance();
  const ArtifactFactory& factory = ArtifactFactory::Instance();
  // An artifact the player lacks is shown through a sample effect of level 1, and GetArtifact is
  // dereferenced only for one that is owned. The sample is destroyed when this method returns.
  const std::unique_ptr<ArtifactEffect> sample =
      owner.HasArtifact(id) ? nullptr : factory.GetArtifactEffect(owner, id, 1);
  artifactDetails->Init(factory.GetArtifactIcon(id), sample ? *sample : *owner.GetArtifact(id),
                        *factory.GetArtifactDetail(id));
  artifactDetails->SetLevel(owner.GetArtifactLevel(id));
  artifactDetails->OnOpened();
}
