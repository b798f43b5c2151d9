#include "engine/base/random.h"
#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr int StompChance = 20;
constexpr int BothChance = 10;

// Stirs the sea under all enemies, or stomps on them: they are hit and lose health for some time. From level 1 on, the
// whirlpools last twice as long; at level 2 a stomp may come with them.
class CardPass_050007_Zoziga final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "health down %", "seconds", "whirlpool seconds"},
            .points = {"damage_factor", "health_down", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    const int roll = Random::Game().Int(1, 101);
    const SkillSource source(*card);
    if (roll <= StompChance) Stomp(source);
    if (roll > StompChance || (roll <= BothChance && PassiveLevel() > 1)) StirSea(source);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, BothChance) : format;
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealthDebuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float HealthDebuffDuration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float WhirlpoolDuration() const { return Value(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, StompChance, DamageMultiplier(), HealthDebuff(), HealthDebuffDuration(),
                       WhirlpoolDuration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Stomp(const SkillSource& source) const {
    const DamageInfo hit = source.Plain(DamageMultiplier());
    effects::Shake();
    for (Plate* plate : Enemies().ActivePlates()) source.Hit(*plate, whirlpool::Boost(hit, *plate));
    effects::Show(GameplayEffectType::ZozigaImpactEffect, Enemies().Center());
    skill::DebuffPlates(Enemies().ActivePlates(), HealthDebuffDuration(), {{CardBuffType::Health, HealthDebuff()}});
  }

  void StirSea(const SkillSource& source) const {
    effects::Shake();
    whirlpool::Open(source, Enemies().ActivePlates(), source.Attack(),
                    PassiveLevel() > 0 ? WhirlpoolDuration() * 2 : WhirlpoolDuration());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeZoziga() { return std::make_unique<CardPass_050007_Zoziga>(); }
