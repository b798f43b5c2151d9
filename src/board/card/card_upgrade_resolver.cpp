#include "board/card/card_upgrade_resolver.h"

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_factory.h"
#include "cards/upgrades/card_upgrade_composer.h"
#include "data/player_data_controller.h"

namespace {

void Apply(const CardUpgradeData& step, Plate& plate) {
  if (step.type == CardUpgradeType::PassiveLevel) {
    plate.Target()->SetPassiveLevel(static_cast<int>(step.value));
  } else {
    plate.AddTargetBuff(static_cast<CardBuffType>(step.type), step.value);
  }
}

}  // namespace

void CardUpgradeResolver::Init(PlateController& playerSide) {
  side = playerSide;
  side->CardReadyEnteredPlate.Add(Bind(*this, &CardUpgradeResolver::OnCardReady));
  PlayerDataController::Instance()->RuntimeCardsDictChanged.Add(Bind(*this, &CardUpgradeResolver::OnCardsDictChanged));
}

void CardUpgradeResolver::OnCardReady(Plate& plate) {
  stepsInForce[plate.Id()] = 0;  // The buffs of an earlier card have left with it.
  TakeUpLevel(plate);
}

void CardUpgradeResolver::OnCardsDictChanged() {
  for (Plate* plate : side->ActivePlates()) {
    if (plate->IsReady()) TakeUpLevel(*plate);
  }
}

void CardUpgradeResolver::TakeUpLevel(Plate& plate) {
  const PlayerDataController& player = *PlayerDataController::Instance();
  Card& card = *plate.Target();
  const int level = player.GetCardLevel(card.Id());
  const CardUpgradePack& pack = CardFactory::Instance().GetBaseStats(card.Id())->upgrade;
  const auto steps = CardUpgradeComposer::StepsAtLevel(pack, level);
  for (size_t& done = stepsInForce[plate.Id()]; done < steps.size(); ++done) Apply(steps[done], plate);
  if (card.Passive()) card.Passive()->InitUpgradePointCurrent(player.GetCardUpgradePoints(card.Id()));
  card.myUpgradeLevel = level;
}
