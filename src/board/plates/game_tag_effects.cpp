#include "board/plates/game_tag_effects.h"

#include <memory>

#include "board/effects/gameplay_effects.h"
#include "board/plates/game_queue.h"

namespace {

void ApplyOilTag(GameTagId tag, float seconds, const Plates& targets) {
  GameQueue::Instance()->AddLasting(targets, seconds, [=](Plate& plate) {
    const int tagId = plate.AddPlateTag(tag);
    const int buffId = plate.AddBuff(CardBuffType::AttackSpeed, GameConstantData::OilyAttackSpeedReduction);
    effects::Show(GameplayEffectType::NormalGameDebuff, plate.Position());
    effects::ShowFor(GameplayEffectType::OilyPlate, plate, seconds);
    return [&plate, tagId, buffId] {
      plate.RemoveBuff(CardBuffType::AttackSpeed, buffId);
      plate.RemovePlateTag(tagId);
    };
  });
}

}  // namespace

void GameTagEffects::ApplyOil(float seconds, const Plates& targets) { ApplyOilTag(GameTagId::Oily, seconds, targets); }

void GameTagEffects::ApplyBigOil(float seconds, const Plates& targets) {
  ApplyOilTag(GameTagId::BigOil, seconds, targets);
}

void GameTagEffects::ApplyWhirlpool(const Plates& targets, DamageVariety source, Plate* plateSource,
                                    const Number& sourceDamage, float seconds) {
  // One record for every hit: a plate that weakens its source's damage weakens it again each time.
  const auto damage = std::make_shared<DamageInfo>(
      DamageInfo{sourceDamage * GameConstantData::WhirlpoolDamagePercent, DamageType::Normal});
  GameQueue::Instance()->AddEntry({.targets = targets,
                                   .duration = seconds,
                                   .tick = GameConstantData::WhirlpoolTickTime,
                                   .TickCallback = [=](Plate& plate) { plate.Damage(*damage, source, plateSource); }});
  GameQueue::Instance()->AddLasting(targets, seconds, [=](Plate& plate) {
    effects::ShowFor(GameplayEffectType::WhirlpoolEffect, plate, seconds);
    return [&plate, tagId = plate.AddPlateTag(GameTagId::Whirlpool)] { plate.RemovePlateTag(tagId); };
  });
}
