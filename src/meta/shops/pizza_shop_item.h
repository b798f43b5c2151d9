#pragma once

#include "cards/rewards/reward.h"
#include "engine/scene/node.h"
#include "records/ids/reward_ids.h"

class Label;
class PizzaShopUI;

// Prices in slices rise with what the player has already.
namespace PizzaShopComposer {

inline constexpr int PizzaCardBaseCost = 50, PizzaCardCostPerOwn = 15;
inline constexpr int PizzaArtifactBaseCost = 25, PizzaArtifactCostPerOwn = 10;

constexpr int GetCardSellPrice(int ownCount) { return PizzaCardBaseCost + ownCount * PizzaCardCostPerOwn; }
constexpr int GetArtifactSellPrice(int currentLevel) {
  return PizzaArtifactBaseCost + currentLevel * PizzaArtifactCostPerOwn;
}

}  // namespace PizzaShopComposer

// One offer of the pizza shop: a copy of a card, or the next level of an artifact.
class PizzaShopItem : public Component {
 public:
  // The item joins the shop's list.
  void InitAsCard(CardId card, PizzaShopUI& shop);
  void InitAsArtifact(ArtifactId artifact, PizzaShopUI& shop);

  void PurchaseThis();
  void ShowInfo();
  void UpdatePrice();
  void UpdateOwnedCountVisual();

  bool IsCard() const { return itemType == PizzaShopItemType::Card; }
  int OwnedCount() const;  // Copies, or the level.
  int Cost() const;
  bool IsAtMax() const;
  Reward Ware() const;

  Ref<Label> txtPurchasePrice, txtOwnedCount;
  Ref<Label> txtMissing;                                // How many more slices the player needs.
  Ref<Node> refArtifactUpgradeThis, refMax, refNotMax;  // Only artifacts have these.

 private:
  void Init(PizzaShopItemType type, PizzaShopUI& shop);

  PizzaShopItemType itemType = PizzaShopItemType::None;
  CardId cardId = NoCard;
  ArtifactId artId = ArtifactId::Undefined;
  int id = 0;
  Ref<PizzaShopUI> ui;
};
