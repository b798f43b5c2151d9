#pragma once

#include "cards/rewards/reward.h"
#include "engine/scene/component.h"
#include "online/ads/ad_mob_manager.h"

class Button;
class Label;
class ShopItemReward;
class ShopUI;

// One offer of the shop: a price, and the ShopItemReward on the same node.
class ShopItem : public Component {
 public:
  virtual void Init(ShopUI& shopUI);
  virtual void DoPurchase() { Purchased.Raise(); }

  Event<> Purchased;  // At every press, whether or not anything was bought.

  Ref<Button> btnBuy;
  Ref<Label> txtCost;  // On the button.

 protected:
  Ref<ShopUI> shop;
  Ref<ShopItemReward> reward;
};

// An offer that is paid from a balance.
class ShopItemPriced : public ShopItem {
 public:
  void Init(ShopUI& shopUI) override;
  void DoPurchase() override;
  void UpdateBuyState(int balance);

  Ref<Label> txtMissing;  // How much more the player needs. May be none.

 protected:
  ShopItemPriced(RewardKind paidIn, int price) : currency(paidIn), cost(price) {}

 private:
  const RewardKind currency;
  const int cost;
};

class ShopItemGem : public ShopItemPriced {
 public:
  explicit ShopItemGem(int gemCost) : ShopItemPriced(RewardKind::Gem, gemCost) {}
};

class ShopItemIdea : public ShopItemPriced {
 public:
  explicit ShopItemIdea(int ideaCost) : ShopItemPriced(RewardKind::Idea, ideaCost) {}
};

// An offer that is paid by watching a clip.
class ShopItemWatchAds : public ShopItem {
 public:
  void Init(ShopUI& shopUI) override;
  void DoPurchase() override;

  void SetWatchCount(int value);
  void UpdateWatchState();
  void SetWatchState(bool active);

  Event<> PurchaseDone;  // The reward has been given.

  Ref<Label> txtWatchesLeft;  // Or why there is none.

 private:
  void OnAdFinished(AdShowResult result);

  int count = 0;
};
