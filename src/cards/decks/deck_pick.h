#pragma once

#include "engine/base/event.h"
#include "engine/text/label.h"

// A numbered tab: of a deck, or of one of the arena's boards. parts::DeckPicks builds a row of them. A press only
// reports; whoever listens says which one is selected.
class DeckPick : public Component {
 public:
  void Init(int newId) {
    id = newId;
    txtIndex->SetText(std::to_string(id + 1));
  }
  void SetSelectedState(bool value) { SelectedStateChanged.Raise(value); }
  void OnSelected() { Selected.Raise(id); }

  Event<int> Selected;
  Event<bool> SelectedStateChanged;
  Ref<Label> txtIndex;

 private:
  int id = 0;
};
