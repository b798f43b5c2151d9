#include "meta/shops/shop_stock.h"

#include <algorithm>

#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

ShopOffer ReadOffer(const TableRow& row) {
  ShopOffer offer{.shopType = row.Enum<ShopItemType>("paidWith")};
  if (offer.shopType != ShopItemType::Ads) offer.price = row.Int("price", {.least = 1});
  if (row.Has("packId")) {
    offer.pack = ReadCardPack(row);
    offer.cover = row.Enum<CardId>("cover");
  } else {
    offer.gemCount = row.Int("gems", {.least = 1});
  }
  return offer;
}

template <class Id>
std::vector<Id> ReadWares(const TableRow& row, std::string_view field, size_t most) {
  std::vector<Id> wares = row.Enums<Id>(field);
  std::erase(wares, Id::Undefined);
  if (wares.size() > most) row.Complain(field, "has more than the shop has room for");
  wares.resize(std::min(wares.size(), most));
  return wares;
}

}  // namespace

ShopStock ShopStock::Load() {
  using Pizza = SO_PizzaShopStaticData;
  const Table table = ReadAsOneRow("meta/shops.json");
  const TableRow file = table[0], pizza = file.Row("pizzaShop");
  ShopStock stock;
  stock.freePack = ReadCardPack(file.Row("freePack"));
  stock.pizzaShop = {ReadWares<CardId>(pizza, "cards", Pizza::MostCards),
                     ReadWares<ArtifactId>(pizza, "artifacts", Pizza::MostArtifacts)};
  for (const TableRow& row : file.Rows("offers")) {
    try {
      stock.offers.push_back(ReadOffer(row));
    } catch (const TableError& error) {
      ComplainOfTableOnce(std::string(error.what()) + ", left out");
    }
  }
  if (std::ranges::count(stock.offers, ShopItemType::Ads, &ShopOffer::shopType) != 1) {
    file.Refuse("offers", "must have exactly one that is paid with clips");
  }
  return stock;
}
