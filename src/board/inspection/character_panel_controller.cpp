#include "board/inspection/character_panel_controller.h"

#include "board/card/card.h"
#include "board/inspection/card_info_panel.h"
#include "board/inspection/mini_board_panel.h"
#include "board/inspection/mini_deck_panel.h"
#include "data/player.h"

void CharacterPanelController::Awake() {
  const std::vector<CardId>& owned = Player().cardsList;
  if (!owned.empty()) ShowCardDetail(owned.front());
  OpenBoardPanel();
}

void CharacterPanelController::OpenBoardPanel() {
  boardPanel->node.Show();
  deckPanel->node.Hide();
}

void CharacterPanelController::OpenDeckPanel() {
  boardPanel->DeHighlightAll();
  boardPanel->node.Hide();
  deckPanel->node.Show();
}

void CharacterPanelController::ShowCardDetail(CardId id) { cardInfoPanel->LoadCardInfo(id); }
void CharacterPanelController::ShowCardDetail(Card& card) { cardInfoPanel->LoadCardInfo(card); }
CardId CharacterPanelController::DisplayingCardId() const { return cardInfoPanel->CurrentCardId(); }
