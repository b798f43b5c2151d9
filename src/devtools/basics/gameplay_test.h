#pragma once

#include "engine/scene/component.h"

class DeckEditorPanel;
class IncrementingText;

namespace devtools {

// Tries a counting text and the deck editor.
class GameplayTest : public Component {
 public:
  void AddToText(int value);
  void SimplyAdd();

  Ref<IncrementingText> incText1;
  Ref<DeckEditorPanel> deckEditor;
};

}  // namespace devtools
