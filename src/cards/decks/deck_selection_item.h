#pragma once

#include <vector>

#include "cards/views/card_thumbnail.h"
#include "data/player_runtime_data.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

class DeckSelectUI;

// One deck of the dialog that asks for one, with what can be done with it.
class DeckSelectionItem : public Component {
 public:
  explicit DeckSelectionItem(DeckSelectUI& dialog);

  void Init(int id, const Deck& cardList);
  void SetLockState(bool locked);  // An empty deck can only be edited.
  void SetSelectionState(bool value) { btnSelect->SetInteractable(value); }

  void Show(float delayTime);
  void Hide();
  void HideDirect();

  void Select();
  void Edit();

  Ref<Label> txtTitle;
  Colour titleColour, lockedTitleColour;
  Ref<Button> btnSelect;
  std::vector<Ref<CardThumbnail>> imgCardList;
  Ref<Node> refLocked;

 private:
  Ref<DeckSelectUI> ui;
  int deckId = 0;
};
