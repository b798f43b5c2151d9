#include "scenes/battle/character_page.h"

#include "data/player_data_controller.h"
#include "scenes/battle/mini_board.h"
#include "scenes/battle/mini_deck.h"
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
  Node& blanket = parts::Swatch(page, {22, 416, 297, 210}, Colour(0xB9DFE2));
  auto& board = blanket.Parent()->AddChild("board").Add<MiniBoardPanel>(details);
  auto& deck = page.AddChild("reserve").Add<MiniDeckPanel>(details);
  auto& controller = page.AddChild("characters").Add<CharacterPanelController>(details, board, deck);
  tabs.Chosen.Add(Bind(controller, &CharacterPanelController::Open));
}
