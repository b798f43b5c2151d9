#include "modes/field_effects/field_effect_controller.h"

#include "board/sides/card_player_controller.h"
#include "modes/field_effects/field_effect_factory.h"

void FieldEffectController::Init(CardPlayerController& favoured, CardPlayerController& other) {
  myPlayer = favoured;
  otherPlayer = other;
}

void FieldEffectController::AddFieldEffects(FieldEffectId id, int level) {
  std::unique_ptr<FieldEffect> effect = FieldEffectFactory::Instance().GetFieldEffect(id, level);
  effect->Init(*myPlayer, *otherPlayer).FirstProc();
  effectsList.push_back(std::move(effect));
}

void FieldEffectController::RemoveAll() {
  for (const auto& effect : std::exchange(effectsList, {})) effect->Remove();
}

std::vector<FieldEffectRuntime> FieldEffectController::EffectsList() const {
  std::vector<FieldEffectRuntime> list;
  for (const auto& effect : effectsList) list.push_back({effect->EffectId(), effect->Level()});
  return list;
}

void FieldEffectController::Update(float seconds) {
  for (const auto& effect : effectsList) effect->UpdateEffect(seconds);
}
