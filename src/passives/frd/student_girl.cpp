#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr float BaseDuration = 1.5f;

// Hands out homework: it slows the enemies, then hits them. The more they are, the sooner and the lighter. From level 1
// on it may be critical; at level 2 those who fail earn her charges.
class CardPass_000013_StudentGirl final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack speed down %", "seconds", "damage % of attack", "kills per charge"},
            .points = {"attack_speed_down", "seconds", "damage_percent"}};
  }

  void OnPassiveConnect(int) override {
    const Plates pupils = Enemies().AnyReady() ? Enemies().GetOccupiedPlates() : Plates();
    if (pupils.empty()) return;
    const auto count = static_cast<float>(pupils.size());
    const float seconds = (Duration() - BaseDuration) / count + BaseDuration;
    skill::DebuffPlates(pupils, seconds, {{CardBuffType::AttackSpeed, AttackSpeedDebuff()}});
    for (const Plate* plate : pupils) effects::ShowFor(GameplayEffectType::StudentGirlBookTableEffect, *plate, seconds);
    skill::After(seconds, pupils,
                 [source = SkillSource(*card), self = Ref(*this), isFirst = true, share = DelayedDamage() / count,
                  critFactor = PassiveLevel() > 0 ? 2.f : 0.f](Plate& plate) mutable {
                   if (!plate.IsReady()) return;
                   const DamageInfo hit = source.Roll(share, source.Kit().critChance.CurrentValue() * critFactor);
                   if (source.Hit(plate, hit) && self) self->OnPupilFailed(plate);
                   effects::Show(GameplayEffectType::StudentGirlImpactEffect, plate);
                   if (std::exchange(isFirst, false)) effects::Shake();
                 });
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, KillsPerCharge());
  }

 private:
  float AttackSpeedDebuff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float DelayedDamage() const { return Percent(2) + GetUpgradedSkillValue(2) / 100; }
  int KillsPerCharge() const { return static_cast<int>(Value(3)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackSpeedDebuff(), Duration(), DelayedDamage() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void OnPupilFailed(const Plate& plate) {
    if (PassiveLevel() < 2) return;
    ++homeworkKillCount;
    effects::ShowText(GameplayUIEffectType::HomeworkIncreaseText, plate.Position());
    if (!card || homeworkKillCount < KillsPerCharge()) return;
    homeworkKillCount -= KillsPerCharge();
    skill::GiveCharge(*card);
  }

  int homeworkKillCount = 0;
};

}  // namespace

std::unique_ptr<CardPassive> MakeStudentGirl() { return std::make_unique<CardPass_000013_StudentGirl>(); }
