#pragma once

#include "cards/decks/deck_editor_card.h"
#include "cards/views/card_thumbnail.h"

// A place of the deck that is being edited.
class DeckCardSlot : public DeckEditorCard {
 public:
  void SetUp(CardId id);
  void NoCard() { SetUp(::NoCard); }  // There is room for one.
  void EmptySlot();                   // The deck ends before this place.

  void ShowCard();
  void HideCard();  // Only a trace stays while it is dragged.
  void Land();      // It has just been added.

  void OnPointerDown(const PointerEvent& e) override { Press(Source::Deck, e); }

  Ref<CardThumbnail> thumbnailImage;
};
