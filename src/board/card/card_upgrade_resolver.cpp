#include "board/card/card_upgrade_resolver.h"

#include "board/card/card.h"
#include "board/card/card_maker.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_factory.h"
#include "data/player.h"

CardUpgradeResolver::PlateUpgradeCardData::PlateUpgradeCardData(Plate& p, const CardUpgradeData& step)
    : plate(p), type(step.type), value(step.value) {}

void CardUpgradeResolver::PlateUpgradeCardData::SetValue(bool toActive) {
  if (toActive == active || plate->IsEmpty()) return;
  active = toActive;
  if (type == CardUpgradeType::PassiveLevel) {
    Card& card = *plate->Target();
    return active ? card.SetPassiveLevel(static_cast<int>(value)) : card.ResetPassiveLevel();
  }
  const auto stat = static_cast<CardBuffType>(type);
  if (!active) return plate->RemoveTargetBuff(stat, buffId);
  buffId = plate->AddTargetBuff(stat, value, BonusType::CardUpgrade);
}

CardUpgradeResolver::Steps CardUpgradeResolver::StepsOf(Plate& plate) {
  Steps steps;
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(plate.CardId())->upgrade.data) {
    steps.emplace_back(plate, step);
  }
  return steps;
}

void CardUpgradeResolver::SetLevel(Steps& steps, int level) {
  int from = 2;
  for (PlateUpgradeCardData& step : steps) step.SetValue(level >= from++);
}

void CardUpgradeResolver::Init(PlateController& playerSide) {
  side = playerSide;
  plateBuffDict.clear();
  side->CardReadyEnteredPlate.Add(Bind(*this, &CardUpgradeResolver::OnCardReady));
  side->CardRemoved.Add(Bind(*this, &CardUpgradeResolver::OnCardLeaved));
  Player().RuntimeCardsDictChanged.Add(Bind(*this, &CardUpgradeResolver::OnCardsDictChanged));
}

void CardUpgradeResolver::Remove() {
  if (side) side->CardRemoved.Remove(Bind(*this, &CardUpgradeResolver::OnCardLeaved));
  CardReadyEntered();
}

void CardUpgradeResolver::CardReadyEntered() {
  if (side) side->CardReadyEnteredPlate.Remove(Bind(*this, &CardUpgradeResolver::OnCardReady));
  if (auto* player = PlayerDataController::Instance()) {
    player->RuntimeCardsDictChanged.Remove(Bind(*this, &CardUpgradeResolver::OnCardsDictChanged));
  }
}

void CardUpgradeResolver::OnCardReady(Plate& plate) {
  plateBuffDict[plate.Id()] = StepsOf(plate);  // The buffs of an earlier card have left with it.
  TakeUpLevel(plate);
}

void CardUpgradeResolver::OnCardLeaved(Plate& plate) { plateBuffDict.erase(plate.Id()); }

void CardUpgradeResolver::OnCardsDictChanged() {
  for (Plate* plate : side->ActivePlates()) {
    if (plate->IsReady()) TakeUpLevel(*plate);
  }
}

void CardUpgradeResolver::TakeUpLevel(Plate& plate) {
  Card& card = *plate.Target();
  card.myUpgradeLevel = Player().GetCardLevel(card.Id());
  SetLevel(plateBuffDict[plate.Id()], card.myUpgradeLevel);
  if (card.Passive()) CardMaker::InitPlayerPassive(card.Id(), *card.Passive(), false);
}
