#include "passives/hawaii/hawaii.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Lobs lava at the foremost enemy and heals from what it does. When her health is low she turns into her raging self,
// at level 2 earlier.
class CardPass_040006_Pele final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "heal % of damage", "rages at health %", "attack % for fire",
                       "health % for fire", "rages at health % at level 2", "heal % per tick", "seconds",
                       "seconds per tick"},
            .points = {"damage_factor", "damage_healed"},
            .connects = {Lava, Rage}};
  }

  void OnPassiveConnect(int id) override {
    if (id == Lava) LobLava();
    if (id == Rage) Transform();
  }

  // Her row repeats numbers of her raging self, whose own texts are seen only in battle.
  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    const float fireAttack = Value(3), fireHealth = Value(4), healPerTick = Value(6), seconds = Value(7),
                tick = Value(8);
    return skill::Text(format, DamageMultiplier(), HealShare() * 100, RageHealth(0) * 100, fireAttack, fireHealth,
                       RageHealth(2) * 100, skill::Whole(healPerTick / tick), seconds, tick);
  }

 private:
  // Also the number of the clip and of its connect.
  enum { Lava = 1, Rage };

  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealShare() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }
  float RageHealth(int level) const { return Percent(level > 1 ? 5 : 2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), HealShare() * 100, RageHealth(0) * 100);
  }

  bool DoPassive() override {
    if (card->HealthPercent() <= RageHealth(PassiveLevel())) return StartPassive(Rage);
    return AnyEnemyReady() && StartPassive(Lava);
  }

  void LobLava() {
    Plate* target = ForemostEnemy();
    if (!target) return;
    effects::Shake();
    const SkillSource source(*card);
    DamageInfo hit = source.Roll(DamageMultiplier());
    hit.value = hit.value * skill::OilFactor(*target, {GameTagId::Oily, GameTagId::BigOil});
    target->Damage(hit, DamageVariety::Skill, source.From());
    effects::Show(GameplayEffectType::PeleNormalPrimary, *target);
    if (card) skill::HealSilently(*card->CurrentPlate(), hit.value * HealShare());
  }

  void Transform() {
    effects::Shake();
    effects::Show(GameplayEffectType::PeleTransformToRage, *card->CurrentPlate());
    skill::TurnInto(CardId::HawaiiPeleTransformed, *card, PassiveLevel());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePele() { return std::make_unique<CardPass_040006_Pele>(); }
