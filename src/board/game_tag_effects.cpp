#include "board/game_tag_effects.h"

#include <map>
#include <memory>

#include "board/game_queue.h"
#include "board/gameplay_effects.h"
#include "core/game_constant_data.h"

namespace {

// What one plate has been given and gives back at the end.
struct Given {
  int tagId;
  int buffId;
};

void ApplyOilTag(GameTagId tag, float seconds, const Plates& targets) {
  const auto given = std::make_shared<std::map<int, Given>>();
  GameQueue::Instance()->AddEntry({
      .targets = targets,
      .duration = seconds,
      .onAdd =
          [=](Plate& plate) {
            (*given)[plate.Id()] = {plate.AddPlateTag(tag), plate.AddBuff(CardBuffType::AttackSpeed,
                                                                          GameConstantData::OilyAttackSpeedReduction)};
            effects::Show(GameplayEffectType::NormalGameDebuff, plate.Position());
            effects::ShowFor(GameplayEffectType::OilyPlate, plate, seconds);
          },
      .onRemove =
          [=](Plate& plate) {
            const Given back = (*given)[plate.Id()];
            plate.RemoveBuff(CardBuffType::AttackSpeed, back.buffId);
            plate.RemovePlateTag(back.tagId);
          },
  });
}

}  // namespace

void GameTagEffects::ApplyOil(float seconds, const Plates& targets) { ApplyOilTag(GameTagId::Oily, seconds, targets); }

void GameTagEffects::ApplyBigOil(float seconds, const Plates& targets) {
  ApplyOilTag(GameTagId::BigOil, seconds, targets);
}

void GameTagEffects::ApplyWhirlpool(const Plates& targets, DamageVariety source, Plate* plateSource,
                                    const Number& sourceDamage, float seconds) {
  const auto tagIds = std::make_shared<std::map<int, int>>();
  // One record for every hit: a plate that weakens its source's damage weakens it again each time.
  const auto damage = std::make_shared<DamageInfo>(
      DamageInfo{sourceDamage * GameConstantData::WhirlpoolDamagePercent, DamageType::Normal});
  GameQueue::Instance()->AddEntry({
      .targets = targets,
      .duration = seconds,
      .onAdd =
          [=](Plate& plate) {
            (*tagIds)[plate.Id()] = plate.AddPlateTag(GameTagId::Whirlpool);
            effects::ShowFor(GameplayEffectType::WhirlpoolEffect, plate, seconds);
          },
      .onRemove = [=](Plate& plate) { plate.RemovePlateTag((*tagIds)[plate.Id()]); },
      .tick = GameConstantData::WhirlpoolTickTime,
      .onTick = [=](Plate& plate) { plate.Damage(*damage, source, plateSource); },
  });
}
