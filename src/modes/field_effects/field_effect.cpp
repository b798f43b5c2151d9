#include "modes/field_effects/field_effect.h"

#include "board/sides/card_player_controller.h"

void FieldEffect::SetTemplate(FieldEffectId id, const FieldEffectTemplate& numbers) {
  effectId = id;
  row = numbers;
  InitData();
}

FieldEffect& FieldEffect::Init(CardPlayerController& favoured, CardPlayerController& other) {
  myPlayer = favoured;
  otherPlayer = other;
  Apply();
  return *this;
}

void FieldEffect::InitData() {
  activationTime = row.activationTime - static_cast<float>(SecondsSavedPerLevel() * level);
}

bool FieldEffect::SetLevel(int value) {
  if (value > row.maxLevel || value == level) return false;
  level = value;
  InitData();
  RecalBonus();
  return true;
}

void FieldEffect::UpdateEffect(float seconds) {
  if (activationTime <= 0) return;
  activationTimer += seconds;
  if (activationTimer < activationTime) return;
  activationTimer -= activationTime;
  TryProc();
}

PlateController& FieldEffect::MyPlates() const { return myPlayer->PlateController(); }
PlateController& FieldEffect::OtherPlates() const { return otherPlayer->PlateController(); }
