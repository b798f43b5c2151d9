#include "scenes/board/deck_ring.h"

#include "board/sides/player_deck.h"
#include "core/animated/motion.h"
#include "modes/hud/draw_limit_ui.h"
#include "scenes/board/battlefield.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float RingSize = 108;
constexpr Vec2 CardSize{52, 73};

Image& AddFill(Node& ring, const char* picture) {
  Node& node = ring.AddChild("fill");
  node.size = ring.size;
  Image& fill = node.Add<Image>(picture);
  fill.fill = Fill::Radial;
  return fill;
}

}  // namespace

void BuildDeckRing(const Battlefield& battlefield) {
  DrawLimitUI::Parts view;
  view.some = tint::Enough;
  view.none = tint::TooFew;
  view.hand = battlefield.hand;
  view.limit = battlefield.drawLimit;
  Node& ring = battlefield.drawLimit.node.AddChild("gauge");
  ring.SetBox({-RingSize / 2, -RingSize / 2, RingSize, RingSize});
  ring.order = order::Screen;
  ring.Add<Image>("ui/gauge");
  view.countFillLv1 = AddFill(ring, "ui/gauge/first");
  view.countFillLv2 = AddFill(ring, "ui/gauge/second");

  Node& deck = battlefield.deck.deckRoot->AddChild("ring");
  deck.SetBox({ring.position.x, ring.position.y, RingSize, RingSize});
  deck.order = order::Screen;
  Button& button = deck.Add<Button>(ButtonLook{.pressDepth = 5});
  button.Clicked.Add(Bind(battlefield.deck, &PlayerDeck::Press));
  Node& card = button.Content().AddChild("card");
  card.SetBox({(RingSize - CardSize.x) / 2, (RingSize - CardSize.y) / 2, CardSize.x, CardSize.y});
  BrightenWith(button, card.Add<Image>("ui/card/back"));
  view.card = card.Add<Beckon>(1.1f);

  Node& pill = parts::Slate(ring, {.at = {74, 86}, .size = {60, 24}});
  pill.order = 1;
  pill.takesPointer = false;
  view.pill = pill.Add<Bump>();
  view.count = parts::Text(pill, {.size = pill.size, .style = parts::Aligned(parts::Title(14), Align::Centre)});
  ring.Add<DrawLimitUI>(std::move(view));
}
