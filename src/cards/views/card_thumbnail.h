#pragma once

#include "engine/draw/sprite.h"
#include "records/ids/card_kinds.h"

// A small square picture of a card's head. parts::Thumbnail builds one.
class CardThumbnail : public Component {
 public:
  void Show(CardId id);  // `NoCard`: an empty slot.
  void SetGrey(bool isGrey);

  Ref<Image> ground, picture, frame;
  Ref<Node> bow;   // Friends wear it, where there is one.
  Ref<Node> ring;  // Of the chosen card.
  const char* emptyFrame = "ui/thumb/empty";
};
