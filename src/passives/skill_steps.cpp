#include "passives/skill_steps.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/effects/floating_texts.h"
#include "board/plates/game_queue.h"
#include "board/sides/card_player_controller.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/skill_source.h"

namespace {

std::vector<GameplayEffects::UIEffectQueue> BuffTexts(const std::vector<CardBuffType>& types) {
  std::vector<GameplayEffects::UIEffectQueue> texts;
  for (const CardBuffType type : types) {
    texts.push_back({GameplayUIEffectType::NormalGameBuffedText, Saying<BuffedText>(type)});
  }
  return texts;
}

std::vector<CardBuffType> TypesOf(const skill::Buffs& buffs) {
  std::vector<CardBuffType> types;
  for (const BuffTypePair& buff : buffs) types.push_back(buff.type);
  return types;
}

skill::Buffs Negated(skill::Buffs buffs) {
  for (BuffTypePair& buff : buffs) buff.value = -buff.value;
  return buffs;
}

}  // namespace

namespace skill {

bool Roll(float chance) { return chance >= static_cast<float>(Random::Game().Int(1, 101)); }
bool RollFrom0(float chance) { return chance >= static_cast<float>(Random::Game().Int(0, 101)); }

float OilFactor(const Plate& plate, std::initializer_list<GameTagId> oils) {
  const auto* oil = std::ranges::find_if(oils, [&](GameTagId tag) { return plate.HasTag(tag); });
  if (oil == oils.end()) return 1;
  return *oil == GameTagId::BigOil ? GameConstantData::BigOilExtraDamage : GameConstantData::OilyExtraDamage;
}

bool IsHurt(const Plate* plate) { return !plate->Target()->IsFullHealth(); }

void Heal(Plate& plate, const Number& amount) {
  HealSilently(plate, amount);
  AudioManager::PlayAudio(AudioId::SFX_Heal);
}

void HealSilently(Plate& plate, const Number& amount) {
  plate.Target()->AddHealth(amount);
  ShowHeal(plate, amount);
}

void ShowHeal(const Plate& plate, const Number& amount) {
  effects::Show(GameplayEffectType::Heal, plate);
  effects::ShowText(GameplayUIEffectType::HealText, plate.Position(), Saying<AdditionText>(amount));
}

Number PayHealth(Card& card, float share) {
  const Number paid = card.Stats().health.CurrentValue() * share;
  card.AddHealth(paid * -1);
  effects::ShowText(GameplayUIEffectType::DamagedText, card.CurrentPlate()->Position(),
                    Saying<DamageText>(paid, DamageType::Normal));
  return paid;
}

Number SpareHealth(const Card& card) {
  constexpr float SelfDamageThreshold = 0.05f;
  const NumberValueMag& health = card.Stats().health;
  return std::max(health.CurrentValue() - health.MaxValue() * SelfDamageThreshold, Number(0));
}

void GiveCharge(Card& card) {
  card.AddPassive(1);
  effects::Show(GameplayEffectType::StackPlate, *card.CurrentPlate());
  effects::ShowText(GameplayUIEffectType::StackedText, card.CurrentPlate()->Position());
}

void GiveImmortality(const Plate& plate, int charges) {
  constexpr auto Type = GameplayEffectType::LonoImmoChargeEffect;
  CardEffectDict& shown = plate.Target()->CardEffect();
  CardEffectIndex* counter = shown.GetEffectIndex(Type);
  if (!counter) {
    ParticleCountPoolObject* effect = effects::ShowCounter(Type, plate);
    if (!effect) return;
    counter = &shown.AddCardEffectIndex(Type, *effect, EffectTag::Immortality);
  }
  counter->AddValue(charges);
}

Card* Summon(const Card& summoner, CardId id, const Plate& plate, const Summons& summons) {
  CardPlayerController& side = summoner.Side();
  return side.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), summons.health}, summoner.Stats().level,
                                side.GetStatsFactor() * summons.strength, summons.passiveLevel);
}

void TurnInto(CardId form, const Card& card, int passiveLevel) {
  const int charges = card.Passive()->PassivesLeft();
  Card* turned =
      Summon(card, form, *card.CurrentPlate(), {.health = card.HealthPercent(), .passiveLevel = passiveLevel});
  if (turned) turned->AddPassive(charges);
}

void ShowBuffs(const Plate& plate, const std::vector<CardBuffType>& types, bool hasCharge) {
  std::vector<GameplayEffects::UIEffectQueue> texts = BuffTexts(types);
  if (hasCharge) {
    texts.push_back({GameplayUIEffectType::StackedText, {}});
    effects::Show(GameplayEffectType::StackPlate, plate);
  }
  effects::ShowTexts(texts, plate.Position());
  effects::Show(GameplayEffectType::NormalGameBuff, plate);
}

void ShowBuffsAndHeal(const Plate& plate, const std::vector<CardBuffType>& types, const Number& amount) {
  std::vector<GameplayEffects::UIEffectQueue> texts = BuffTexts(types);
  texts.push_back({GameplayUIEffectType::HealText, Saying<AdditionText>(amount)});
  effects::ShowTexts(texts, plate.Position());
  effects::Show(GameplayEffectType::NormalGameBuff, plate);
}

void ShowDebuff(const Plate& plate, CardBuffType type) { ShowDebuffs(plate, {type}); }

void ShowDebuffs(const Plate& plate, const std::vector<CardBuffType>& types) {
  std::vector<GameplayEffects::UIEffectQueue> texts;
  for (const CardBuffType type : types) {
    texts.push_back({GameplayUIEffectType::NormalGameDebuffedText, Saying<DebuffedText>(type)});
  }
  effects::ShowTexts(texts, plate.Position());
  effects::Show(GameplayEffectType::NormalGameDebuff, plate);
}

void ShowMultiplier(const Plate& plate, float factor, GameplayUIEffectType type) {
  if (factor == 1) return;
  effects::ShowText(type, plate.Position(), [&](TextIndicators& text) {
    dynamic_cast<MultiplierText&>(text).SetRootScale(factor >= 2 ? 1.2f : 1).Set(static_cast<double>(factor));
  });
}

void After(float seconds, const Plates& targets, PlateAction act) {
  GameQueue::Instance()->AddEntry({.targets = targets, .duration = seconds, .RemoveCallback = std::move(act)});
}

void SweepFromFront(const PlateController& side, float delay, float interval, const PlateAction& act) {
  for (int column = side.HorizontalCount() - 1; column >= 0; --column) {
    delay += interval;
    After(delay, side.GetPlatesOnCol(column), act);
  }
}

void SweepFromBack(const PlateController& side, float delay, float interval, const PlateAction& act) {
  for (int column = 0; column < side.HorizontalCount(); ++column) {
    After(delay, side.GetPlatesOnCol(column), act);
    delay += interval;
  }
}

void BuffCards(const Plates& targets, float seconds, const Buffs& gains) {
  BuffCards(targets, seconds, gains, [&](const Plate& plate) { ShowBuffs(plate, TypesOf(gains)); });
}

void BuffPlates(const Plates& targets, float seconds, const Buffs& gains) {
  BuffPlates(targets, seconds, gains, [&](const Plate& plate) { ShowBuffs(plate, TypesOf(gains)); });
}

void DebuffCards(const Plates& targets, float seconds, const Buffs& losses) {
  BuffCards(targets, seconds, Negated(losses), [&](const Plate& plate) { ShowDebuffs(plate, TypesOf(losses)); });
}

void DebuffPlates(const Plates& targets, float seconds, const Buffs& losses) {
  BuffPlates(targets, seconds, Negated(losses), [&](const Plate& plate) { ShowDebuffs(plate, TypesOf(losses)); });
}

void BuffCards(const Plates& targets, float seconds, const Buffs& buffs, const PlateAction& show) {
  GameQueue::Instance()->AddLasting(targets, seconds, [=](Plate& plate) {
    std::vector<int> ids;
    for (const BuffTypePair& buff : buffs)
      ids.push_back(plate.AddTargetBuff(buff.type, buff.value, BonusType::Skorvin));
    if (show) show(plate);
    return [=, &plate, leaveCount = plate.LeaveCount()] {
      // They ended with their card. The same ids may now be those of the next one.
      if (leaveCount != plate.LeaveCount()) return;
      for (size_t i = 0; i < ids.size(); ++i) plate.RemoveTargetBuff(buffs[i].type, ids[i]);
    };
  });
}

void BuffPlates(const Plates& targets, float seconds, const Buffs& buffs, const PlateAction& show) {
  GameQueue::Instance()->AddLasting(targets, seconds, [=](Plate& plate) {
    std::vector<int> ids;
    for (const BuffTypePair& buff : buffs) ids.push_back(plate.AddBuff(buff.type, buff.value));
    if (show) show(plate);
    return [=, &plate] {
      for (size_t i = 0; i < ids.size(); ++i) plate.RemoveBuff(buffs[i].type, ids[i]);
    };
  });
}

void DamageOverTime(const SkillSource& source, const Plates& targets, const Ticks& ticks, GameplayEffectType effect,
                    std::optional<GameplayEffectType> hitEffect) {
  const DamageInfo hit{std::max(source.Attack() * ticks.share, Number(1))};
  GameQueue::Instance()->AddEntry({
      .targets = targets,
      .duration = ticks.seconds,
      .AddCallback = [=](Plate& plate) { effects::ShowFor(effect, plate, ticks.seconds); },
      .tick = ticks.tick,
      .TickCallback =
          [=](Plate& plate) {
            if (!plate.IsReady()) return;
            source.Hit(plate, hit);
            if (hitEffect) effects::Show(*hitEffect, plate);
          },
  });
}

}  // namespace skill
