#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// A slash that grows with every blow he has taken; then he is immune and forgets them. From level 1 on, they also make
// it critical more often.
class CardPass_000019_LalaZai final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"immune seconds", "damage % of attack", "extra damage % per hit taken", "crit chance %",
                       "crit chance % per hit taken"},
            .points = {"damage_factor"},
            .connects = {1, 2}};
  }

  // Blows that an immune card takes count as well.
  void BeforeCardDamage(DamagedInfo&, DamageVariety source, Plate*) override {
    if (source == DamageVariety::NormalAttack) ++tankedHits;
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) Slash();
    if (id == 2) GoImmune();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, BaseCriticalChance(), CriticalChancePerHit());
  }

 private:
  float ImmuneDuration() const { return Value(0); }
  float DamageMultiplier() const { return Percent(1) + GetUpgradedSkillValue(0); }
  float BonusPerHit() const { return Percent(2); }
  float BaseCriticalChance() const { return Value(3); }
  float CriticalChancePerHit() const { return Value(4); }
  float CriticalHitChance() const {
    return BaseCriticalChance() + CriticalChancePerHit() * static_cast<float>(tankedHits);
  }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ImmuneDuration(), DamageMultiplier(), BonusPerHit() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Slash() {
    Plate* target = ForemostEnemy();
    if (!target) return;
    effects::Shake();
    const SkillSource source(*card);
    const float factor = 1 + BonusPerHit() * static_cast<float>(tankedHits);
    const float share = DamageMultiplier() * factor;
    const bool isSurelyCritical = PassiveLevel() > 0 && skill::Roll(CriticalHitChance());
    source.Hit(*target, isSurelyCritical ? source.Critical(share) : source.Roll(share));
    skill::ShowMultiplier(*source.From(), factor, GameplayUIEffectType::YellowMultiplierText);
    effects::Show(GameplayEffectType::GroundSplash, *target);
  }

  void GoImmune() {
    tankedHits = 0;
    card->SetImmunity(ImmuneDuration());
  }

  int tankedHits = 0;  // Since he was last immune.
};

}  // namespace

std::unique_ptr<CardPassive> MakeLalaZai() { return std::make_unique<CardPass_000019_LalaZai>(); }
