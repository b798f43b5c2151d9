/*
 * Passes each reward on to the shop, which does the actual giving, and keeps the gem label in the
 * current language.
 */
#include "meta/shops/shop_item_reward.h"

#include "core/texts/wx_localization.h"
#include "engine/text/label.h"
#include "meta/shops/shop_ui.h"

void ShopItemReward::Init(ShopUI& shopUI) { shop = shopUI; }

ShopItemRewardGem::ShopItemRewardGem(int count, Label& text) : gemCount(count), txtReward(text) {}

void ShopItemRewardGem::Awake() {
  WxLocalization::LanguageChanged().Add(Bind(*this, &ShopItemRewardGem::ShowCount));
  // The label needs a first text, as the event comes only with a change of language.
  ShowCount();
}

void ShopItemRewardGem::ShowCount() {
  txtReward->SetText(std::to_string(gemCount) + WxLocalization::GetValue("Generic/g_gems"));
}

void ShopItemRewardGem::DoReward() { shop->AcquiredGem(*this); }

void ShopItemRewardCardPack::DoReward() { shop->AcquiredCardPack(*this); }
