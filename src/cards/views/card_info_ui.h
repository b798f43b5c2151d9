#pragma once

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/card_kinds.h"

// A card's name, its rarity and the level that the player has raised it to.
class CardInfoUI : public Component {
 public:
  void InitWithId(CardId cardId);

  Ref<Label> txtCharName;  // None beside a face, which has the name on its ribbon.
  Ref<Label> txtLevel;
  Ref<Label> txtRarity;  // Stands on a tag, which takes the rarity's colour.
};
