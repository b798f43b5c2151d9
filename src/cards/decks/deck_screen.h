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

  Ref<DeckPanelController> deckPanelController;
  Ref<CardInventoryPanelController> cardInventoryController;
  Ref<DeckEditorPanel> deckEditorPanel;
  Ref<DeckSelectUI> deckSelectUI;
  Ref<PanelsController> panelsController;
  int preparationPanelId = 1;

  Event<const std::vector<CardId>&> NewRunStarted;  // With its deck.

  void Awake() override;
  void Start() override;

 private:
  void StartNewRun(int deckId);
  void HandleTransitionData();
};
