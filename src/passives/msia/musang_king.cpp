/*
 * Applies several timed effects in one go when the clip connects. OnPassiveConnect builds the list
 * of buffs by level, hands it to the own side, weakens the other side and then adds the burn. They
 * all run for the same Duration, so its upgrade lengthens them together.
 */
#include "core/shell/audio_manager.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// His durian gives health to his side and takes it from the enemies, for some time. From level 1 on, its smell also
// burns them; at level 2 his side gains attack as well.
class CardPass_010008_MusangKing final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health %", "health down %", "damage % of attack per tick", "seconds per tick", "seconds",
                       "attack %"},
            .points = {"stats", "health_down", "damage_per_tick", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    skill::Buffs buffs{{CardBuffType::Health, HealthBuff()}};
    // Attack joins the same list as health, so both are given in one call and for the same time.
    if (PassiveLevel() > 1) buffs.push_back({CardBuffType::Attack, AttackBuff()});
    skill::BuffPlates(Friends().ActivePlates(), Duration(), buffs);
    skill::DebuffPlates(Enemies().ActivePlates(), Duration(), {{CardBuffType::Health, HealthDebuff()}});
    if (PassiveLevel() > 0) {
      skill::DamageOverTime(SkillSource(*card), Enemies().ActivePlates(), {BurnShare(), TickTime(), Duration()},
                            GameplayEffectType::BurnedGreenEffect);
    }
    AudioManager::PlayAudio(AudioId::SFX_MusangKing_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    // Gets the same three numbers at any level, and the format takes what it needs. The burn is
    // told per second: 0.1 of the attack every 0.5 seconds reads as 20.
    return skill::Text(format, skill::Whole(BurnShare() * 100 / TickTime()), AttackBuff(), Duration());
  }

 private:
  float HealthBuff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float HealthDebuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  // The upgrade counts in percent points, so 3 adds 0.03 of the attack to a tick.
  float BurnShare() const { return Percent(2) + GetUpgradedSkillValue(2) / 100; }  // A tick.
  float TickTime() const { return Value(3); }
  float Duration() const { return Value(4) + GetUpgradedSkillValue(3); }
  // Shares upgrade 0, "stats", with HealthBuff: raising that point raises both.
  float AttackBuff() const { return Value(5) + GetUpgradedSkillValue(0); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthBuff(), HealthDebuff(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeMusangKing() { return std::make_unique<CardPass_010008_MusangKing>(); }
