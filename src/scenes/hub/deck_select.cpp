#include "cards/catalogue/card_texts.h"
#include "core/animated/canvas_group_mator.h"
#include "core/shell/game_constant_data.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 ItemSize{504, 218};
constexpr int CardPlaces = 15;
constexpr GridRules Items{.columns = 2, .step = {512, 226}, .start = {24, 104}};
constexpr GridRules Cards{.columns = 5, .step = {66, 66}, .start = {14, 11}};
constexpr float ShowDelaySeconds = 0.05f;

// One deck on paper, with what can be done with it.
class DeckSelectionItem : public Component {
 public:
  struct Parts {
    Ref<Label> title;
    std::vector<parts::ThumbnailParts> cards;
    Ref<Node> locked;
  };
  DeckSelectionItem(DeckSelectUI& u, int p, Parts v) : ui(u), place(p), view(std::move(v)) {}

  void Awake() override {
    ui.PageChanged.Add(Bind(*this, &DeckSelectionItem::Refresh));
    ui.Opened.Add(Bind(*this, &DeckSelectionItem::Enter));
  }

  void Select() { ui.SelectDeck(DeckId()); }
  void Edit() { ui.EditDeck(DeckId()); }

 private:
  int DeckId() const { return static_cast<int>(ui.Page().First()) + place; }

  void Refresh() {
    const Deck deck = DeckSelectUI::DeckAt(DeckId());
    view.title->SetText(CardTexts::GetDeckText(DeckId()));
    for (size_t i = 0; i < view.cards.size(); ++i) {
      i < deck.size() ? view.cards[i].Show(deck[i]) : view.cards[i].Clear();
      view.cards[i].bow.Hide();
    }
    view.locked->SetShown(deck.empty());
    view.title->style.colour = deck.empty() ? tint::White : tint::Ink;
  }

  // One after the other.
  void Enter() {
    auto& entrance = *node.Get<CanvasGroupMator>();
    entrance.SetStateDirect(CanvasGroupMator::TransitionType::ExitGeneric);
    entrance.SetState(CanvasGroupMator::TransitionType::EnterGeneric,
                      {.delayTime = ShowDelaySeconds * static_cast<float>(place + 1)});
  }

  DeckSelectUI& ui;
  int place;
  Parts view;
};

void AddItem(Node& box, DeckSelectUI& ui, int place) {
  Node& paper = parts::Paper(box, {.at = Items.CornerOf(place), .size = ItemSize});
  paper.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.offsetEnter = {0, 24}, .offsetExit = {0, 24}});

  DeckSelectionItem::Parts view;
  for (int i = 0; i < CardPlaces; ++i) view.cards.push_back(parts::Thumbnail(paper, Cards.CornerOf(i), 62));
  Button& select = parts::Button(paper, {.at = {352, 152}, .size = {138, 48}, .text = "Generic/g_choose"});
  // Nobody goes to a picnic without a card. The deck can still be filled.
  view.locked = parts::LockCover(paper);
  Button& edit =
      parts::Button(paper, {.at = {352, 94}, .size = {138, 48}, .text = "Generic/g_edit", .colour = Paint::Sky});
  view.title = parts::Text(
      paper, {.at = {352, 12}, .size = {138, 40}, .style = parts::Aligned(parts::Title(22), Align::Centre)});

  auto& item = paper.Add<DeckSelectionItem>(ui, place, std::move(view));
  edit.Clicked.Add(Bind(item, &DeckSelectionItem::Edit));
  select.Clicked.Add(Bind(item, &DeckSelectionItem::Select));
  ui.selectButtons.emplace_back(select);
}

}  // namespace

DeckSelectUI& hub::BuildDeckSelect(Node& scene) {
  auto [ui, box] = parts::AddDialog<DeckSelectUI>(scene, {.title = "Generic/g_choose_deck", .size = {1064, 608}});
  for (int place = 0; place < ui.Page().perPage; ++place) AddItem(box, ui, place);
  const auto pages = parts::PageTurner(box, {.middle = {532, 578}, .onTurn = Bind(ui, &DeckSelectUI::MovePageId)});
  ui.PageChanged.Add([pages, &ui = ui] { pages.Show(ui.Page(), GameConstantData::MaxDecks); });
  return ui;
}
