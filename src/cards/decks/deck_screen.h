#pragma once

#include "cards/decks/deck_editor_panel.h"
#include "cards/decks/deck_select_ui.h"
#include "cards/rewards/reward.h"
#include "core/ui/panels_controller.h"

// The hub: every mode is started from here and comes back here.
class DeckScreen : public Component, public Single<DeckScreen> {
 public:
  // Goes on with the run that is saved, or asks for the deck of a new one.
  void OnStartGameClicked();

  void GoToEndless();
  void GoToPreparation(int deckId);  // Opens the deck editor with this deck.

  // From a battle: to the page where it was chosen, which lies open when the hub comes into sight, and then to what it
  // has paid.
  static void ComeHome(Callback<DeckScreen&> openPage, Callback<DeckScreen&> showPrizes = {});
  // Show what the battle has paid already.
  void GiftReward(const Reward& reward, Callback<> onDone = {});
  // Without anything to show, `onDone` runs at once.
  void GiftCard(CardId id, int count, Callback<> onDone = {});
  void GiftBookNeutral(int count, Callback<> onDone = {});
  void GiftBookEpic(int count, Callback<> onDone = {});
  void GiftBookLegendary(int count, Callback<> onDone = {});
  void GiftBookZhuangBi(int count, Callback<> onDone = {});

  Ref<DeckPanelController> deckPanelController;
  Ref<CardInventoryPanelController> cardInventoryController;
  Ref<DeckEditorPanel> deckEditorPanel;
  Ref<DeckSelectUI> deckSelectUI;
  Ref<PanelsController> panelsController;
  Ref<Node> header;  // Profile and counters, which lie over every page.
  int preparationPanelId = 1;
  bool disableDeckSelect = false;  // A new run takes the deck that is open in the editor, without asking.

  Event<const std::vector<CardId>&> NewRunStarted;  // With its deck.

  void Awake() override;
  void Start() override;

 private:
  void StartNewRun(int deckId);
  void OpenPageOfBattle();
  void HandleTransitionData();
  void GiftIfAny(const Reward& reward, const Callback<>& onDone);
};
