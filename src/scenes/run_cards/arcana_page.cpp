#include "core/animated/motion.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/run_cards/card_views.h"
#include "scenes/run_cards/run_cards.h"

namespace {

constexpr GridRules ArcanaGallery{.columns = 8, .step = {65, 102}, .start = {357, 399}};
constexpr Vec2 ArcanumSize{60, 78}, SlotSize{112, 122};
constexpr Rect Details{887, 399, 368, 300};

PokerCardsCardSelect& AddArcanum(Node& page, Vec2 at, PokerCardsId id) {
  PokerCardsCardSelect& view = AddPressableView(page, parts::BoxAt(at, ArcanumSize), ToName(id));
  view.refChosen = parts::Ring(view.node);
  parts::GrowWith(view.node, AddArcanumPicture(view.node, ArcanumSize * 0.5f, ArcanumSize.y, view));
  view.beckon = view.node.Add<Beckon>(1.12f);
  return view;
}

PokerCardsCardSelect& AddDetails(Node& paper) {
  auto& view = paper.Add<PokerCardsCardSelect>();
  AddArcanumPicture(paper, {68, 84}, 146, view);
  view.txtFullName = parts::Text(paper, {.at = {132, 12}, .size = {210, 32}, .style = parts::Title(21, tint::Ink)});
  const TextStyle reading = parts::Paragraph(17, tint::Ink, Align::Left, 1.3f);
  view.txtDesc = parts::Text(paper, {.at = {132, 46}, .size = {224, 118}, .style = reading});
  view.refEmpty = parts::Text(paper, {.size = {Details.w, 168},
                                      .text = "RunCards/read_a_card",
                                      .style = parts::Aligned(parts::Body(18, tint::OnPaper), Align::Centre)})
                      .node;
  return view;
}

void AddSlot(Node& paper, Vec2 at, PokerCardsUI& cards) {
  PokerCardsCardSelect& view = AddPressableView(paper, parts::BoxAt(at, SlotSize), "slot");
  Node& well = parts::Slate(view.node, {.size = SlotSize});
  parts::LightWith(view.node, well);
  AddArcanumPicture(well, {SlotSize.x / 2, 36}, 56, view);
  view.refEmpty = parts::Icon(well, {SlotSize.x / 2 - 11, 27}, 22, "icon/ui/plus").node;
  view.refEmpty->alpha = 0.6f;
  const Vec2 line{SlotSize.x - 12, 24};
  view.txtFullName =
      parts::Text(well, {.at = {6, 66}, .size = line, .style = parts::Aligned(parts::Body(15), Align::Centre)});
  cards.cooldownTexts.emplace_back(
      parts::Text(well, {.at = {6, 89}, .size = line, .style = parts::Aligned(parts::Title(16), Align::Centre)}));
  view.refChosen = parts::Ring(view.node);
  view.refChosen->order = 1;  // It reaches over its neighbours.
  cards.skillSelectList.emplace_back(view);
}

}  // namespace

void BuildArcanaPage(Node& page, PokerCardsUI& cards) {
  for (int cell = 0; const PokerCardsId id : PokerCardsConstant::Arcana()) {
    cards.activeDeckViewList.emplace_back(AddArcanum(page, ArcanaGallery.CornerOf(cell++), id));
  }
  Node& paper = parts::Paper(page, {Details.Position(), Details.Size()});
  cards.pokerCardsDetail_active = AddDetails(paper);
  constexpr GridRules Slots{.columns = 3, .step = {117, 0}, .start = {11, 168}};
  for (int slot = 0; slot < SO_PokerCardsStaticData::Instance().skillSelectMaxCount; ++slot) {
    AddSlot(paper, Slots.CornerOf(slot), cards);
  }
}
