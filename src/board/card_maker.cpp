#include "board/card_maker.h"

#include "board/card.h"
#include "cards/card_factory.h"

void CardMaker::InitCard(Card& card, CardId id) {
  const CardFactory& catalogue = CardFactory::Instance();
  card.InitIdentity(id, catalogue.GetFaction(id), catalogue.GetRole(id));
  card.InitAttack(std::make_unique<GenericCardAttack>());
  card.InitPassive(makePassive ? makePassive(id) : nullptr);
}
