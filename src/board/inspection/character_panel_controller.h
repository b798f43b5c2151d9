#pragma once

#include "core/ui/ui_panel.h"
#include "records/ids/card_kinds.h"

class Button;
class Card;
class CardInfoPanel;
class MiniBoardPanel;
class MiniDeckPanel;

// The drawer's page of characters. It switches between the board and the reserve, which both tell about their cards in
// the same place.
class CharacterPanelController : public UIPanel {
 public:
  void OpenBoardPanel();
  void OpenDeckPanel();

  void ShowCardDetail(CardId id);
  void ShowCardDetail(Card& card);
  CardId DisplayingCardId() const;

  void Awake() override;

  Ref<MiniBoardPanel> boardPanel;
  Ref<MiniDeckPanel> deckPanel;
  Ref<CardInfoPanel> cardInfoPanel;

  // --- What its lesson points at
  Ref<Node> refTopUI;       // Board and reserve.
  Ref<Node> refBottomUI;    // The card's details.
  Ref<Node> spsPointTopUI;  // Where the arrow's tip goes.
  Ref<Button> refBoardButton, refReserveButton;
};
