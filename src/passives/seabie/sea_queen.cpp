#include "board/effects/floating_texts.h"
#include "passives/seabie/seabie.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Raises the tide: the Aquatic cards of her side are immune, all others gain health, for some time. From level 1 on,
// the immunity lasts twice as long; at level 2 the Aquatic cards also fight better.
class CardPass_050006_SeaQueen final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"immune seconds", "health %", "seconds", "buff % at level 2"},
            .points = {"immune_seconds", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    if (!AnyEnemyReady()) return;
    const Plates aquatic = Friends().GetPlatesWithAttribute(CardAttribute::Aquatic);
    effects::GrantImmunity(aquatic, PassiveLevel() > 0 ? ImmuneDuration() * 2 : ImmuneDuration());
    if (PassiveLevel() > 1) {
      Bless(aquatic, AquaticBuff(),
            {CardBuffType::Attack, CardBuffType::AttackSpeed, CardBuffType::CritChance, CardBuffType::CritDamage});
    }
    Bless(Friends().GetPlatesNotAttribute(CardAttribute::Aquatic), HealthBuff(), {CardBuffType::Health});
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, AquaticBuff()) : format;
  }

 private:
  float ImmuneDuration() const { return Value(0) + GetUpgradedSkillValue(0); }
  float HealthBuff() const { return Value(1); }
  float BuffDuration() const { return Value(2) + GetUpgradedSkillValue(1); }
  float AquaticBuff() const { return Value(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ImmuneDuration(), HealthBuff(), BuffDuration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Bless(const Plates& targets, float percent, const std::vector<CardBuffType>& types) const {
    skill::Buffs buffs;
    std::vector<GameplayEffects::UIEffectQueue> texts;  // In the colour of the sea.
    for (const CardBuffType type : types) {
      buffs.push_back({type, percent});
      texts.push_back({GameplayUIEffectType::BuffedText, Saying<BuffedText>(type)});
    }
    skill::BuffPlates(targets, BuffDuration(), buffs, [=](const Plate& plate) {
      effects::ShowTexts(texts, plate.Position());
      effects::Show(GameplayEffectType::NormalGameBuff, plate);
    });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeSeaQueen() { return std::make_unique<CardPass_050006_SeaQueen>(); }
