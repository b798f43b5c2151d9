#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/card_kinds.h"

// A card's attributes: icons in a pill, with a name when there is only one. Several are named in a tooltip.
class CardAttributeIconsUI : public Component {
 public:
  void ResetAll();
  void InitAttributeIcons(CardId id);  // In place of those before.

  Vec2 middle;  // Of the pill, in its parent.
  std::vector<Ref<Image>> icons;
  Ref<Label> name, names;
};
