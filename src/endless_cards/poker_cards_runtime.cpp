#include "endless_cards/poker_cards_runtime.h"

#include <stdexcept>

#include "endless_cards/effects/families.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"

void PokerCardsRuntime::Init(PokerCardsUI& owner) { ui = owner; }

PokerCardsRuntime& PokerCardsRuntime::InitData(std::span<const double> ofItsRow) {
  values = ofItsRow;
  return *this;
}

void PokerCardsRuntime::Apply() {
  GameplayPVE* mode = GameplayPVE::Instance();
  if (!mode) return;
  endlessGameplay = dynamic_cast<EndlessGameplay&>(*mode);
  ApplyThis();
}

std::string PokerCardsRuntime::GetDesc(const std::string& descFormat) const {
  return Format(descFormat, Value(0), Value(1), Value(2), Value(3));
}

PlateController& PokerCardsRuntime::OwnSide() const { return endlessGameplay->GetPlayerPlateController(); }
PlateController& PokerCardsRuntime::EnemySide() const { return endlessGameplay->GetEnemyPlateController(); }

std::unique_ptr<PokerCardsRuntime> PokerCardsConstant::EnumToClass(PokerCardsId id) {
  for (const auto make : {MakeSuitCard, MakeTimedArcanum, MakePeriodicArcanum, MakeOneShotArcanum}) {
    if (auto effect = make(id)) return effect;
  }
  throw std::logic_error(Format("The endless card {0} is not implemented", ToInt(id)));
}
