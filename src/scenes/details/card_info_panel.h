#pragma once

#include "board/card/card.h"
#include "scenes/details/card_info_look.h"

// Everything about one card: as the player owns it, or as it stands on the board.
class CardInfoPanel : public Component {
 public:
  explicit CardInfoPanel(const CardInfoLook& l) : look(l) {}

  void LoadCardInfo(CardId id);
  // Its numbers follow the battle.
  void LoadCardInfo(Card& card);
  CardId CurrentCardId() const { return cardId; }

 private:
  void ShowOwnStats();
  void ShowLiveStats();
  void ShowBaseStats();
  void ShowSkill();
  void ShowAura();
  void ForgetPlate();

  CardInfoLook look;  // All below this node.
  CardId cardId = CardId::Undefined;
  UseRef<Card> card;  // None while a card of the catalogue is shown.
  Ref<Plate> plate;
};

// `panel` is the block that it stands on, as large as the size asks for.
CardInfoPanel& AddCardInfoPanel(Node& panel, CardInfoSize size);
