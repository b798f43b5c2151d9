#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Makes its whole side faster and stronger for some time. From level 1 on, other friends may get a charge; at level 2
// the strongest attack of the side also hits every enemy.
class CardPass_000002_GrabDriver final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack speed %", "attack %", "seconds", "charge chance %"},
            .points = {"attack_speed", "attack", "seconds", "charge_chance"}};
  }

  void OnPassiveConnect(int) override {
    const skill::Buffs buffs{{CardBuffType::AttackSpeed, AttackSpeedBonus()}, {CardBuffType::Attack, AttackBonus()}};
    skill::BuffPlates(Friends().ActivePlates(), Duration(), buffs, [this](Plate& plate) {
      const bool hasCharge = EarnsCharge(plate);
      if (hasCharge) plate.Target()->AddPassive(1);
      skill::ShowBuffs(plate, {CardBuffType::AttackSpeed, CardBuffType::Attack}, hasCharge);
    });
    if (PassiveLevel() >= 2) HitAllEnemies();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 1 ? skill::Text(format, AdditionalChance()) : format;
  }

 private:
  float AttackSpeedBonus() const { return Value(0) + GetUpgradedSkillValue(0); }
  float AttackBonus() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float AdditionalChance() const { return std::clamp(Value(3) + GetUpgradedSkillValue(3), 0.f, 100.f); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, AttackSpeedBonus(), AttackBonus(), Duration());
  }

  bool DoPassive() override {
    AudioManager::PlayAudio(AudioId::SFX_Driver_Skill);
    return StartPassive();
  }

  bool EarnsCharge(const Plate& plate) const {
    if (PassiveLevel() < 1 || !plate.IsReady() || &plate == card->CurrentPlate()) return false;
    return CardIdentity::IsFriend(plate.CardId()) && skill::RollFrom0(AdditionalChance());
  }

  void HitAllEnemies() const {
    Number strongest;
    for (const Plate* plate : PlateController::TrimToReadyOnly(Friends().ActivePlates())) {
      strongest = std::max(strongest, plate->Target()->Stats().Attack().CurrentValue());
    }
    if (strongest.IsZero()) return;
    effects::Shake();
    const SkillSource source(*card);
    for (Plate* plate : Enemies().ActivePlates()) {
      source.Hit(*plate, {strongest});
      effects::Show(GameplayEffectType::SlashedImpact, *plate);
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeGrabDriver() { return std::make_unique<CardPass_000002_GrabDriver>(); }
