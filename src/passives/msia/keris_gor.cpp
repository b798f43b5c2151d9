/*
 * Turns one random draw into one of three attacks on the enemy side. DoPassive starts the clip
 * with the drawn number, and the clip's connect brings the same number to OnPassiveConnect, which
 * picks the matching call. The last weather that took effect is kept in previousElement between
 * casts and decides whether the next one counts as repeated. The getters add the upgrades to the
 * base values, for the effects and the texts alike.
 */
#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// By chance he calls rain, which weakens all enemies, lightning, which strikes a row, or a wind that stays on one
// plate. From level 1 on, the same weather twice in a row does more.
class CardPass_010009_KerisGor final : public CardPassive {
 public:
  SkillFields Fields() const override {
    // The place of a name in a list is the index that the getters below pass to Value, Percent or
    // GetUpgradedSkillValue, so a new name in the middle shifts the ones after it.
    return {.values = {"wind damage % of attack per tick", "wind seconds", "wind seconds per tick",
                       "lightning damage % of attack", "lightning health down %", "lightning seconds",
                       "rain attack down %", "rain seconds", "second rain damage % of attack"},
            .points = {"wind_damage", "lightning_damage", "attack_down"},
            .connects = {Rain, Lightning, Wind}};
  }

  void OnPassiveConnect(int id) override {
    if (id < Rain || id > Wind) return;
    // Must be read before previousElement is overwritten below. The first call can't count as
    // repeated, since None is 0 and the ids start at 1.
    const bool isRepeated = PassiveLevel() > 0 && previousElement == id;
    if (id == Rain) CallRain(isRepeated);
    // Lightning that finds nobody leaves previousElement as it was, so it neither counts for a
    // repeat nor breaks one.
    if (id == Lightning && !CallLightning(isRepeated)) return;
    if (id == Wind) CallWind(isRepeated);
    previousElement = id;
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 1 ? skill::Text(format, RepeatedRainDamage()) : format;
  }

 private:
  // Also the number of the clip and of its connect.
  enum Element { None, Rain, Lightning, Wind };

  // The upgrade is in percent points: 5 adds 0.05 of the attack.
  float WindDamage() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }  // A tick.
  float WindDuration() const { return Value(1); }
  float WindTickTime() const { return Value(2); }
  float LightningDamage() const { return Percent(3) + GetUpgradedSkillValue(1) / 100; }
  float LightningHealthDebuff() const { return Value(4); }
  float LightningDuration() const { return Value(5); }
  float RainAttackDebuff() const { return Value(6) + GetUpgradedSkillValue(2); }
  float RainDuration() const { return Value(7); }
  float RepeatedRainDamage() const { return Percent(8); }

  std::string Describe(const std::string& format) const override {
    // Wind is told per second, not per tick: 0.3 of the attack every 0.5 seconds reads as 60.
    return skill::Text(format, skill::Whole(WindDamage() * 100 / WindTickTime()), WindDuration(), WindTickTime(),
                       LightningDamage() * 100, LightningHealthDebuff(), LightningDuration(), RainAttackDebuff(),
                       RainDuration());
  }

  // The upper bound is not drawn itself, hence the + 1 that gives wind its chance.
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(Random::Game().Int(Rain, Wind + 1)); }

  void CallRain(bool isRepeated) {
    if (isRepeated) {
      effects::Shake();
      const SkillSource source(*card);
      for (Plate* plate : Enemies().ActivePlates()) source.Hit(*plate, source.Plain(RepeatedRainDamage()));
    }
    effects::Show(GameplayEffectType::HeavyRain, Enemies().Center());
    skill::DebuffPlates(Enemies().ActivePlates(), RainDuration(), {{CardBuffType::Attack, RainAttackDebuff()}});
    AudioManager::PlayAudio(AudioId::SFX_KerisGor_Skill_RainDebuff);
    AudioManager::PlayAudio(AudioId::SFX_Debuff);
  }

  // False when nobody is left to strike.
  bool CallLightning(bool isRepeated) {
    const Plate* foremost = ForemostEnemy();
    if (!foremost) return false;
    effects::Shake();
    const Plates struck = PlateController::TrimToReadyOnly(Enemies().GetPlatesOnRow(foremost->RowId()));
    // The debuff goes on before the strikes and to the same plates.
    skill::DebuffCards(struck, LightningDuration(), {{CardBuffType::Health, LightningHealthDebuff()}});
    const SkillSource source(*card);
    bool hasKilled = false;
    for (Plate* plate : struck) {
      // Unlike ||, |= still makes the hit after a kill, so the whole row is struck.
      hasKilled |= source.Hit(*plate, source.Roll(LightningDamage()));
      effects::Show(GameplayEffectType::SlashedImpact, *plate);
    }
    AudioManager::PlayAudio(AudioId::SFX_KerisGor_Skill_Thunderbolt);
    AudioManager::PlayAudio(AudioId::SFX_Debuff);
    // One charge at most, however many died. The card is tested again because it may be gone after
    // the hits.
    if (card && isRepeated && hasKilled) skill::GiveCharge(*card);
    return true;
  }

  void CallWind(bool isRepeated) {
    Plate* plate = Enemies().GetAnyOccupiedPlate(true);
    // With no occupied plate to be had, the wind settles on an empty one.
    if (!plate) plate = Enemies().GetAnyEmptyPlate();
    if (plate) {
      effects::Shake();
      const float seconds = isRepeated ? WindDuration() * 2 : WindDuration();
      skill::DamageOverTime(SkillSource(*card), {plate}, {WindDamage(), WindTickTime(), seconds},
                            GameplayEffectType::KeepWind, GameplayEffectType::SlashedImpact);
    }
    AudioManager::PlayAudio(AudioId::SFX_KerisGor_Skill_Tornado);
  }

  // Not reset by a repeat: of three rains in a row, the second and the third both do more.
  int previousElement = None;
};

}  // namespace

std::unique_ptr<CardPassive> MakeKerisGor() { return std::make_unique<CardPass_010009_KerisGor>(); }
