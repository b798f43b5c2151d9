/*
 * Fills free plates with scarabs, or strengthens those that stand when there is no room. DoPassive
 * starts if either is possible, and the connect decides which one by looking at the board again.
 * At level 2 the scarabs that were just buffed also feed her: their attack becomes healing and
 * their number a health buff.
 */
#include <cmath>

#include "board/card/card.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

// Hatches scarabs on free plates, from level 1 on twice as strong. When her side is full they hurry instead; at level 2
// their attack then also heals her, and each of them gives her health.
class CardPass_070008_ScarabQueen final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"scarabs", "seconds", "attack speed %", "health % per scarab"},
            .points = {"seconds", "attack_speed", "health_per_scarab"}};
  }

  void OnPassiveConnect(int) override {
    effects::Shake();
    if (!Friends().IsFull()) return Hatch();
    const Plates scarabs = Scarabs();
    // The side may have filled up or lost its scarabs since the start, and then there is nobody to
    // hurry.
    if (scarabs.empty()) return;
    skill::BuffPlates(scarabs, Duration(), {{CardBuffType::AttackSpeed, AttackSpeedBuff()}});
    if (PassiveLevel() > 1) FeedOn(scarabs);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, HealthPerScarab()) : format;
  }

 private:
  int HatchCount() const { return static_cast<int>(Value(0)); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(0); }
  float AttackSpeedBuff() const { return Value(2) + GetUpgradedSkillValue(1); }
  float HealthPerScarab() const { return Value(3) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HatchCount(), Duration(), AttackSpeedBuff());
  }

  // A full side without scarabs starts nothing, since neither half of the skill could do anything.
  bool DoPassive() override { return AnyEnemyReady() && (!Friends().IsFull() || !Scarabs().empty()) && StartPassive(); }

  Plates Scarabs() const {
    // Built once and kept, as the filter takes it by pointer.
    static const std::set<CardId> kinds{CardId::EggyScarabMelee, CardId::EggyScarabRange};
    return Friends().GetPlatesWithType(CardType::Neutral, &kinds);
  }

  void Hatch() const {
    for (const Plate* plate : Friends().GetSomeEmptyPlate(HatchCount())) {
      effects::Show(GameplayEffectType::SummonScarabEffect, *plate);
      // The place decides the kind: melee scarabs in the front line, ranged ones behind it.
      const bool isInFront = Friends().IsInFrontLine(plate->Id());
      skill::Summon(*card, isInFront ? CardId::EggyScarabMelee : CardId::EggyScarabRange, *plate,
                    {.strength = PassiveLevel() > 0 ? 2. : 1.});
    }
  }

  void FeedOn(const Plates& scarabs) const {
    Number amount;
    // Adds up the current attack, so buffs and debuffs on the scarabs change how much she is
    // healed.
    for (const Plate* plate : scarabs) amount += plate->Target()->Stats().Attack().CurrentValue();
    card->AddHealth(amount);
    effects::Show(GameplayEffectType::Heal, *card->CurrentPlate());
    // Cut to a whole number per scarab before multiplying: 4.6 with 3 scarabs gives 12, not 13.8.
    const float healthBuff = std::trunc(HealthPerScarab()) * static_cast<float>(scarabs.size());
    // The callback shows the buff together with the amount already healed above. It holds a copy
    // of the amount, so it does not depend on this call still running.
    skill::BuffPlates({card->CurrentPlate()}, Duration(), {{CardBuffType::Health, healthBuff}},
                      [amount](const Plate& plate) { skill::ShowBuffsAndHeal(plate, {CardBuffType::Health}, amount); });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeScarabQueen() { return std::make_unique<CardPass_070008_ScarabQueen>(); }
