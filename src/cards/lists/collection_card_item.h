#pragma once

#include "cards/views/card_ui.h"

// A card of the collection: grey while the player does not own it. A click tells about it.
class CollectionCardItem : public Component {
 public:
  void Set(CardId newId);  // `NoCard`: a blank place.
  void OnClickedThis();

  Ref<CardUI> cardUI;

 private:
  CardId id = NoCard;
};
