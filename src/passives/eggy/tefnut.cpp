#include "board/card/card.h"
#include "cards/catalogue/card_attributes.h"
#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Sharpens the claws of the neutrals and mummies of her side: more attack and more and harder critical hits for some
// time, from level 1 on twice as long.
class CardPass_070003_Tefnut final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds", "attack %", "crit chance %", "crit damage %", "mummy attack %", "mummy crit chance %",
                       "mummy crit damage %"},
            .points = {"seconds"}};
  }

  void OnPassiveConnect(int) override {
    if (Neutrals().empty() && Mummies().empty()) return;
    Sharpen(Neutrals(), 1);
    Sharpen(Mummies(), 4);
    AudioManager::PlayAudio(AudioId::SFX_BuffyCat_Skill);
  }

 private:
  float Duration() const { return Value(0) + GetUpgradedSkillValue(0); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, Duration(), Value(1), Value(2), Value(3), Value(4), Value(5), Value(6));
  }

  bool DoPassive() override { return !(Neutrals().empty() && Mummies().empty()) && StartPassive(); }

  Plates Neutrals() const {
    return Friends().GetPlatesWithType(CardType::Neutral, nullptr, &CardAttributes::GetSet(CardAttribute::Mummy));
  }
  Plates Mummies() const { return Friends().GetPlatesWithAttribute(CardAttribute::Mummy); }

  // Each of the two has its three numbers in the table.
  void Sharpen(const Plates& targets, int firstValue) const {
    const skill::Buffs buffs{{CardBuffType::Attack, Value(firstValue)},
                             {CardBuffType::CritChance, Value(firstValue + 1)},
                             {CardBuffType::CritDamage, Value(firstValue + 2)}};
    skill::BuffPlates(targets, PassiveLevel() > 0 ? Duration() * 2 : Duration(), buffs);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeTefnut() { return std::make_unique<CardPass_070003_Tefnut>(); }
