/*
 * Hits the foremost row of enemies once and then hands the same row to the GameQueue, which burns
 * it tick by tick and ends with the burst. The first hit, the ticks and the burst share one map
 * from plate id to the damage done on oil: the first two fill it, the last reads it. The callbacks
 * work with copies taken at the cast, so a later change of level or upgrades does not touch a fire
 * that is already burning.
 */
#include <map>

#include "board/plates/game_queue.h"
#include "passives/hawaii/fire.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr auto BigOilFirst = {GameTagId::BigOil, GameTagId::Oily};

// Hugs a row of enemies and leaves it burning, hotter on oil. From level 1 on, whoever burnt on oil bursts at the end:
// all that the oil did, once more.
class CardPass_040001_Flamemon final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "burn % of attack per tick", "oil bonus %", "seconds per tick", "seconds"},
            .points = {"damage_factor", "damage_per_tick", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    const SkillSource source(*card);
    const bool bursts = PassiveLevel() > 0;
    // Shared, because both callbacks outlive this method and must see the same sums; a plain map
    // would be copied into each of them.
    const auto oilDamage = std::make_shared<std::map<int, Number>>();
    if (AnyEnemyReady()) effects::Shake();
    const Plates row = Enemies().GetForemostRow();
    for (Plate* plate : row) {
      const float oil = skill::OilFactor(*plate, BigOilFirst);
      DamageInfo hit = source.Plain(DamageMultiplier() * oil);
      plate->Damage(hit, DamageVariety::Skill, source.From());
      // The whole hit counts, not just the extra: with an oil factor of 1.5 and a hit of 150, 150
      // is noted.
      if (oil > 1) (*oilDamage)[plate->Id()] = hit.value;
      effects::Show(GameplayEffectType::FlamemonBurnPrimary, *plate);
    }
    GameQueue::Instance()->AddEntry({
        .targets = row,
        .duration = Duration(),
        .RemoveCallback =
            [=, isFirst = true](Plate& plate) mutable {
              // A plate that has not burnt on oil gets an empty entry here, which ends in the
              // return below.
              const Number& total = (*oilDamage)[plate.Id()];
              if (!bursts || total.IsZero()) return;
              source.Hit(plate, {total});
              effects::Show(GameplayEffectType::FlamemonBurnPrimaryInitial, plate);
              if (std::exchange(isFirst, false)) effects::ShakeSlightly();
            },
        .tick = TickTime(),
        .TickCallback =
            [=, damage = fire::DamagePerTick(source, BurnShare())](Plate& plate) {
              (*oilDamage)[plate.Id()] += fire::Burn(source, plate, damage, BigOilFirst);
            },
    });
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float BurnShare() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }  // A tick.
  float ShownOilBonus() const { return Value(2); }  // For the text: all fire burns alike on oil.
  float TickTime() const { return Value(3); }
  float Duration() const { return Value(4) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    // Shown per second: a share of 0.1 every 0.5 seconds reads as 20.
    return skill::Text(format, DamageMultiplier(), skill::Whole(BurnShare() * 100 / TickTime()), ShownOilBonus(),
                       TickTime(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeFlamemon() { return std::make_unique<CardPass_040001_Flamemon>(); }
