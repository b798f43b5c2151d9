/*
 * Declares the rewards of shop offers: each knows what is given and leaves the giving to the shop.
 */
#pragma once

#include "engine/scene/component.h"
#include "meta/packs/card_pack.h"

class Label;
class ShopUI;

// What a purchase gives. It sits on the node of its ShopItem.
class ShopItemReward : public Component {
 public:
  // Must run before DoReward, which works through shop.
  void Init(ShopUI& shopUI);
  virtual void DoReward() = 0;

 protected:
  Ref<ShopUI> shop;
};

class ShopItemRewardGem : public ShopItemReward {
 public:
  ShopItemRewardGem(int count, Label& text);
  void Awake() override;
  void DoReward() override;

  const int gemCount;

 private:
  void ShowCount();

  Ref<Label> txtReward;
};

// Being a CardPack itself, it goes to ShopUI::AcquiredCardPack as it is.
class ShopItemRewardCardPack : public ShopItemReward, public CardPack {
 public:
  explicit ShopItemRewardCardPack(CardPack pack) : CardPack(std::move(pack)) {}
  void DoReward() override;
};
