/*
 * Declares the dialog that holds the pizza shop's offers and carries out their purchases.
 */
#pragma once

#include <string>
#include <vector>

#include "core/dialogs/standard_ui.h"
#include "records/ids/artifact_ids.h"

class ArtifactDetails;
class PizzaShopItem;

// Where pizza slices buy what no pack holds.
class PizzaShopUI : public StandardUI {
 public:
  void Start() override;
  void OnOpened() override;

  // The id is a position in pizzaShopItemList, as PizzaShopItem sets it when it joins.
  void PurchaseItem(int id);
  void ShowArtifactDetails(ArtifactId id);
  void UpdateItemPurchaseState();
  static std::string InsufficientPizzaString();

  std::vector<Ref<PizzaShopItem>> pizzaShopItemList;  // Cards first.
  Ref<ArtifactDetails> artifactDetails;
};
