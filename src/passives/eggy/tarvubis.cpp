/*
 * Strikes a whole enemy column after making himself immune, each at its own connect. Slash looks
 * for the column that faces him and, if nobody is ready there, takes the column of a random enemy.
 * The choice also decides the damage: the facing column gets the critical hit, another one gets it
 * only from level 1 on. At level 2 the same plates are then weakened and tagged as void for the
 * same time.
 */
#include "board/plates/game_queue.h"
#include "core/shell/audio_manager.h"
#include "passives/eggy/eggy.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Makes himself immune and strikes the column opposite, always critically. With nobody there he strikes another one
// plainly, from level 1 on just as hard; at level 2 the column falls into the void.
class CardPass_070001_Tarvubis final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {
        .values = {"immune seconds", "damage % of attack", "other damage % of attack", "void down %", "void seconds"},
        .points = {"damage_factor", "void_seconds"},
        .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) GoImmune();
    if (id == 2) Slash();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, VoidDebuff(), VoidDuration()) : format;
  }

 private:
  float ImmuneDuration() const { return Value(0); }
  // The damage upgrade counts here only; OtherDamage stays as it is.
  float OppositeDamage() const { return Percent(1) + GetUpgradedSkillValue(0); }
  float OtherDamage() const { return Percent(2); }
  float VoidDebuff() const { return Value(3); }
  float VoidDuration() const { return Value(4) + GetUpgradedSkillValue(1); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ImmuneDuration(), OppositeDamage(), OtherDamage());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void GoImmune() const {
    card->SetImmunity(ImmuneDuration());
    AudioManager::PlayAudio(AudioId::SFX_Tarvubi_Uppercut);
  }

  void Slash() const {
    // The sides mirror each other: with 4 columns, his column 0 faces 3 and his column 1 faces 2.
    Plates column = Enemies().GetPlatesOnCol(Friends().HorizontalCount() - 1 - card->CurrentPlate()->ColumnId());
    const bool isOpposite = !PlateController::TrimToReadyOnly(column).empty();
    if (!isOpposite) {
      const Plate* other = Enemies().GetAnyOccupiedPlate(true);
      // No enemy is left since the start, so there is neither a sound nor a shake.
      if (!other) return;
      // The random enemy only names the column; everybody in it is struck.
      column = Enemies().GetPlatesOnCol(other->ColumnId());
    }
    effects::Shake();
    AudioManager::PlayAudio(AudioId::SFX_Tarvolds_Skill);
    const SkillSource source(*card);
    // Made once before the loop, so each plate in the column gets the same hit.
    const DamageInfo hit =
        isOpposite || PassiveLevel() > 0 ? source.Critical(OppositeDamage()) : source.Plain(OtherDamage());
    for (Plate* plate : column) {
      source.Hit(*plate, hit);
      effects::Show(GameplayEffectType::TarvubisSlashImpact, *plate);
    }
    // Comes after the hits, so this void adds nothing to the strike that opens it.
    if (PassiveLevel() > 1) OpenVoid(column);
  }

  // Weakens who stands there, and critical hits do more.
  void OpenVoid(const Plates& column) const {
    skill::DebuffPlates(column, VoidDuration(),
                        {{CardBuffType::Attack, VoidDebuff()}, {CardBuffType::Health, VoidDebuff()}});
    // Runs for each plate and hands back the function that undoes it. The seconds are copied, so
    // the callback does not need the passive.
    GameQueue::Instance()->AddLasting(column, VoidDuration(), [seconds = VoidDuration()](Plate& plate) {
      effects::ShowFor(GameplayEffectType::TarvubisVoidEffect, plate, seconds);
      // Keeps the id of the tag it put on, so that the cleanup takes off this very tag.
      return [&plate, tagId = plate.AddPlateTag(GameTagId::Void)] { plate.RemovePlateTag(tagId); };
    });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeTarvubis() { return std::make_unique<CardPass_070001_Tarvubis>(); }
