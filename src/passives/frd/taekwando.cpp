#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr int LastSkillStanceId = 3;
constexpr float StanceOneInterval = 0.1f, StanceTwoInterval = 0.2f;  // Between two strikes.
constexpr float StanceThreeImmuneDuration = 1;
constexpr float CriticalDamageMultiplierBonus = 0.2f;

// In turn he strikes a column, a row and a single enemy. From level 1 on, each critical strike makes all that follow
// stronger, up to the kick.
class CardPass_000015_Taekwando final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"column damage % of attack", "row damage % of attack", "kick damage % of attack"},
            .points = {"damage_factor"},
            .connects = {1, 2, 3, 4}};
  }

  void OnPassiveConnect(int id) override {
    Plate* target = ForemostEnemy();
    if (!target) return;
    switch (id) {
      case 1:
        return StrikeLine(Enemies().GetPlatesOnCol(target->ColumnId()), StanceOneInterval, Multiplier(0),
                          GameplayEffectType::TaekwondoFistupEffect);
      case 2:
        return StrikeLine(Enemies().GetPlatesOnRow(target->RowId()), StanceTwoInterval, Multiplier(1),
                          GameplayEffectType::TaekwondoKickEffect);
      case 3:
        return Kick(*target);
      case 4:
        return card->SetImmunity(StanceThreeImmuneDuration);
    }
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, CriticalDamageMultiplierBonus, CriticalDamageMultiplierBonus * 100);
  }

 private:
  // Of the column, the row and the kick.
  float Multiplier(int stance) const { return Percent(stance) + GetUpgradedSkillValue(0); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, Multiplier(0), Multiplier(1), Multiplier(2));
  }

  bool DoPassive() override {
    if (!AnyEnemyReady()) return false;
    StartPassive(skillStance);
    skillStance = skillStance % LastSkillStanceId + 1;
    return true;
  }

  static float CriticalFactor(int count) { return 1 + CriticalDamageMultiplierBonus * static_cast<float>(count); }

  // The last plate is struck first. Once a strike was critical, all later ones of the line count as such.
  void StrikeLine(const Plates& line, float interval, float share, GameplayEffectType effect) {
    const auto strike = [=, source = SkillSource(*card), count = criticalCount, countsCriticals = PassiveLevel() > 0,
                         hasCrit = std::make_shared<bool>(false)](Plate& plate) {
      if (!plate.IsReady()) return;
      effects::ShakeSlightly();
      DamageInfo hit = source.Roll(share);
      hit.value = hit.value * CriticalFactor(*count);
      *hasCrit |= hit.type == DamageType::Critical;
      if (countsCriticals && *hasCrit) ++*count;
      source.Hit(plate, hit);
      effects::Show(effect, plate);
    };
    float delay = interval * static_cast<float>(line.size());
    for (Plate* plate : line) skill::After(delay -= interval, {plate}, strike);
  }

  void Kick(Plate& target) {
    effects::ShakeSlightly();
    const SkillSource source(*card);
    source.Hit(target, source.Plain(Multiplier(2) * CriticalFactor(*criticalCount)));
    effects::Show(GameplayEffectType::TaekwondoUltimateKickEffect, target);
    *criticalCount = 0;
  }

  int skillStance = 1;
  std::shared_ptr<int> criticalCount = std::make_shared<int>(0);  // Strikes on their way still count here.
};

}  // namespace

std::unique_ptr<CardPassive> MakeTaekwando() { return std::make_unique<CardPass_000015_Taekwando>(); }
