#pragma once

#include "board/card/card_skill_texts.h"
#include "cards/views/aura_diagram.h"
#include "cards/views/card_attribute_icons_ui.h"
#include "cards/views/card_ui.h"
#include "cards/views/swap_image.h"
#include "core/ui/text_well.h"
#include "core/util/object_pool.h"

class Card;

// The panel comes in two sizes. The small one is for the drawer of a battle.
enum class CardInfoSize { Large, Small };

// The labels and pictures of a CardInfoPanel.
struct CardInfoLook {
  CardInfoSize size;
  Node& cardStatPanel;
  Node& cardSkillPanel;

  CardUI& face;
  SwapImage& swapImage;
  Label& rarity;
  Label& level;
  CardAttributeIconsUI& attributes;

  struct Stat {
    Label& value;
    Label& base;
  };
  struct Stats {
    Stat health, attack, critChance, critDamage, attackTime;
  } stats;

  AuraDiagram& aura;
  Label& buffs;
  Node& auraLegend;
  Node& noAura;

  Label& skillTitle;
  Label& skillPeriod;
  TextWell& skill;
  TextWell& levels;
};

// Everything about one card: as the player owns it, or as it stands on the board.
class CardInfoPanel : public Component {
 public:
  explicit CardInfoPanel(const CardInfoLook& l) : look(l) {}

  void Update(float seconds) override;

  void LoadCardInfo(CardId id);
  // Its numbers follow the battle.
  void LoadCardInfo(Card& card);
  CardId CurrentCardId() const { return cardId; }

  // Both papers are open at first. Where there is room for one only, they take turns.
  void SwitchToCardStatPanel() { SwitchTo(look.cardStatPanel); }
  void SwitchToCardSkillPanel() { SwitchTo(look.cardSkillPanel); }

  CardSkillTexts::Upgrades upgrades = CardSkillTexts::Upgrades::Owned;

 private:
  void SwitchTo(const Node& paper);
  void ShowCard();
  void ShowOwnStats();
  void ShowLiveStats();
  void ShowBaseStats();
  void ShowSkill();
  void ShowAura();

  CardInfoLook look;  // All below this node.
  CardId cardId = NoCard;
  UseRef<Card> card;  // None while a card of the catalogue is shown.
};
