#include "board/card/card_maker.h"

#include "board/card/card.h"
#include "cards/catalogue/card_factory.h"
#include "data/player.h"

namespace {

void InitRows(CardPassive& passive, const CardStats& stats) {
  passive.InitData(stats.passive);
  passive.InitUpgradePointData(stats.upgradePoint);
}

}  // namespace

void CardMaker::InitCard(Card& card, CardId id) {
  const CardFactory& catalogue = CardFactory::Instance();
  card.InitIdentity(id, catalogue.GetFaction(id), catalogue.GetRole(id));
  card.InitAttack(std::make_unique<GenericCardAttack>());
  card.InitPassive(MakePassive(id));
}

std::unique_ptr<CardPassive> CardMaker::MakePassive(CardId id) {
  const CardStats* stats = CardFactory::Instance().GetBaseStats(id);
  std::unique_ptr<CardPassive> passive = stats ? CardPassiveConstants::EnumToClass(id) : nullptr;
  if (passive) InitRows(*passive, *stats);
  return passive;
}

void CardMaker::InitPlayerPassive(CardId id, CardPassive& passive, bool initData) {
  if (initData) InitRows(passive, *CardFactory::Instance().GetBaseStats(id));
  passive.InitUpgradePointCurrent(Player().GetCardUpgradePoints(id));
}
