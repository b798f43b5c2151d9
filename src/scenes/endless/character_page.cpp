#include "scenes/endless/character_page.h"

#include "board/inspection/character_panel_controller.h"
#include "board/inspection/mini_board_panel.h"
#include "board/inspection/mini_deck_panel.h"
#include "board/sides/hand_controller.h"
#include "engine/widgets/grid.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/details/card_info_look.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

// Woven like the blanket on the lawn.
void AddBlanket(Node& paper, const Rect& box) {
  constexpr int Columns = 9, Rows = 7;
  constexpr float Outline = 3;
  Node& blanket = parts::Swatch(paper, box, Colour(0xA9D6DB));
  const Vec2 check{(box.w - 2 * Outline) / Columns, (box.h - 2 * Outline) / Rows};
  const auto addStripe = [&](const Rect& stripe) {
    Node& node = blanket.AddChild("stripe");
    node.SetBox(stripe);
    node.Add<Image>("ui/white").look.tint = tint::White.WithAlpha(0.28f);
  };
  for (float i = 1; i < Columns; i += 2) addStripe({Outline + i * check.x, Outline, check.x, box.h - 2 * Outline});
  for (float i = 1; i < Rows; i += 2) addStripe({Outline, Outline + i * check.y, box.w - 2 * Outline, check.y});
}

// The panels play the sound: an empty place has none.
void MakeChoosable(CardThumbnail& thumbnail, Callback<> choose) {
  Button& button = thumbnail.node.Add<Button>();
  parts::DipWith(button);
  button.Clicked.Add(std::move(choose));
}

MiniBoardPanel& AddMiniBoard(Node& paper, CharacterPanelController& page, CardPlayerController& side) {
  constexpr int Rows = 4;
  constexpr GridRules Places{.columns = 3, .step = {96, 50}, .start = {37, 15}};
  constexpr Colour LeafRing{0x4DF5FF};  // On the sun's colour.
  auto& board = paper.AddChild("board").Add<MiniBoardPanel>(page, side);
  for (int place = 0; place < Rows * Places.columns; ++place) {
    CardThumbnail& thumbnail = parts::Thumbnail(board.node, Places.CornerOf(place), 46);
    thumbnail.emptyFrame = "ui/thumb/free";
    thumbnail.Show(NoCard);
    MiniBoardCard mini{.row = place / Places.columns, .column = place % Places.columns, .thumbnail = thumbnail};
    MakeChoosable(thumbnail, Bind(board, &MiniBoardPanel::ShowCardDetail, mini.row, mini.column));
    mini.highlight = parts::Ring(thumbnail.node);
    mini.highlight->Get<Image>()->look.tint = LeafRing;
    mini.hpSlider = parts::Bar(thumbnail.node, {.at = {5, 32}, .size = {36, 11}});
    board.miniBoardCards.push_back(std::move(mini));
  }
  return board;
}

MiniDeckPanel& AddMiniDeck(Node& paper, CharacterPanelController& page) {
  constexpr float Size = 48, Gap = 8;
  constexpr GridRules Places{.columns = 5, .step = {57.5f, 57}, .start = {16, 15}};
  auto& deck = paper.AddChild("reserve").Add<MiniDeckPanel>(page);
  deck.pageArrows = parts::PageTurner(deck.node, {.middle = {156, 202},
                                                  .onTurn = parts::BackOrOn(Bind(deck, &MiniDeckPanel::PreviousPage),
                                                                            Bind(deck, &MiniDeckPanel::NextPage)),
                                                  .arrowSize = 38,
                                                  .labelWidth = 42,
                                                  .text = "Generic/g_page_short",
                                                  .colour = tint::OnPaper});
  Node& ground = deck.node.AddChild("ground");  // Below the ring of the chosen card, which reaches over its place.
  for (int place = 0; place < deck.Page().perPage; ++place) {
    const Vec2 at = Places.CornerOf(place);
    Node& background = parts::AddBox(ground, {at.x - Gap / 2, at.y - Gap / 2, Size + Gap, Size + Gap}, "ui/round");
    CardThumbnail& thumbnail = parts::Thumbnail(deck.node, at, Size);
    MakeChoosable(thumbnail, Bind(deck, &MiniDeckPanel::ShowCardDetail, place));
    Node& mark = parts::Icon(thumbnail.node, {29, 27}, 23, "icon/ui/decks").node;
    deck.miniDeckCards.push_back({*background.Get<Image>(), thumbnail, mark});
  }
  return deck;
}

void AddTabs(CharacterPanelController& page) {
  parts::TabRow& tabs = parts::Tabs(page.node, {.at = {26, 372},
                                                .size = {140, 37},
                                                .step = 148,
                                                .names = {"Generic/g_board", "Generic/g_reserve"},
                                                .textSize = 16});
  page.refBoardButton = tabs.At(0);
  page.refReserveButton = tabs.At(1);
  page.refBoardButton->Clicked.Add(Bind(page, &CharacterPanelController::OpenBoardPanel));
  page.refReserveButton->Clicked.Add(Bind(page, &CharacterPanelController::OpenDeckPanel));
}

}  // namespace

void BuildCharacterPage(const DrawerSlot& slot) {
  auto& page = slot.Add<CharacterPanelController>();
  AddTabs(page);
  Node& paper = parts::Paper(page.node, {.at = {14, 408}, .size = {313, 226}});
  AddBlanket(paper, {8, 8, 297, 210});
  page.boardPanel = AddMiniBoard(paper, page, *slot.mode.Parts().hand);
  page.deckPanel = AddMiniDeck(paper, page);
  page.refTopUI = paper;
  page.spsPointTopUI = paper.AddChild("top");
  page.spsPointTopUI->position = {paper.size.x / 2, 100};
  page.refBottomUI = parts::Panel(page.node, {.at = {340, 384}, .size = {928, 328}});
  page.cardInfoPanel = AddCardInfoPanel(*page.refBottomUI, CardInfoSize::Small);
}
