#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr float StrikeImmunityDuration = 2.7f;

// Strikes all enemies several times. Who survives loses attack for some time, and from level 1 on makes the next strike
// harder. At level 2 he is immune meanwhile.
class CardPass_000017_Headmaster final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "attack down % per strike", "seconds", "extra damage % per survivor"},
            .points = {"damage_factor", "attack_down", "seconds"},
            .connects = {1, 2, 3}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1 || id == 2) DamageEnemies();
    if (id == 2) totalUnkilled = 0;
    if (id == 3 && PassiveLevel() >= 2) card->SetImmunity(StrikeImmunityDuration);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, DamageIncreaseUnkilled() * 100, StrikeImmunityDuration);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float AttackDebuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float DamageIncreaseUnkilled() const { return Percent(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), AttackDebuff(), Duration());
  }

  bool DoPassive() override {
    totalUnkilled = 0;
    return AnyEnemyReady() && StartPassive();
  }

  void DamageEnemies() {
    effects::Shake();
    const SkillSource source(*card);
    const float factor = PassiveLevel() > 0 ? 1 + DamageIncreaseUnkilled() * static_cast<float>(totalUnkilled) : 1;
    for (Plate* plate : Enemies().ActivePlates()) {
      if (!plate->IsReady()) continue;
      skill::ShowMultiplier(*source.From(), factor, GameplayUIEffectType::PurpleMultiplierText);
      source.Hit(*plate, source.Roll(DamageMultiplier() * factor));
    }
    // Only now: one who dies may take others along, also those who have stood their own hit.
    const Plates survivors = PlateController::TrimToReadyOnly(Enemies().ActivePlates());
    skill::DebuffCards(survivors, Duration(), {{CardBuffType::Attack, AttackDebuff()}});
    totalUnkilled += static_cast<int>(survivors.size());
  }

  int totalUnkilled = 0;  // In this cast.
};

}  // namespace

std::unique_ptr<CardPassive> MakeHeadmaster() { return std::make_unique<CardPass_000017_Headmaster>(); }
