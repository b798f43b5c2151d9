#pragma once

#include "cards/decks/deck_editor_panel.h"
#include "cards/decks/deck_select_ui.h"
#include "core/ui/panels_controller.h"
#include "records/stored/scene_hand_over.h"

// The hub: every mode is started from here and comes back here.
class DeckScreen : public Component, public Single<DeckScreen> {
 public:
  // Goes on with the run that is saved, or asks for the deck of a new one.
  void OnStartGameClicked();

  void GoToEndless();
  void GoToArena(std::shared_ptr<const ArenaBattleInstance> battle);
  void GoToBossChallenge(const SO_CustomWaveData& wave);  // Also those of the heroes.
  void GoToDraftChallenge(const SO_CustomWaveData& wave);
  void GoToTapChallenge(const SO_CustomWaveData& wave);
  void GoToPreparation(int deckId);  // Opens the deck editor with this deck.

  // Show what a challenge has paid already. Without anything to show, `onDone` runs at once.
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
  void HandleTransitionData();
  void HandleBossChallengeRewards(const ChallengeRewards& won);
  void HandleTapChallengeRewards(const TapChallengeRewards& won);
};
