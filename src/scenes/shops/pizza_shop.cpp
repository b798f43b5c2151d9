#include "scenes/shops/pizza_shop.h"

#include "artifacts/screen/artifact_details.h"
#include "core/texts/text_sections.h"
#include "engine/widgets/stack.h"
#include "meta/shops/pizza_shop_item.h"
#include "meta/shops/pizza_shop_ui.h"
#include "meta/shops/shop_stock.h"
#include "scenes/artifacts/artifact_parts.h"
#include "scenes/parts/block.h"
#include "scenes/parts/counters.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float CardWidth = 200, ArtifactRowHeight = 120;

// With the line below it that says what is missing.
void AddBuyButton(Node& parent, PizzaShopItem& item, const parts::BoxFields& box, Colour warning) {
  Button& button = parts::Button(parent, {.at = box.at,
                                          .size = box.size,
                                          .icon = RewardIcon({RewardKind::PizzaSlice}),
                                          .colour = Paint::Sun,
                                          .onClick = Bind(item, &PizzaShopItem::PurchaseThis)});
  item.txtPurchasePrice = button.Content().GetInChildren<Label>();
  item.txtMissing = parts::Text(parent, {.at = box.at + Vec2{0, box.size.y + 3},
                                         .size = {box.size.x, 20},
                                         .style = parts::Aligned(parts::Body(14, warning), Align::Centre)});
  item.txtMissing->ValueChanged.Add([&button, &missing = *item.txtMissing] {
    button.SetLook(
        parts::LookOf(parts::ShapeFor(button.node.size.y), missing.Text().empty() ? Paint::Sun : Paint::Plum));
  });
}

void AddCard(Node& shelf, PizzaShopUI& shop, CardId id) {
  Node& node = shelf.AddChild("card offer");
  node.size = {CardWidth, shelf.size.y};
  auto& item = node.Add<PizzaShopItem>();
  item.InitAsCard(id, shop);
  Node& card = parts::CardFace(node, {0, 46}, CardWidth, id).node;
  Button& info = card.Add<Button>();
  info.Clicked.Add(Bind(item, &PizzaShopItem::ShowInfo));
  parts::SoundWith(info, AudioId::SFX_GenericCardClick);
  parts::GrowWith(card, card);
  item.txtOwnedCount = parts::Text(
      node, {.at = {0, 378}, .size = {CardWidth, 28}, .style = parts::Aligned(parts::Body(), Align::Centre)});
  AddBuyButton(node, item, {.at = {20, 412}, .size = {160, 48}}, tint::TooFew);
}

void AddArtifact(Node& paper, PizzaShopUI& shop, ArtifactId id, float top) {
  Node& node = paper.AddChild("artifact offer");
  node.SetBox({0, top, paper.size.x, ArtifactRowHeight});
  auto& item = node.Add<PizzaShopItem>();
  item.InitAsArtifact(id, shop);
  parts::Icon(node, {16, 20}, 84, RewardIcon(item.Ware()));
  item.refArtifactUpgradeThis = AddUpgradeMark(node, {74, 76});
  const std::string name = WxLocalization::ArtifactName + ToName(id);
  parts::Text(node, {.at = {110, 12}, .size = {124, 28}, .text = name, .style = parts::Title(17, tint::Ink)});
  item.txtOwnedCount = parts::Text(
      node, {.at = {236, 13}, .size = {80, 28}, .style = parts::Aligned(parts::Body(15, tint::OnPaper), Align::Right)});
  item.refNotMax = node.AddChild("for sale");
  AddBuyButton(*item.refNotMax, item, {.at = {108, 44}, .size = {126, 48}}, Colour(0xC0392B));
  item.refMax = parts::Slate(node, {.at = {108, 46}, .size = {126, 44}});
  parts::Text(*item.refMax, {.size = item.refMax->size,
                             .text = "Generic/g_max",
                             .style = parts::Aligned(parts::Title(20, tint::Sun), Align::Centre)});
  parts::IconButton(node, {.at = {262, 46},
                           .size = 44,
                           .icon = "scenery/info",
                           .colour = Paint::Sky,
                           .onClick = Bind(item, &PizzaShopItem::ShowInfo)});
}

}  // namespace

StandardUI& BuildPizzaShop(Node& scene) {
  const SO_PizzaShopStaticData& stock = ShopStock::Instance().pizzaShop;
  auto [shop, box] =
      parts::AddDialog<PizzaShopUI>(scene, {.title = "Pizza/title", .size = {1064, 608}, .awning = Paint::Coral});
  parts::BalanceCounter(box, RewardKind::PizzaSlice, {.at = {28, 46}, .width = 122});
  parts::CentredText(box, {.at = {160, 44},
                           .size = {280, 46},
                           .text = "Pizza/source",
                           .style = parts::Paragraph(15, tint::OnPlum, Align::Left, parts::Dense)});

  parts::PrizeView(box, {.at = {26, 102}, .size = {668, 368}});
  Node& shelf = box.AddChild("cards");
  shelf.SetBox({26, 102, 668, 492});
  shelf.Add<Stack>(Axis::Row, StackRules{.gap = stock.shopCardsList.size() < 3 ? 90.f : 24.f, .along = Side::Middle});
  for (const CardId id : stock.shopCardsList) AddCard(shelf, shop, id);

  Node& paper = parts::Paper(box, {.at = {710, 102}, .size = {330, 492}});
  for (float top = 0; const ArtifactId id : stock.shopArtifactsList) {
    if (top > 0) parts::Rule(paper, {12, top + 2}, 306);
    AddArtifact(paper, shop, id, top);
    top += ArtifactRowHeight;
  }
  shop.artifactDetails = AddArtifactDialog(scene);
  return shop;
}
