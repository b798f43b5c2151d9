#pragma once

#include "cards/views/card_thumbnail.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

// A card in the list of upgrades, with its level: green when it can be raised. "+3" are skill points to place.
class CardUpgradeItem : public Component {
 public:
  void Init(CardId id);
  void Empty();
  void SetSelection(bool selected);

  Ref<Image> imgBG;
  Ref<Node> refRing;
  Ref<CardThumbnail> imgThumb;
  Ref<Button> btnClicker;
  Ref<Label> txtLevel, txtSkillPointsLeft;
  Ref<Node> refLevel;
};
