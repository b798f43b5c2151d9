#include "board/card/card.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Rains on the foremost line of the enemies, which gets weaker in everything; at level 2 much more. Her own foremost
// line stays dry and immune, from level 1 on everybody on her side.
class CardPass_040003_Raindancer final : public CardPassive {
 public:
  void OnPassiveConnect(int) override {
    if (!AnyEnemyReady()) return;
    const skill::Buffs debuffs{{CardBuffType::Attack, -Debuff(1)},
                               {CardBuffType::Health, -Debuff(2)},
                               {CardBuffType::AttackSpeed, -Debuff(3)}};
    skill::BuffPlates(Enemies().GetForemostLine(), DebuffDuration(), debuffs, [](const Plate& plate) {
      skill::ShowDebuffs(plate, {CardBuffType::Attack, CardBuffType::Health, CardBuffType::AttackSpeed});
    });
    const Plates ownLine = PlateController::TrimToReadyOnly(Friends().GetForemostLine());
    if (ownLine.empty()) return;
    effects::GrantImmunity(PassiveLevel() > 0 ? Friends().GetOccupiedPlates() : ownLine, ImmuneDuration(),
                           GameplayEffectType::RaindancerImmuneEffect);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ImmuneDuration());
  }

 private:
  float ImmuneDuration() const { return Value(0) + Points(0); }
  float Debuff(int place) const { return PassiveLevel() > 1 ? Value(place) * Value(5) : Value(place); }
  float DebuffDuration() const { return Value(4) + Points(1); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ImmuneDuration(), Value(1), Value(2), Value(3), DebuffDuration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeRaindancer() { return std::make_unique<CardPass_040003_Raindancer>(); }
