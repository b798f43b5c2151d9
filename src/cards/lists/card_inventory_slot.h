#pragma once

#include "cards/decks/deck_editor_card.h"
#include "cards/views/card_ui.h"

// A cell of the inventory: a card, how many copies are free, and whether the deck has it. It is either dragged or
// clicked, never both.
class CardInventorySlot : public DeckEditorCard {
 public:
  void SetUp(CardId id, int countInDeck, int owned, int maxPerDeck);
  void EmptySlot();

  bool IsInDeck() const { return inDeck; }  // No further copy may be placed.
  void SetSelectable(bool value) { isSelectable = value; }
  void OnSelected() { Selected.Raise(*this); }

  void Awake() override;
  void OnHidden() override { InitializeVisual(); }  // It may have been turning.
  void OnPointerDown(const PointerEvent& e) override;
  void OnClick(const PointerEvent& e) override;
  bool TakesDrags() const override { return !disableDrag; }

  Event<CardInventorySlot&> Selected;

  bool ignoreInDeck = false;  // A card stays free until all its copies are used.
  bool disableDrag = false;   // A click selects it instead.

  Ref<CardUI> cardUI;
  Ref<Node> indeckIndicator;
  Ref<Label> txtCardCount;

 private:
  void SwapTo(CardId id);
  void InitializeVisual();
  void ShowCard();
  void HideCard();

  int freeCopies = 0;
  bool inDeck = false;
  bool unlocked = false;
  bool isSelectable = false;
  bool isTurningAway = false;  // It still shows the card before.
};
