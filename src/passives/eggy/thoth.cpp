#include "board/card/card.h"
#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals his line and rewrites it: in front it gains health, behind attack, and the same line of the enemies loses some.
// From level 1 on, the front heals completely and the attack changes twice as much.
class CardPass_070007_Thoth final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health %", "health down %", "health seconds", "attack %", "attack down %", "attack seconds",
                       "heal % of health"},
            .points = {"health_seconds", "attack_seconds", "heal_percent"},
            .connects = {1, 2, 3}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) HealLine();
    if (id == 2 || id == 3) RewriteLines();
  }

 private:
  float HealthBuff() const { return Value(0); }
  float HealthDebuff() const { return Value(1); }
  float HealthDuration() const { return Value(2) + GetUpgradedSkillValue(0); }
  float AttackBuff() const { return Value(3); }
  float AttackDebuff() const { return Value(4); }
  float AttackDuration() const { return Value(5) + GetUpgradedSkillValue(1); }
  float HealShare() const { return Percent(6) + GetUpgradedSkillValue(2) / 100; }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthBuff(), HealthDebuff(), HealthDuration(), AttackBuff(), AttackDebuff(),
                       AttackDuration(), HealShare() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(IsInFront() ? 2 : 1); }

  bool IsInFront() const { return Friends().IsInFrontLine(card->CurrentPlate()->Id()); }

  void HealLine() const {
    const float share = IsInFront() && PassiveLevel() > 0 ? 1 : HealShare();
    for (Plate* plate : PlateController::TrimToReadyOnly(Friends().GetLineOf(*card->CurrentPlate()))) {
      skill::HealSilently(*plate, plate->Target()->Stats().health.MaxValue() * share);
    }
  }

  void RewriteLines() const {
    if (IsInFront()) {
      Rewrite(Friends().FrontlinePlates(), Enemies().FrontlinePlates(), CardBuffType::Health, HealthBuff(),
              HealthDebuff(), HealthDuration());
      effects::Show(GameplayEffectType::ThothHealthBuff, PlateController::Center(Friends().FrontlinePlates()));
    } else {
      const float factor = PassiveLevel() > 0 ? 2 : 1;
      Rewrite(Friends().BacklinePlates(), Enemies().BacklinePlates(), CardBuffType::Attack, AttackBuff() * factor,
              AttackDebuff() * factor, AttackDuration());
      effects::Show(GameplayEffectType::ThothAttackBuff, PlateController::Center(Friends().BacklinePlates()));
    }
    AudioManager::PlayAudio(AudioId::SFX_Thot_Skill);
  }

  static void Rewrite(const Plates& own, const Plates& enemies, CardBuffType type, float gain, float loss,
                      float seconds) {
    skill::BuffPlates(own, seconds, {{type, gain}});
    skill::DebuffPlates(enemies, seconds, {{type, loss}});
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeThoth() { return std::make_unique<CardPass_070007_Thoth>(); }
