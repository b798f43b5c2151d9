#include "scenes/shops/shop_pages.h"

#include "engine/motion/animator.h"
#include "looks/figure.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/shops/daily_free_chest.h"
#include "meta/shops/shop_item_reward.h"
#include "meta/shops/shop_stock.h"
#include "meta/shops/shop_ui.h"
#include "records/ids/card_ids.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shops/offer_rows.h"
#include "scenes/shops/pack_opening.h"
#include "scenes/shops/pizza_shop.h"
#include "scenes/shops/tab_badge.h"

namespace {

void AddKeeper(Node& view, Vec2 feet, float scale) {
  constexpr int Keeper = ToInt(CardId::MsiaSlipperAuntie);
  Node& keeper = view.AddChild("keeper");
  keeper.position = feet;
  keeper.scale = {scale, scale};
  keeper.Add<Animator>(Figure::Clips(Keeper), "char_duva");
  keeper.Add<Figure>(Keeper);
}

// It counts while the page is closed, and says on the tab what waits.
DailyFreeChest& AddFreeChest(Node& scene, ShopUI& shop, const PanelProperties& page) {
  Node& node = scene.AddChild("free pack");
  auto& chest = node.Add<DailyFreeChest>(shop, node.Add<ShopItemRewardCardPack>(ShopStock::Instance().freePack));
  shop.dailyFreeChest = chest;
  chest.FreeChestTick.Add(
      Bind(AddTabBadge(page.switcher->node, [&chest] { return chest.Pending(); }), &TabBadge::Refresh));
  return chest;
}

void BindFreeChest(DailyFreeChest& chest, Label& name, Label& line, Button& button) {
  line.node.Add<FreeChestRefreshUi>(chest, name);
  chest.pressButton = button;
  button.Clicked.Add(Bind(chest, &DailyFreeChest::AttempGetFreePack));
}

struct Counter {
  Label& name;
  Label& line;
  Button& button;
};

// What the keeper has on her own counter.
Counter AddCounter(Node& stall, float y, const char* icon, const char* name, const char* action, Paint colour) {
  Node& card = parts::LeafCard(stall, {.at = {14, y}, .size = {333, 114}});
  parts::Icon(card, {14, 16}, 78, icon);
  return {parts::Text(card, {.at = {102, 10}, .size = {220, 30}, .text = name, .style = parts::Title(21, tint::Ink)}),
          parts::Text(card, {.at = {102, 37}, .size = {220, 22}, .style = parts::Body(16, tint::OnPaper)}),
          parts::Button(card, {.at = {101, 62}, .size = {150, 36}, .text = action, .colour = colour})};
}

}  // namespace

void AddShop(Node& pages, PanelsController& panels, PanelProperties properties) {
  Node& scene = *pages.Parent();
  auto& shop = parts::AddPanel<ShopUI>(pages, panels, properties, BuildPackOpening(scene));
  parts::Wall(shop.node);
  parts::CloseButton(shop.node, {1218, 8}, Bind(shop, &UIPanel::OnCancelled));

  Node& stall = parts::Panel(shop.node, {.at = {16, 84}, .size = {360, 534}});
  AddKeeper(parts::PrizeView(stall, {.at = {14, 40}, .size = {333, 231}}), {164, 216}, 1.05f);
  parts::Awning(stall, Paint::Coral, 44).position = {0, -16};
  const Counter free = AddCounter(stall, 281, "icon/ui/gift", "PackName/DailyFreePack", "Shop/open", Paint::Leaf);
  BindFreeChest(AddFreeChest(scene, shop, properties), free.name, free.line, free.button);
  const Counter pizza = AddCounter(stall, 405, "icon/currencies/pizzaSlices", "Pizza/title", "Pizza/visit", Paint::Sky);
  parts::Say(pizza.line, "Pizza/invitation");
  pizza.button.Clicked.Add(Bind(BuildPizzaShop(scene), &StandardUI::OnOpened));

  Node& list = parts::Panel(shop.node, {.at = {392, 66}, .size = {872, 552}});
  shop.contentScroll = parts::ScrollList(list, {.at = {15, 15}, .size = {846, 522}});
  AddOfferRows(shop, BuildPackOdds(scene), ShopWidth::Wide);
}

void BuildShopPage(const DrawerSlot& slot) {
  auto& shop = slot.Add<ShopUI>(BuildPackOpening(slot.scene));
  Node& stall = parts::Panel(shop.node, {.at = {12, 384}, .size = {316, 252}});
  Node& view = parts::PrizeView(stall, {.at = {13, 33}, .size = {290, 206}});
  AddKeeper(view, {208, 198}, 0.78f);
  parts::Awning(stall, Paint::Coral, 44).position = {0, -12};

  Node& card = parts::LeafCard(view, {.at = {6, 20}, .size = {132, 172}});
  parts::Icon(card, {37, 10}, 58, "icon/ui/gift");
  const auto line = [&card](float y, const TextStyle& style, const parts::Words& text = {}) -> Label& {
    return parts::Text(card,
                       {.at = {6, y}, .size = {120, 24}, .text = text, .style = parts::Aligned(style, Align::Centre)});
  };
  Label& name = line(70, parts::Title(18, tint::Ink), "PackName/DailyFreePack");
  BindFreeChest(AddFreeChest(slot.scene, shop, slot.properties), name, line(93, parts::Body(15, tint::OnPaper)),
                parts::Button(card, {.at = {12, 121}, .size = {108, 36}, .text = "Shop/open"}));

  Node& list = parts::Panel(shop.node, {.at = {340, 384}, .size = {928, 328}});
  shop.contentScroll = parts::ScrollList(list, {.at = {15, 18}, .size = {892, 294}});
  AddOfferRows(shop, BuildPackOdds(slot.scene), ShopWidth::Narrow);
}
