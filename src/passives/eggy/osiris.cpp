/*
 * Chooses between a blast and a shield by his own health, and keeps a count of kills that links
 * the two. A blast that kills gives him charge and, at level 2, raises the count; HonourKills
 * later turns the count into an attack buff for his side and empties it. Each connect number
 * stands for one step, so the numbers must match those that the clips send. Steps that follow a
 * hit must expect that he himself is gone.
 */
#include <algorithm>

#include "board/effects/floating_texts.h"
#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Pays health for a blast at a random enemy; a kill fires again. When his health is low he shields and heals himself,
// from level 1 on he then also weakens the enemies; at level 2 the kills since the last time make his side stronger.
class CardPass_070005_Osiris final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "costs % of health", "shields at health %", "health %", "seconds",
                       "attack down %", "attack down seconds", "attack % per kill", "attack seconds", "most kills"},
            .points = {"damage_factor", "shield_threshold", "health"},
            .connects = {1, 2, 3, 4}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) FireBlast();
    if (id == 2) Shield();
    if (id == 3) HealFully();
    if (id == 4) HonourKills();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    // Level 1 brings the weakening of the enemies, any other level the reward for kills.
    return level == 1 ? skill::Text(format, AttackDebuff(), DebuffDuration())
                      : skill::Text(format, AttackPerKill(), RewardDuration(), MostKills());
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float CostShare() const { return Percent(1); }
  // The upgrade counts in percent points: 30% and 10 points give 0.4. Capped at 0.9, so that at
  // full health he still fires.
  float ShieldHealth() const { return std::clamp(Percent(2) + GetUpgradedSkillValue(1) / 100, 0.f, 0.9f); }
  float HealthBuff() const { return Value(3) + GetUpgradedSkillValue(2); }
  float ShieldDuration() const { return Value(4); }
  float AttackDebuff() const { return Value(5); }
  float DebuffDuration() const { return Value(6); }
  float AttackPerKill() const { return Value(7); }
  float RewardDuration() const { return Value(8); }
  int MostKills() const { return static_cast<int>(Value(9)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), CostShare() * 100, ShieldHealth() * 100, HealthBuff(),
                       ShieldDuration());
  }

  bool DoPassive() override {
    // Low health comes first and needs no enemy, while the blast needs one that is ready.
    if (card->HealthPercent() <= ShieldHealth()) return StartPassive(2);
    return AnyEnemyReady() && StartPassive(1);
  }

  void FireBlast() {
    Plate* target = Enemies().GetAnyOccupiedPlate(true);
    if (!target) return;
    effects::Shake();
    const SkillSource source(*card);
    // Paid before the hit is made up, because the amount becomes part of the damage.
    const Number paid = skill::PayHealth(*card, CostShare());
    DamageInfo hit = source.Roll(DamageMultiplier());
    // Added after the roll, so the multiplier does not scale it: a roll of 300 and 50 paid make
    // 350.
    hit.value += paid;
    const bool isKilled = source.Hit(*target, hit);
    effects::Show(GameplayEffectType::OsirisImpact, *target);
    // The hit may have cost him his own card, which CountKill dereferences.
    if (isKilled && card) CountKill();
    AudioManager::PlayAudio({AudioId::SFX_EggyLegend_Skill_Laser1, AudioId::SFX_EggyLegend_Skill_Laser2,
                             AudioId::SFX_EggyLegend_Skill_Laser3});
  }

  void CountKill() {
    const Plate& own = *card->CurrentPlate();
    // Comes before the check below, so a kill gives charge at any level and also when the count is
    // full.
    card->AddPassive(1);
    effects::Show(GameplayEffectType::StackPlate, own);
    // With a limit of 5, a sixth kill is no longer counted and shows no text.
    if (PassiveLevel() < 2 || killCount >= MostKills()) return;
    ++killCount;
    effects::ShowText(GameplayUIEffectType::GreenIncreaseIntText, own.Position(), Saying<AdditionText>(Number(1)));
  }

  void Shield() const {
    skill::BuffCards({card->CurrentPlate()}, ShieldDuration(), {{CardBuffType::Health, HealthBuff()}});
    if (PassiveLevel() > 0) {
      skill::DebuffPlates(Enemies().ActivePlates(), DebuffDuration(), {{CardBuffType::Attack, AttackDebuff()}});
    }
    AudioManager::PlayAudio(AudioId::SFX_EggyLegend_Skill_Shield);
  }

  void HealFully() const {
    const NumberValueMag& health = card->Stats().health;
    // Heals exactly what is missing: at 400 of 1000 that is 600.
    skill::Heal(*card->CurrentPlate(), health.MaxValue() - health.CurrentValue());
    card->SetHealthPercent(1);  // The sum may fall short by its last digit.
  }

  void HonourKills() {
    // Without kills there is nothing to pay, and a buff of 0 would be pointless.
    if (PassiveLevel() < 2 || killCount == 0) return;
    // Reads and clears the count in one step, so no kill is paid twice: 4 kills at 5% each give
    // 20% and leave 0.
    const float attackBuff = AttackPerKill() * static_cast<float>(std::exchange(killCount, 0));
    skill::BuffPlates(Friends().ActivePlates(), RewardDuration(), {{CardBuffType::Attack, attackBuff}});
  }

  // Kills not yet rewarded, from 0 to MostKills(). It outlasts a single cast, so several blasts
  // can add to it.
  int killCount = 0;
};

}  // namespace

std::unique_ptr<CardPassive> MakeOsiris() { return std::make_unique<CardPass_070005_Osiris>(); }
