#pragma once

#include <vector>

#include "cards/views/card_thumbnail.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

class DeckSelectUI;

// One deck of the dialog that asks for one, with what can be done with it.
class DeckSelectionItem : public Component {
 public:
  DeckSelectionItem(DeckSelectUI& dialog, int placeOnPage);

  void Select();
  void Edit();

  void Awake() override;

  Ref<Label> txtTitle;
  Colour titleColour, lockedTitleColour;
  Ref<Button> btnSelect;
  std::vector<Ref<CardThumbnail>> imgCardList;
  Ref<Node> refLocked;

 private:
  int DeckId() const;
  void Refresh();
  void Enter();

  Ref<DeckSelectUI> ui;
  int place;
};
