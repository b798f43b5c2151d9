#include "cards/decks/dragged_card.h"
#include "core/constants/game_constant_data.h"
#include "core/ui/layers.h"
#include "engine/widgets/grid.h"
#include "records/ids/card_ids.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Rect PaperBox{12, 104, 548, 514};
constexpr int SlotsPerPage = 15;
constexpr GridRules Slots{.columns = 5, .step = {103, 108}};

void AddDeckPicks(Node& page, DeckPanelController& deck) {
  deck.deckPicks = parts::DeckPicks(
      page, GameConstantData::MaxDecks,
      {.at = {24, 66}, .size = {58, 44}, .step = 62, .onChosen = Bind(deck, &DeckPanelController::PickDeck)});
}

Image& AddStar(Node& paper, DeckPanelController& deck) {
  Node& node = paper.AddChild("favourite");
  node.SetBox({118, 12, 40, 40});
  parts::Pressable(node, Bind(deck, &DeckPanelController::SetCurrentDeckToFavourite));
  Image& star = parts::Icon(node, {2, 2}, 36, "icon/ui/star");
  parts::GrowWith(node, star.node);
  return star;
}

// What can be done here, said by somebody who knows.
Node& AddHint(Node& paper, CardId speaker, const char* text) {
  Node& hint = parts::AddBox(paper, {18, 398, 512, 94}, "ui/round", tint::Sand);
  parts::Standing(hint, {.id = speaker, .at = {46, 90}, .scale = 0.4f});
  parts::CentredText(hint, {.at = {94, 4}, .size = {414, 90}, .text = text, .style = parts::Reading(tint::OnPaper)});
  return hint;
}

DeckHints& AddHints(Node& paper, const DeckPanelController& deck) {
  auto& hints = paper.Add<DeckHints>();
  hints.notes = {AddHint(paper, CardId::FrdStudentGirl, "Generic/g_deck_help"),
                 AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_locked"),
                 AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_full"),
                 AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_no_more_friends"),
                 AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_has_card")};
  hints.counters[DeckHints::Full] = deck.deckNumberText->node.Parent();
  hints.counters[DeckHints::NoMoreFriends] = deck.txtFriendsInDeck->node.Parent();
  return hints;
}

void AddSlots(Node& paper, DeckEditorPanel& editor) {
  Node& area = paper.AddChild("slots");
  area.SetBox({18, 67, 512, 316});
  editor.deckController->deckSlotParent = area;
  for (int i = 0; i < SlotsPerPage; ++i) {
    CardThumbnail& thumbnail = parts::ThumbnailWithBow(area, Slots.CornerOf(i), 98);
    parts::GrowWith(thumbnail.node, thumbnail.node);
    thumbnail.node.Add<Animator>(ClipSet::Load("card_views"));
    auto& slot = thumbnail.node.Add<DeckCardSlot>();
    slot.editor = editor;
    slot.thumbnailImage = thumbnail;
    editor.deckController->deckCardSlots.emplace_back(slot);
  }
}

Label& AddCounter(Node& paper, float x, float width, const char* icon) {
  Node& slate = parts::Slate(paper, {.at = {x, 15}, .size = {width, 32}});
  const float textAt = icon ? 38 : 8;
  if (icon) parts::Icon(slate, {10, 3}, 26, icon);
  return parts::Text(
      slate,
      {.at = {textAt, 0}, .size = {width - textAt - 8, 32}, .style = parts::Aligned(parts::Body(16), Align::Centre)});
}

void AddDeckList(DeckEditorPanel& editor) {
  DeckPanelController& deck = *editor.deckController;
  AddDeckPicks(editor.node, deck);
  Node& paper = parts::Paper(editor.node, {PaperBox.Position(), PaperBox.Size()});
  editor.deckArea = paper;
  deck.txtTitle = parts::Text(paper, {.at = {19, 10}, .size = {100, 44}, .style = parts::Title(22, tint::Ink)});
  deck.imgFavourite = AddStar(paper, deck);
  deck.deckNumberText = AddCounter(paper, 200, 148, nullptr);
  deck.txtFriendsInDeck = AddCounter(paper, 358, 174, "icon/ui/friend");
  AddSlots(paper, editor);
  deck.hints = AddHints(paper, deck);
  // Only seen where a deck may hold more cards than a page.
  deck.pageArrows = parts::PageTurner(paper, {.middle = {488, 472},
                                              .onTurn = parts::BackOrOn(Bind(deck, &DeckPanelController::PreviousPage),
                                                                        Bind(deck, &DeckPanelController::NextPage)),
                                              .arrowSize = 36,
                                              .labelWidth = 4,
                                              .text = ""});
}

DraggedCard& AddDraggedCard(Node& page) {
  constexpr float Width = 104;
  Node& node = page.AddChild("dragged card");
  node.takesPointer = false;
  node.Lift(layer::DraggedCard);
  node.Hide();
  auto& dragged = node.Add<DraggedCard>();
  dragged.cardUI = parts::CardFace(node, {-Width / 2, -Width * 0.7f}, Width);
  return dragged;
}

}  // namespace

void hub::AddDeckEditor(Node& pages, PanelsController& panels, PanelProperties properties) {
  auto& editor = parts::AddPanel<DeckEditorPanel>(pages, panels, std::move(properties));
  editor.deckController = editor.node.Add<DeckPanelController>();
  editor.inventoryController = editor.node.Add<CardInventoryPanelController>();
  AddDeckList(editor);
  BuildInventory(editor);
  editor.draggedCard = AddDraggedCard(editor.node);
  editor.btnClose = parts::CloseButton(editor.node, {1216, 8}, Bind(editor, &UIPanel::OnCancelled), 48);

  auto& screen = *pages.GetInParents<DeckScreen>();
  screen.deckEditorPanel = editor;
  screen.deckPanelController = editor.deckController;
  screen.cardInventoryController = editor.inventoryController;
}
