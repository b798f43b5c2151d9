#pragma once

#include "cards/views/card_thumbnail.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"

// One plate of an arena board on the screen: a card's head with its level, or a free place.
class DisplayPlate : public Component {
 public:
  void Init(int newId, Callback<int> onClicked = {}) {
    id = newId;
    clickedCallback = std::move(onClicked);
  }
  void Set(CardId card, int level) {
    const bool isEmpty = card == NoCard;
    refUndefinedBG->SetShown(isEmpty);
    refDefined->SetShown(!isEmpty);
    imgCharThumb->Show(card);
    txtLevel->SetText(isEmpty ? "" : std::to_string(level));
  }
  void ClickThis() { clickedCallback(id); }

  Ref<Node> refUndefinedBG, refDefined;
  Ref<Node> refPlus;  // On the free place, while a card can be put there.
  Ref<CardThumbnail> imgCharThumb;
  Ref<Label> txtLevel;

 private:
  Callback<int> clickedCallback;
  int id = 0;
};
