#include "scenes/shops/offer_rows.h"

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/widgets/grid.h"
#include "looks/figure.h"
#include "meta/packs/set_card_drop_rates.h"
#include "meta/shops/shop_item.h"
#include "meta/shops/shop_item_reward.h"
#include "meta/shops/shop_stock.h"
#include "meta/shops/shop_ui.h"
#include "modes/endless/block_by_endless.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

struct RowLayout {
  GridRules grid;
  Vec2 size;
  float textX, textWidth, nameSize, noteSize;
  Rect buy;
};
constexpr RowLayout WideRow{{.columns = 1, .step = {0, 101}}, {822, 93}, 108, 390, 22, 17, {651, 16, 156, 48}};
constexpr RowLayout NarrowRow{{.columns = 2, .step = {437, 99}}, {429, 92}, 86, 206, 17, 15, {295, 16, 124, 48}};

// An offer's row, before it is bound.
struct OfferRow {
  Node& node;
  Label &name, &note;
  const RowLayout& layout;
};

Node& AddPackPicture(Node& row, CardId cover) {
  const int faction = ToInt(CardFactory::Instance().GetFaction(cover));
  Node& pack = parts::Swatch(row, {16, 8, 62, 76}, tint::Ink);
  parts::AddBox(pack, {3, 3, 56, 70}, "ui/card/ground/" + std::to_string(faction));
  Node& figure = pack.AddChild("figure");
  figure.position = {31, 71};
  figure.scale = {0.25f, 0.25f};
  figure.Add<Figure>(ToInt(cover)).hasShadow = false;
  Node& roof = pack.AddChild("roof");
  roof.SetBox({13, 1, 36, 0});
  parts::Awning(roof, Paint::Coral, 12);
  return pack;
}

std::string Contents(const CardPack& pack) {
  const std::string guarantee = pack.guaranteedRarity.empty() ? "" : "_" + ToName(pack.guaranteedRarity[0]);
  return Format(WxLocalization::GetValue("Shop/cards" + guarantee), pack.cardsCount);
}

void AddPack(const OfferRow& row, const ShopOffer& offer, SetCardDropRates& odds) {
  const CardPack& pack = *offer.pack;
  row.node.Add<ShopItemRewardCardPack>(pack);
  row.name.SetText(pack.Name());
  row.note.SetText(Contents(pack));
  const Callback<> showOdds = [odds = Ref(odds), &pack] { odds->Show(pack); };
  Node& picture = AddPackPicture(row.node, offer.cover);
  parts::Pressable(picture, showOdds);
  parts::GrowWith(picture, picture);
  if (&row.layout == &WideRow) {
    parts::Button(
        row.node,
        {.at = {511, 23}, .size = {116, 36}, .text = "Shop/odds", .colour = Paint::Plum, .onClick = showOdds});
  } else {
    parts::IconButton(row.node,
                      {.at = {4, 58}, .size = 28, .icon = "scenery/info", .colour = Paint::Sky, .onClick = showOdds});
  }
}

void AddGems(const OfferRow& row, const ShopOffer& offer) {
  row.node.Add<ShopItemRewardGem>(offer.gemCount, row.name);
  parts::Icon(parts::Swatch(row.node, {11, 9, 70, 72}, Colour(0x94DCFA)), {8, 9}, 54, RewardIcon({RewardKind::Gem}));
}

void AddBuyButton(const OfferRow& row, ShopItem& item, const std::string& icon, Paint colour) {
  item.btnBuy = parts::Button(row.node, {.at = row.layout.buy.Position(),
                                         .size = row.layout.buy.Size(),
                                         .icon = icon,
                                         .colour = colour,
                                         .onClick = Bind(item, &ShopItem::DoPurchase)});
  item.txtCost = item.btnBuy->Content().GetInChildren<Label>();
}

void SellForClips(const OfferRow& row, ShopUI& shop) {
  auto& item = row.node.Add<ShopItemWatchAds>();
  item.txtWatchesLeft = row.note;
  AddBuyButton(row, item, "icon/ui/clip", Paint::Leaf);
  shop.AddItem(item);
  shop.LimitPerDay(item);
}

template <class Item>
void SellFor(RewardKind currency, int price, const OfferRow& row, ShopUI& shop) {
  auto& item = row.node.Add<Item>(price);
  AddBuyButton(row, item, RewardIcon({currency}), Paint::Sun);
  const Rect& buy = row.layout.buy;
  item.txtMissing = parts::Text(row.node, {.at = {buy.x, buy.y + buy.h + 2},
                                           .size = {buy.w, 20},
                                           .style = parts::Aligned(parts::Body(14, Colour(0xC0392B)), Align::Centre)});
  shop.AddItem(item);
}

// A world's cards are sold from the day on which the player reaches it.
void LockUntilItsWorld(const OfferRow& row, const CardPack& pack) {
  int index = std::numeric_limits<int>::max();
  for (const CardFaction faction : pack.includeFactions)
    index = std::min(index, GameConstantData::GetWorldUnlockIndex(faction));
  if (index == 0 || pack.includeFactions.empty()) return;
  Node& cover = parts::LockCover(row.node, 0);
  cover.Get<Image>()->look.tint = tint::Ink.WithAlpha(0.4f);
  const Rect& buy = row.layout.buy;
  Node& sign = parts::Slate(cover, {.at = {buy.x - 4, 8}, .size = {buy.w + 8, 78}});
  Label& reason = parts::IconText(
      sign, {.size = sign.size, .icon = "icon/ui/lock", .style = parts::Aligned(parts::Body(14), Align::Centre)});
  row.node.Add<BlockByEndless>(index, cover, reason);
}

}  // namespace

void AddOfferRows(ShopUI& shop, SetCardDropRates& odds, ShopWidth width) {
  const RowLayout& layout = width == ShopWidth::Wide ? WideRow : NarrowRow;
  int cell = 0;
  for (const ShopOffer& offer : ShopStock::Instance().offers) {
    Node& node = parts::Paper(shop.contentScroll->Content(), {.at = layout.grid.CornerOf(cell++), .size = layout.size});
    const auto line = [&](float y, const TextStyle& style) -> Label& {
      return parts::Text(node, {.at = {layout.textX, y}, .size = {layout.textWidth, 30}, .style = style});
    };
    const OfferRow row{node, line(14, parts::Title(layout.nameSize, tint::Ink)),
                       line(43, parts::Body(layout.noteSize, tint::OnPaper)), layout};
    if (offer.pack) {
      AddPack(row, offer, odds);
    } else {
      AddGems(row, offer);
    }
    switch (offer.shopType) {
      case ShopItemType::Gem:
        SellFor<ShopItemGem>(RewardKind::Gem, offer.price, row, shop);
        break;
      case ShopItemType::Idea:
        SellFor<ShopItemIdea>(RewardKind::Idea, offer.price, row, shop);
        break;
      case ShopItemType::Ads:
        SellForClips(row, shop);
        break;
    }
    if (offer.pack) LockUntilItsWorld(row, *offer.pack);
  }
}
