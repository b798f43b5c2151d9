#include "cards/decks/deck_selection_item.h"
#include "core/animated/canvas_group_mator.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 ItemSize{504, 218};
constexpr int CardPlaces = 15;
constexpr GridRules Items{.columns = 2, .step = {512, 226}, .start = {24, 104}};
constexpr GridRules DeckCards{.columns = 5, .step = {66, 66}, .start = {14, 11}};

void AddItem(Node& box, DeckSelectUI& ui, int place) {
  Node& paper = parts::Paper(box, {.at = Items.CornerOf(place), .size = ItemSize});
  paper.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.offsetEnter = {0, 24}, .offsetExit = {0, 24}});
  auto& item = paper.Add<DeckSelectionItem>(ui);
  for (int i = 0; i < CardPlaces; ++i)
    item.imgCardList.emplace_back(parts::Thumbnail(paper, DeckCards.CornerOf(i), 62));
  item.btnSelect = parts::Button(paper, {.at = {352, 152},
                                         .size = {138, 48},
                                         .text = "Generic/g_choose",
                                         .onClick = Bind(item, &DeckSelectionItem::Select)});
  // Nobody goes to a picnic without a card. The deck can still be filled.
  item.refLocked = parts::Text(paper, {.at = {352, 152},
                                       .size = {138, 48},
                                       .text = "Generic/g_deck_empty",
                                       .style = parts::Aligned(parts::Body(17, tint::OnPaper), Align::Centre)})
                       .node;
  parts::Button(paper, {.at = {352, 94},
                        .size = {138, 48},
                        .text = "Generic/g_edit",
                        .colour = Paint::Sky,
                        .onClick = Bind(item, &DeckSelectionItem::Edit)});
  item.txtTitle = parts::Text(
      paper, {.at = {352, 12}, .size = {138, 40}, .style = parts::Aligned(parts::Title(22), Align::Centre)});
  item.titleColour = tint::Ink;
  item.lockedTitleColour = tint::OnPaper;
  ui.deckSelections.emplace_back(item);
}

}  // namespace

DeckSelectUI& hub::BuildDeckSelect(Node& scene) {
  auto [ui, box] = parts::AddDialog<DeckSelectUI>(scene, {.title = "Generic/g_choose_deck", .size = {1064, 608}});
  for (int place = 0; place < ui.Page().perPage; ++place) AddItem(box, ui, place);
  ui.pageArrows = parts::PageTurner(box, {.middle = {532, 578}, .onTurn = Bind(ui, &DeckSelectUI::MovePageId)});
  return ui;
}
