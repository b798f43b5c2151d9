#pragma once

#include <optional>
#include <vector>

#include "engine/base/named_enum.h"
#include "engine/tables/from_tables.h"
#include "meta/packs/card_pack.h"
#include "records/ids/artifact_ids.h"

NAMED_ENUM(ShopItemType, Idea = 0, Gem = 1, Ads = 3)  // What an offer is paid with.

struct ShopOffer {
  ShopItemType shopType = ShopItemType::Gem;
  int price = 0;
  std::optional<CardPack> pack{};  // Without one, it sells gems.
  CardId cover = NoCard;           // Who is pictured on the pack.
  int gemCount = 0;
};

struct SO_PizzaShopStaticData {
  static constexpr size_t MostCards = 3, MostArtifacts = 4;  // The dialog has room for so many.

  std::vector<CardId> shopCardsList;
  std::vector<ArtifactId> shopArtifactsList;
};

// What the shops sell: content/meta/shops.json.
struct ShopStock : FromTables<ShopStock> {
  static ShopStock Load();
  static ShopStock Read(const TableRow& file);  // An offer that cannot be sold is named and left out.

  std::vector<ShopOffer> offers;
  CardPack freePack;
  SO_PizzaShopStaticData pizzaShop;
};
