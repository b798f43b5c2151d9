#pragma once

#include "cards/views/card_ui.h"
#include "engine/scene/node.h"

// The card that follows the pointer in the deck editor.
class DraggedCard : public Component {
 public:
  void DragThis(CardId id) {
    node.Show();
    cardUI->InitWithId(id);
  }
  void ResetThis() { node.Hide(); }

  Ref<CardUI> cardUI;
};
