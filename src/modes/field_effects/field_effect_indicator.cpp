#include "modes/field_effects/field_effect_indicator.h"

#include "modes/field_effects/field_effect_factory.h"

void FieldEffectIndicator::ShowAll(ObjectPoolController& pool, const std::vector<FieldEffectRuntime>& effects,
                                   const Details& ui) {
  pool.ReturnAll();
  for (const auto& [id, level] : effects) {
    auto* indicator = pool.GetDuvaObject<FieldEffectIndicator>([&ui](FieldEffectIndicator& made) { made.Init(ui); });
    indicator->SetThis(id, FieldEffectFactory::Instance().GetIcon(id), level);
  }
}

void FieldEffectIndicator::SetThis(FieldEffectId id, const std::string& icon, int level) {
  effect = {id, level};
  imgIcon->SetPicture(icon);
}

void FieldEffectIndicator::ShowThis() {
  ring->Show();
  ui.show(effect.id, effect.level);
}

void FieldEffectIndicator::HideThis() {
  ring->Hide();
  ui.hide();
}

void FieldEffectIndicator::OnHidden() {
  if (ring && ring->IsShownSelf()) HideThis();
}
