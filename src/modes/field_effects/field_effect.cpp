#include "modes/field_effects/field_effect.h"

#include "board/sides/card_player_controller.h"

void FieldEffect::SetTemplate(FieldEffectId id, const FieldEffectTemplate& numbers) {
  effectId = id;
  row = numbers;
}

FieldEffect& FieldEffect::Init(CardPlayerController& favoured, CardPlayerController& other) {
  myPlayer = favoured;
  otherPlayer = other;
  Apply();
  return *this;
}

bool FieldEffect::SetLevel(int value) {
  if (value > row.maxLevel || value == level) return false;
  level = value;
  RecalBonus();
  return true;
}

void FieldEffect::UpdateEffect(float seconds) {
  const float interval = ActivationTime();
  if (interval <= 0) return;
  activationTimer += seconds;
  if (activationTimer < interval) return;
  activationTimer -= interval;
  Proc();
}

PlateController& FieldEffect::MyPlates() const { return myPlayer->PlateController(); }
PlateController& FieldEffect::OtherPlates() const { return otherPlayer->PlateController(); }
