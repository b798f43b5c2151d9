/*
 * Reads the shops' stock from a table and checks it on the way. Read takes the free pack first,
 * then the pizza shop's wares, then the offers one by one through ReadOffer. A faulty offer is
 * normally left out, but the free pack and the start of the offers are refused if they cannot be
 * used.
 */
#include "meta/shops/shop_stock.h"

#include <algorithm>
#include <utility>

#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

std::optional<ShopOffer> ReadOffer(const TableRow& row) {
  const auto type = FromName<ShopItemType>(row.Text("paidWith"));
  if (!type) {
    row.Complain("paidWith", "is no way to pay, so the offer is left out");
    return std::nullopt;
  }
  ShopOffer offer{.shopType = *type};
  // A clip has no price in the table, so its price stays 0.
  if (offer.shopType != ShopItemType::Ads) offer.price = row.Int("price", {.least = 1});
  if (!row.Has("packId")) {
    offer.gemCount = row.Int("gems", {.least = 1});
    return offer;
  }
  offer.pack = ReadCardPack(row);
  offer.cover = row.Enum<CardId>("cover");
  // A row that names a pack which cannot be read yields no offer at all, rather than one that
  // sells gems.
  return offer.pack ? std::optional(offer) : std::nullopt;
}

template <class Id>
std::vector<Id> ReadWares(const TableRow& row, std::string_view field, size_t most) {
  std::vector<Id> wares = row.Enums<Id>(field);
  // Undefined entries go before the count: of 5 artifacts with one Undefined, 4 remain and fit
  // without a complaint.
  std::erase(wares, Id::Undefined);
  if (wares.size() > most) row.Complain(field, "has more than the shop has room for");
  // The minimum matters for short lists, which resize would otherwise fill up with default ids.
  wares.resize(std::min(wares.size(), most));
  return wares;
}

}  // namespace

ShopStock ShopStock::Load() { return Read(ReadAsOneRow("meta/shops.json")[0]); }

ShopStock ShopStock::Read(const TableRow& file) {
  using Pizza = SO_PizzaShopStaticData;
  const TableRow pizza = file.Row("pizzaShop");
  ShopStock stock;
  const std::optional<CardPack> freePack = ReadCardPack(file.Row("freePack"));
  if (!freePack) file.Refuse("freePack", "cannot be drawn");
  // If Refuse returns, a default pack takes the place of the missing one.
  stock.freePack = freePack.value_or(CardPack{});
  stock.pizzaShop = {ReadWares<CardId>(pizza, "cards", Pizza::MostCards),
                     ReadWares<ArtifactId>(pizza, "artifacts", Pizza::MostArtifacts)};
  bool hasClip = false;
  for (const TableRow& row : file.Rows("offers")) {
    const std::optional<ShopOffer> offer = ReadOffer(row);
    const bool isClip = offer && offer->shopType == ShopItemType::Ads;
    // The exchange runs for clips only: the first one sets hasClip and is kept, a later one finds
    // it set.
    if (isClip && std::exchange(hasClip, true)) {
      row.Complain("paidWith", "is Ads for a second time, so the offer is left out");
    } else if (offer) {
      stock.offers.push_back(*offer);
    } else if (stock.offers.empty()) {
      // Reached by an unreadable row before the first accepted offer. The same row after a good
      // one is merely left out.
      file.Refuse("offers", "must begin with a pack that can be drawn: the lesson about the shop sells it");
    }
  }
  return stock;
}
