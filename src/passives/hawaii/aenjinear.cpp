#include <cmath>

#include "board/card/card.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Builds machines on the free plates beside him, one at a time. When all of them stand he oils them: they heal and get
// stronger for some time. From level 1 on, the other friends of fire get oiled, too, and new machines are twice as
// strong; at level 2 they come immune.
class CardPass_040008_Aenjinear final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds", "heal % of health", "attack %", "attack speed %", "immune seconds"},
            .points = {"seconds", "attack", "attack_speed", "immune_seconds"}};
  }

  void OnPassiveConnect(int) override {
    const Plate& own = *card->CurrentPlate();
    const std::pair<Plate*, CardId> machines[] = {{own.frontPlate, CardId::HawaiiAenjinearShield},
                                                  {own.backPlate, CardId::HawaiiAenjinearCatapult},
                                                  {own.upPlate, CardId::HawaiiAenjinearCannon},
                                                  {own.downPlate, CardId::HawaiiAenjinearCannon}};
    Plates oiled;
    for (const auto& [plate, machine] : machines) {
      if (!plate) continue;
      if (plate->IsEmpty()) return Build(machine, *plate);
      if (plate->CardId() == machine) oiled.push_back(plate);
    }
    if (PassiveLevel() > 0) {
      for (Plate* plate : Friends().GetPlatesWithAttribute(CardAttribute::Fire)) {
        if (!IsOfHisWorkshop(plate->CardId())) oiled.push_back(plate);
      }
    }
    if (!oiled.empty()) Oil(oiled);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, ImmuneDuration()) : format;
  }

 private:
  float Duration() const { return Value(0) + GetUpgradedSkillValue(0); }
  float HealShare() const { return Percent(1); }
  float AttackBuff() const { return Value(2) + std::trunc(GetUpgradedSkillValue(1)); }
  float AttackSpeedBuff() const { return Value(3) + std::trunc(GetUpgradedSkillValue(2)); }
  float ImmuneDuration() const { return Value(4) + GetUpgradedSkillValue(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, Duration(), HealShare() * 100, AttackBuff(), AttackSpeedBuff());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  static bool IsOfHisWorkshop(CardId id) {
    return id == CardId::HawaiiAenjinear || id == CardId::HawaiiAenjinearCannon ||
           id == CardId::HawaiiAenjinearCatapult || id == CardId::HawaiiAenjinearShield;
  }

  void Build(CardId machine, Plate& plate) const {
    const Card* built = skill::Summon(*card, machine, plate, {.strength = PassiveLevel() > 0 ? 2. : 1.});
    effects::Show(GameplayEffectType::AenjinearSummonEffect, plate);
    if (built && PassiveLevel() > 1) effects::GrantImmunity({&plate}, ImmuneDuration());
  }

  void Oil(const Plates& targets) const {
    const skill::Buffs buffs{{CardBuffType::Attack, AttackBuff()}, {CardBuffType::AttackSpeed, AttackSpeedBuff()}};
    skill::BuffPlates(targets, Duration(), buffs, [share = HealShare()](const Plate& plate) {
      const Number amount = plate.Target()->Stats().health.MaxValue() * share;
      plate.Target()->AddHealth(amount);
      skill::ShowBuffsAndHeal(plate, {CardBuffType::Attack, CardBuffType::AttackSpeed}, amount);
    });
    effects::ShowOnCards(GameplayEffectType::AenjinearBuffConstructEffect, targets, Duration());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeAenjinear() { return std::make_unique<CardPass_040008_Aenjinear>(); }
