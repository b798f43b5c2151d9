#include <algorithm>

#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/run_cards/card_views.h"
#include "scenes/run_cards/run_cards.h"

namespace {

constexpr GridRules SuitsGallery{.columns = 13, .step = {69, 76}, .start = {357, 398}};
constexpr Vec2 SuitCardSize{60, 68};
constexpr float BubbleLeftmost = 346, BubbleRightmost = 1262;

PokerCardsCardSelect& AddSuitCard(Node& page, Vec2 at, PokerCardsId id) {
  PokerCardsCardSelect& view = AddPressableView(page, parts::BoxAt(at, SuitCardSize), ToName(id));
  Node& face = parts::AddBox(view.node, parts::BoxAt({}, SuitCardSize), {});
  view.imgBG = face.Get<Image>();
  view.imgFlower = parts::Icon(face, {20, 27}, 34, {});
  view.txtNumber = parts::Text(face, {.at = {7, 3}, .size = {40, 26}, .style = parts::Title(19)});
  view.refChosen = parts::Ring(view.node);
  parts::GrowWith(view.node, face);
  return view;
}

// The chosen card's name and text, in a bubble as wide as they need.
class CardBubble : public Component {
 public:
  explicit CardBubble(PokerCardsCardSelect& v)
      : view(v), arrow(parts::AddBox(node, {0, 0, 28, 14}, "ui/tooltip/arrow")) {}

  // From above; in the first row from below.
  void PointAt(int index) {
    constexpr float Height = 62, Margin = 22, Overlap = 3;
    const Vec2 card = SuitsGallery.CornerOf(index);
    const float middle = card.x + SuitCardSize.x / 2;
    const float width = Painter::MeasureText(view.txtDesc->Text(), view.txtDesc->style).x + 2 * Margin;
    const bool isBelow = index < SuitsGallery.columns;
    const float reach = arrow.size.y - Overlap + 2;
    node.SetBox({std::clamp(middle - width / 2, BubbleLeftmost, BubbleRightmost - width),
                 isBelow ? card.y + SuitCardSize.y + reach : card.y - reach - Height, width, Height});
    arrow.position = {middle - node.position.x - arrow.size.x / 2, isBelow ? Overlap - arrow.size.y : Height - Overlap};
    arrow.angle = isBelow ? 180 : 0;
    view.txtFullName->node.SetBox({0, 7, width, 24});
    view.txtDesc->node.SetBox({0, 30, width, 24});
  }

 private:
  PokerCardsCardSelect& view;
  Node& arrow;
};

}  // namespace

void BuildSuitsPage(Node& page, PokerCardsUI& cards) {
  for (int cell = 0; const PokerCardsId id : PokerCardsConstant::SuitCards()) {
    cards.passiveDeckViewList.emplace_back(AddSuitCard(page, SuitsGallery.CornerOf(cell++), id));
  }
  Node& node = parts::AddBox(page, {}, "ui/tooltip");
  node.takesPointer = false;
  auto& detail = node.Add<PokerCardsCardSelect>();
  detail.txtFullName = parts::Text(node, {.style = parts::Aligned(parts::Title(17, tint::Ink), Align::Centre)});
  detail.txtDesc = parts::Text(node, {.style = parts::Aligned(parts::Body(16, tint::Ink), Align::Centre)});
  cards.pokerCardsDetail_passive = detail;
  cards.SuitCardShown.Add(Bind(node.Add<CardBubble>(detail), &CardBubble::PointAt));
}
