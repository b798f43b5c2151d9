#pragma once

#include <array>

#include "scenes/details/aura_diagram.h"
#include "scenes/details/text_well.h"
#include "scenes/parts/cards.h"

// The card's attributes: icons in a pill, with a name when there is only one.
class AttributeIcons : public Component {
 public:
  void Show(CardId id);

  Vec2 middle;  // Of the pill, in its parent.
  std::vector<Ref<Image>> icons;
  Ref<Label> name;
};
AttributeIcons& AddAttributeIcons(Node& parent, Vec2 middle);

// The panel comes in two sizes. The small one is for the drawer of a battle.
enum class CardInfoSize { Large, Small };

// The labels and pictures of a CardInfoPanel.
struct CardInfoLook {
  CardInfoSize size;
  CardUI& face;
  Label& rarity;
  Label& level;
  AttributeIcons& attributes;

  struct Stat {
    Label& value;
    Label& base;
  };
  struct Stats {
    Stat health, attack, critChance, critDamage, attackTime;
  } stats;

  AuraDiagram& aura;
  Label& buffs;
  Label& noAura;

  Label& skillTitle;
  TextWell& skill;
  Label& moreTitle;
  TextWell& more;
};

CardInfoLook BuildCardInfoLook(Node& panel, CardInfoSize size);
