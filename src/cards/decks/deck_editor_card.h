#pragma once

#include "engine/input/pointer.h"
#include "records/ids/card_kinds.h"

class DeckEditorPanel;

// A place of the deck editor with a card that can be pressed and dragged.
class DeckEditorCard : public PointerTarget {
 public:
  // A card of the inventory that is in use stays where it is.
  enum class Source { Deck, Inventory, InventoryInUse };

  CardId Card() const { return cardId; }  // `NoCard` in an empty place.

  void OnDrag(const PointerEvent& e) override;
  bool TakesDrags() const override { return true; }
  float DragThreshold() const override { return 1; }

  Ref<DeckEditorPanel> editor;

 protected:
  void Press(Source source, const PointerEvent& e);

  CardId cardId = NoCard;
};
