#include "cards/decks/deck_card_slot.h"
#include "cards/decks/deck_editor_panel.h"
#include "cards/decks/deck_panel_controller.h"
#include "cards/decks/deck_screen.h"
#include "cards/decks/deck_select_ui.h"
#include "cards/decks/deck_selection_item.h"
#include "cards/home/home_panel.h"
#include "cards/lists/card_inventory_panel_controller.h"
#include "data/player.h"
#include "engine/widgets/button.h"
#include "records/ids/card_ids.h"
#include "records/ids/panel_ids.h"
#include "tutorials/drag_hint.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_resolver.h"

namespace {

constexpr int Objective_CardInDeckCount = 3;

// In the hub after the first run: the chef arrives, goes into the deck, and the second run begins.
class Tutorial_Core_3 final : public Tutorial_Resolver {
  static HomePanel& Home() { return Page<HomePanel>(hub::HomePanelId); }
  static DeckEditorPanel& Editor() { return Page<DeckEditorPanel>(hub::DecksPanel); }
  static DeckScreen& Hub() { return *DeckScreen::Instance(); }

  Routine Play() override {
    RestoreLostCards();
    Hub().deckPanelController->PickDeck(0);  // The only one that the lesson shows; the run may have had another.
    IgnoreBackKey();
    manager->SetPotrait(speaker::MainChar);
    Home().SetGumTopObjectsActive(false);
    Home().SetEndlessButtonInteractable(false);
    Tabs().HideAllButton();
    co_await Say("home");
    const Reward chef{.kind = RewardKind::Card, .count = 1, .card = CardId::FrdChef};
    co_await Give(chef, "Generic/g_knockknock", true);
    ShadeWithoutText();
    co_await Seconds(0.2);
    co_await Say("chef");
    co_await ShowEditor();
    co_await FillDeck();
    co_await StartSecondRun();
  }

  // The lesson ends only with all three in the deck, and a damaged save may have lost one.
  static void RestoreLostCards() {
    for (const CardId id : {CardId::NeuPizzaBoy, CardId::FrdRichman, CardId::FrdChef}) {
      if (!Player().CardOwned(id)) Player().AddCard(id, 1 - Player().CardOwnCount(id));
    }
  }

  Routine ShowEditor() {
    Tabs().ShowThisButton({hub::DecksPanel});
    Ask("decks_tab");
    co_await Highlight(Tabs().GetThisButton(hub::DecksPanel), Opened(Editor()));
    co_await Seconds(0.2);
    manager->SpeakOf({Editor().node, Hub().deckPanelController->deckSlotParent->WorldBox()});
    co_await Say("editor");
    co_await Present(ChefsSlot(), Say("inventory"), Arrow::Below);
    manager->SpeakOf({Editor().node, ChefsSlot()->WorldBox()});
    co_await Present(Hub().deckPanelController->deckSlotParent, Say("deck"));
    manager->SpeakOf({});
  }

  static Node* ChefsSlot() {
    const CardInventoryPanelController& inventory = *Hub().cardInventoryController;
    const CardInventorySlot* chef = inventory.FindCardSlot(CardId::FrdChef);
    return &(chef ? chef : inventory.GetCardSlot(1))->node;
  }

  Routine FillDeck() {
    Tabs().HideThisButton({hub::DecksPanel});
    Editor().SetCloseButtonInteractable(false);
    Hub().deckPanelController->SetDeckPickCount(1);
    // The header and a card's details lead to other pages, from which no tab would lead back.
    Tabs().PanelsStateChanged.Add(Bind(*this, &Tutorial_Core_3::StayInEditor));
    while (ShowCount() != Objective_CardInDeckCount) {
      HintAtNextCard();
      co_await Raised(Hub().deckPanelController->CurrentDeckListUpdated);
      manager->dragHint->Hide();
    }
    const Reward gems{.kind = RewardKind::Gem, .count = 30};
    co_await Give(gems, "Generic/g_objectivecleared");
    Tabs().PanelsStateChanged.Remove(Bind(*this, &Tutorial_Core_3::StayInEditor));
    manager->HideObjective();
  }

  int ShowCount() {
    const int count = Player().CurrentDeckCardCount();
    manager->ShowObjective("Generic/g_tut_obj_havecardsindeck", count, Objective_CardInDeckCount);
    return count;
  }

  void HintAtNextCard() {
    const int count = Player().CurrentDeckCardCount();
    if (count > Objective_CardInDeckCount) return;
    for (const Ref<CardInventorySlot>& slot : Hub().cardInventoryController->cardInventorySlots) {
      if (slot->Card() == NoCard || slot->IsInDeck()) continue;
      return manager->dragHint->Show(slot->node, Hub().deckPanelController->GetCardSlot(count)->node);
    }
  }

  void StayInEditor() {
    if (Tabs().CurrentPanel() && Tabs().CurrentPanel()->id != hub::DecksPanel) Tabs().OpenPanel(hub::DecksPanel);
  }

  Routine StartSecondRun() {
    Tabs().ShowThisButton({hub::HomePanelId});
    Ask("back_home");
    co_await Highlight(Tabs().GetThisButton(hub::HomePanelId), Raised(Editor().UIClosed));
    manager->TextBoxGoSuperUp();
    co_await Say("start_again");
    Home().SetEndlessButtonInteractable(true);
    manager->ShowerUpThis(&Home().btnEndless->node, false);
    co_await Raised(Home().btnEndless->Clicked);
    manager->ShowerUpThis(nullptr);
    DeckSelectionItem& firstDeck = Home().deckSelectUI->GetSelectionItem(0);
    manager->SpeakOf({firstDeck.node, firstDeck.node.WorldBox()});
    Ask("choose_deck");
    Player().SetTutorialIndex(TutorialProgress::DeckDone);
    Button& select = *firstDeck.btnSelect;
    co_await Highlight(select.node, Raised(select.Clicked), Arrow::Below);
  }
};

}  // namespace

Tutorial_Resolver& lessons::AddDeckLesson(Node& node) { return node.Add<Tutorial_Core_3>(); }
