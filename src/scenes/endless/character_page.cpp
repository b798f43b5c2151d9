#include "scenes/endless/character_page.h"

#include "data/player_data_controller.h"
#include "scenes/endless/mini_board.h"
#include "scenes/endless/mini_deck.h"
#include "scenes/parts/parts.h"

namespace {

// Switches between the board and the reserve. Both tell about their cards in the same place.
class CharacterPanelController : public Component {
 public:
  enum Tab { Board, Reserve };

  CharacterPanelController(CardInfoPanel& i, MiniBoardPanel& b, MiniDeckPanel& d)
      : cardInfoPanel(i), boardPanel(b), deckPanel(d) {}

  void Awake() override {
    const std::vector<CardId>& owned = PlayerDataController::Instance()->cardsList;
    if (!owned.empty()) cardInfoPanel->LoadCardInfo(owned.front());
    Open(Board);
  }

  void Open(int tab) {
    if (tab == Reserve) boardPanel->ForgetChoice();
    boardPanel->node.SetShown(tab == Board);
    deckPanel->node.SetShown(tab == Reserve);
  }

 private:
  Ref<CardInfoPanel> cardInfoPanel;
  Ref<MiniBoardPanel> boardPanel;
  Ref<MiniDeckPanel> deckPanel;
};

// Woven like the blanket on the lawn.
void AddBlanket(Node& page, const Rect& box) {
  constexpr int Columns = 9, Rows = 7;
  constexpr float Outline = 3;
  Node& blanket = parts::Swatch(page, box, Colour(0xA9D6DB));
  const Vec2 check{(box.w - 2 * Outline) / Columns, (box.h - 2 * Outline) / Rows};
  const auto addStripe = [&](const Rect& stripe) {
    Node& node = blanket.AddChild("stripe");
    node.SetBox(stripe);
    node.Add<Image>("ui/white").look.tint = tint::White.WithAlpha(0.28f);
  };
  for (float i = 1; i < Columns; i += 2) addStripe({Outline + i * check.x, Outline, check.x, box.h - 2 * Outline});
  for (float i = 1; i < Rows; i += 2) addStripe({Outline, Outline + i * check.y, box.w - 2 * Outline, check.y});
}

}  // namespace

void BuildCharacterPage(Node& page) {
  parts::TabRow& tabs = parts::Tabs(page, {.at = {26, 372},
                                           .size = {140, 37},
                                           .step = 148,
                                           .names = {"Generic/g_board", "Generic/g_reserve"},
                                           .textSize = 16});
  parts::Paper(page, {.at = {14, 408}, .size = {313, 226}});
  CardInfoPanel& details =
      AddCardInfoPanel(parts::Panel(page, {.at = {340, 384}, .size = {928, 328}}), CardInfoSize::Small);
  AddBlanket(page, {22, 416, 297, 210});
  auto& board = page.AddChild("board").Add<MiniBoardPanel>(details);
  auto& deck = page.AddChild("reserve").Add<MiniDeckPanel>(details);
  auto& controller = page.AddChild("characters").Add<CharacterPanelController>(details, board, deck);
  tabs.Chosen.Add(Bind(controller, &CharacterPanelController::Open));
}
