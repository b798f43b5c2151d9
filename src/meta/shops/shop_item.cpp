/*
 * Turns a press on a shop offer into a payment and then a reward. Init links an offer to the shop
 * and to the reward on its node, and must run before any purchase. Priced offers take their cost
 * from a balance, while clip offers wait for the ad's result. Both keep their button and texts in
 * step with what the player can do.
 */
#include "meta/shops/shop_item.h"

#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "data/player_numbers.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "meta/shops/shop_item_reward.h"
#include "meta/shops/shop_ui.h"

void ShopItem::Init(ShopUI& shopUI) {
  shop = shopUI;
  reward = node.Get<ShopItemReward>();
  reward->Init(shopUI);
}

void ShopItemPriced::Init(ShopUI& shopUI) {
  ShopItem::Init(shopUI);
  txtCost->SetText(Format("{0:#,0}", cost));
  BalanceChanged(currency).Add(Bind(*this, &ShopItemPriced::UpdateBuyState));
  // The event reports only later changes, so the first state is set by hand.
  UpdateBuyState(BalanceOf(currency));
}

// With a cost of 500 and a balance of 420, the button is disabled and 80 are shown as missing.
void ShopItemPriced::UpdateBuyState(int balance) {
  btnBuy->SetInteractable(balance >= cost);
  if (!txtMissing) return;
  txtMissing->SetText(balance >= cost ? "" : Format(WxLocalization::GetValue("Shop/missing"), cost - balance));
}

void ShopItemPriced::DoPurchase() {
  // While a pack is being opened nothing is charged, even if the balance would do.
  if (BalanceOf(currency) >= cost && !shop->IsOpeningPack()) {
    const AdditionOperationResult result = Player().AddTo(NumberOf(currency).value, -cost);
    if (result == AdditionOperationResult::Success) {
      reward->DoReward();
    } else {
      AppDebug::LogWarning("Shop Purchase Operation: " + ToName(result));
    }
  }
  ShopItem::DoPurchase();
}

void ShopItemWatchAds::Init(ShopUI& shopUI) {
  ShopItem::Init(shopUI);
  AdMobManager::Instance()->AdsLoadStateChanged.Add(Bind(*this, &ShopItemWatchAds::UpdateWatchState));
  WxLocalization::LanguageChanged().Add(Bind(*this, &ShopItemWatchAds::UpdateWatchState));
}

void ShopItemWatchAds::SetWatchCount(int value) {
  count = value;
  UpdateWatchState();
}

void ShopItemWatchAds::UpdateWatchState() { SetWatchState(count > 0 && AdMobManager::Instance()->AdsReady()); }

void ShopItemWatchAds::SetWatchState(bool active) {
  btnBuy->SetInteractable(active);
  txtCost->SetText(WxLocalization::GetValue(active ? "Generic/g_watchads" : "Generic/g_outofstock"));
  // When the button is inactive, a count above 0 means that no ad is ready yet, and 0 that the
  // clips are used up.
  const char* why = count > 0 ? "Shop/clip_soon" : "Shop/clips_gone";
  txtWatchesLeft->SetText(Format(WxLocalization::GetValue(active ? "Shop/clips_left" : why), count));
}

void ShopItemWatchAds::DoPurchase() {
  AdMobManager& ads = *AdMobManager::Instance();
  if (count > 0 && ads.AdsReady()) ads.ShowRewardedAd({}, {}, Bind(*this, &ShopItemWatchAds::OnAdFinished));
  ShopItem::DoPurchase();
}

void ShopItemWatchAds::OnAdFinished(AdShowResult result) {
  // A clip that was not finished gives no reward and raises no PurchaseDone, so ShopUI does not
  // lower the daily count.
  if (result != AdShowResult::Finished) return;
  reward->DoReward();
  PurchaseDone.Raise();
}
