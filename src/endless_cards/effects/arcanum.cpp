#include "endless_cards/effects/arcanum.h"

void Arcanum::After(float seconds, std::function<void()> act) const {
  // The queue times nothing without a plate. Who stands on this one plays no part.
  skill::After(seconds, {&OwnSide().GetPlate(0)}, [act = std::move(act)](Plate&) { act(); });
}

void Arcanum::ShowFor(GameplayEffectType type, Vec2 place, float seconds, std::optional<bool> isMirrored) const {
  auto& effect = dynamic_cast<ParticlePoolObject&>(*GameplayEffects::Instance()->DoEffect(type, place));
  effect.SetLifetime(seconds);
  if (isMirrored) effect.SetMirrored(*isMirrored);
}

Card* Arcanum::Greatest(const PlateController& side, const Number& (*stat)(const CardGameStats&)) {
  Card* greatest = nullptr;
  for (const Plate* plate : ReadyPlates(side)) {
    if (!greatest || stat(plate->Target()->Stats()) > stat(greatest->Stats())) greatest = plate->Target();
  }
  return greatest;
}

void Arcanum::Hit(Plate& plate, DamageInfo hit, DamageVariety variety) { plate.Damage(hit, variety, nullptr); }
