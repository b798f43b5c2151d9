#include "cards/catalogue/card_texts.h"
#include "core/shell/game_constant_data.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Rect PaperBox{12, 104, 548, 514};
constexpr GridRules Slots{.columns = 5, .step = {103, 108}};

// A place of the deck.
struct DeckCardSlot {
  CardThumbnail& thumbnail;
  DeckEditorCard& card;

  void SetUp(CardId id, bool isDragged) {
    card.card = id;
    thumbnail.Show(id);
    thumbnail.node.alpha = isDragged ? 0.35f : 1;
    thumbnail.node.interactable = true;
  }
  void NoCard() {
    card.card = CardId::Undefined;
    thumbnail.Show(CardId::Undefined);
    thumbnail.node.alpha = 1;
    thumbnail.node.interactable = false;
  }
};

// The picked deck on its paper.
class DeckView : public Component {
 public:
  struct Parts {
    Ref<Label> title, cardCount, friendCount;
    Ref<Image> star;
    std::vector<DeckCardSlot> slots;
    Ref<Node> help, locked, full, noMoreFriends;
  };
  DeckView(DeckEditorPanel& e, Parts p) : editor(e), deck(*e.deckController), view(std::move(p)) {}

  void Awake() override {
    deck.CurrentDeckListUpdated.Add(Bind(*this, &DeckView::Refresh));
    editor.DraggedCardChanged.Add(Bind(*this, &DeckView::Refresh));
    editor.DropRefused.Add(Bind(*this, &DeckView::ShowWhyNot));
  }
  void OnShown() override { Refresh(); }  // The language may be another one, a run may have begun.

 private:
  void Refresh() {
    const Deck& cards = deck.DeckList();
    const auto say = [](const char* term, int count, int most) {
      return Format(WxLocalization::GetValue(term), count, most);
    };
    deck.SetDeckPickIndex(deck.CurrentPickedDeck());
    view.title->SetText(CardTexts::GetDeckText(deck.CurrentPickedDeck()));
    view.cardCount->SetText(say("Generic/g_cards_in_deck", static_cast<int>(cards.size()), deck.maxCardInDeck));
    view.friendCount->SetText(say("Generic/g_friends_in_deck", deck.FriendsInDeck(), deck.maxFriendsInDeck));
    view.friendCount->style.colour = deck.FriendsCountIsMaxed() ? tint::Sun : tint::White;
    view.star->look.isGrey = !deck.IsFavourite();
    view.star->node.alpha = deck.IsFavourite() ? 1 : 0.5f;
    for (size_t i = 0; i < view.slots.size(); ++i) {
      i < cards.size() ? view.slots[i].SetUp(cards[i], editor.IsDragging(cards[i])) : view.slots[i].NoCard();
    }
    ShowHint(deck.IsDeckLocked() ? *view.locked : *view.help);
    const bool isSameDeck = std::exchange(shownDeck, deck.CurrentPickedDeck()) == deck.CurrentPickedDeck();
    const size_t before = std::exchange(shownCards, cards.size());
    if (isSameDeck && shownCards == before + 1) Land(view.slots[before].thumbnail.node);
  }

  void ShowHint(Node& shown) {
    for (const Ref<Node>& hint : {view.help, view.locked, view.full, view.noMoreFriends})
      hint->SetShown(hint == &shown);
  }

  // What keeps the card out catches the eye, and is said in words until the next card is picked up.
  void ShowWhyNot() {
    constexpr float Growth = 18, Seconds = 0.3f;
    const bool isFull = static_cast<int>(deck.DeckList().size()) >= deck.maxCardInDeck;
    if (!deck.IsDeckLocked()) ShowHint(isFull ? *view.full : *view.noMoreFriends);
    Node& reason = deck.IsDeckLocked() ? *view.locked : *(isFull ? view.cardCount : view.friendCount)->node.Parent();
    World::Get().tweens.Start(
        reason, "tells why not",
        Tween<float>{
            .from = 1 + Growth / reason.size.x, .to = 1, .seconds = Seconds, .step = [&reason](float scale, float) {
              reason.scale = {scale, scale};
            }});
  }

  // The card that has just been added settles in its place.
  void Land(Node& added) {
    constexpr float From = 1.25f, Seconds = 0.18f;
    World::Get().tweens.Start(
        added, "card lands " + std::to_string(shownCards),
        Tween<float>{.from = From, .to = 1, .seconds = Seconds, .step = [&added](float scale, float) {
                       added.scale = {scale, scale};
                     }});
  }

  DeckEditorPanel& editor;
  DeckPanelController& deck;
  Parts view;
  int shownDeck = -1;
  size_t shownCards = 0;
};

void AddDeckPicks(Node& page, DeckPanelController& deck) {
  deck.deckPicks = parts::DeckPicks(
      page, GameConstantData::MaxDecks,
      {.at = {24, 66}, .size = {58, 44}, .step = 62, .onChosen = Bind(deck, &DeckPanelController::PickDeck)});
}

Image& AddStar(Node& paper, DeckPanelController& deck) {
  Node& node = paper.AddChild("favourite");
  node.SetBox({118, 12, 40, 40});
  Button& button = node.Add<Button>();
  button.Clicked.Add(Bind(deck, &DeckPanelController::SetCurrentDeckToFavourite));
  parts::SoundWith(button);
  parts::GrowWith(node, node);
  return parts::Icon(node, {2, 2}, 36, "icon/ui/star");
}

// What can be done here, said by somebody who knows.
Node& AddHint(Node& paper, CardId speaker, const char* text) {
  Node& hint = parts::Scenery(paper, "ui/round", {18, 398, 512, 94});
  hint.Get<Image>()->look.tint = tint::Sand;
  parts::Standing(hint, {.id = speaker, .at = {46, 90}, .scale = 0.4f});
  parts::Text(hint, {.at = {94, 22}, .size = {410, 60}, .text = text, .style = parts::Reading(tint::OnPaper)});
  return hint;
}

std::vector<DeckCardSlot> AddSlots(Node& paper, DeckEditorPanel& editor) {
  Node& area = paper.AddChild("slots");
  area.SetBox({18, 67, 512, 316});
  editor.deckController->deckSlotParent = area;
  std::vector<DeckCardSlot> slots;
  for (int i = 0; i < editor.deckController->maxCardInDeck; ++i) {
    CardThumbnail& thumbnail = parts::ThumbnailWithBow(area, Slots.CornerOf(i), 98);
    parts::GrowWith(thumbnail.node, thumbnail.node);
    slots.push_back({thumbnail, thumbnail.node.Add<DeckEditorCard>(editor, DeckEditorPanel::Source::Deck)});
  }
  return slots;
}

void AddDeckList(DeckEditorPanel& editor) {
  Node& page = editor.node;
  DeckPanelController& deck = *editor.deckController;
  DeckView::Parts view;
  AddDeckPicks(page, deck);
  Node& paper = parts::Paper(page, {PaperBox.Position(), PaperBox.Size()});
  editor.deckArea = paper;

  view.title = parts::Text(paper, {.at = {19, 10}, .size = {100, 44}, .style = parts::Title(22, tint::Ink)});
  view.star = AddStar(paper, deck);
  const auto counter = [&](float x, float width, const char* icon) -> Label& {
    Node& slate = parts::Slate(paper, {.at = {x, 15}, .size = {width, 32}});
    const float textAt = icon ? 38 : 8;
    if (icon) parts::Icon(slate, {10, 3}, 26, icon);
    return parts::Text(
        slate,
        {.at = {textAt, 0}, .size = {width - textAt - 8, 32}, .style = parts::Aligned(parts::Body(16), Align::Centre)});
  };
  view.cardCount = counter(200, 148, nullptr);
  view.friendCount = counter(358, 174, "icon/ui/friend");
  view.slots = AddSlots(paper, editor);
  view.help = AddHint(paper, CardId::FrdStudentGirl, "Generic/g_deck_help");
  view.locked = AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_locked");
  view.full = AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_full");
  view.noMoreFriends = AddHint(paper, CardId::FrdRoadblocker, "Generic/g_deck_no_more_friends");
  page.Add<DeckView>(editor, std::move(view));
}

// The card that follows the pointer.
class DraggedCard : public Component {
 public:
  DraggedCard(DeckEditorPanel& e, CardUI& f) : editor(e), face(f) {}
  void Awake() override { editor.DraggedCardChanged.Add(Bind(*this, &DraggedCard::Show)); }

 private:
  void Show(CardId id) {
    if (id != CardId::Undefined) face->InitWithId(id);
  }

  DeckEditorPanel& editor;
  Ref<CardUI> face;
};

void AddDraggedCard(DeckEditorPanel& editor) {
  constexpr float Width = 104;
  constexpr int AboveAll = 9000;
  Node& dragged = editor.node.AddChild("dragged card");
  dragged.takesPointer = false;
  dragged.Lift(AboveAll);
  dragged.Hide();
  CardUI& face = parts::CardFace(dragged, {-Width / 2, -Width * 0.7f}, Width);
  editor.draggedCard = dragged;
  editor.node.Add<DraggedCard>(editor, face);
}

}  // namespace

void hub::AddDeckEditor(Node& pages, PanelsController& panels, PanelProperties properties) {
  auto& editor = parts::AddPanel<DeckEditorPanel>(pages, panels, std::move(properties));
  editor.deckController = editor.node.Add<DeckPanelController>();
  editor.inventoryController = editor.node.Add<CardInventoryPanelController>();
  AddDeckList(editor);
  BuildInventory(editor);
  AddDraggedCard(editor);
  editor.btnClose = parts::CloseButton(editor.node, {1216, 8}, Bind(editor, &UIPanel::OnCancelled), 48);

  auto& screen = *pages.GetInParents<DeckScreen>();
  screen.deckEditorPanel = editor;
  screen.deckPanelController = editor.deckController;
  screen.cardInventoryController = editor.inventoryController;
}
