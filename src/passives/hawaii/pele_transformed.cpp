/*
 * Runs the raging form of Pele, which at every cast either burns the enemies or turns back.
 * DoPassive() makes that choice and starts the clip whose number OnPassiveConnect() later gets,
 * Fire or Calm. Fire hits the active enemies, buffs her own side and leaves a timed entry in the
 * GameQueue that burns on; a second entry may heal her in the same rhythm. These entries hold
 * copies of their numbers and of the source, so they do not ask this object again.
 */
#include "board/plates/game_queue.h"
#include "cards/catalogue/card_attributes.h"
#include "passives/hawaii/fire.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"
#include "records/ids/card_ids.h"

namespace {

constexpr auto ThinOilFirst = {GameTagId::Oily, GameTagId::BigOil};

// Pele in her rage sets all enemies on fire and drives her own side on, from level 1 on the friends of fire most. She
// calms down when her health is back, though not from level 2 on; at level 3 the fire heals her.
class CardPass_040007_PeleTransformed final : public CardPassive {
 public:
  // The order of the values is the index that Percent() and Value() take below: the 10 in
  // HealShare() is the eleventh name, "heal % per tick". A new value in the middle would shift
  // those after it.
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "burn % of attack per tick", "health %", "attack speed %",
                       "calms down above health %", "seconds per tick", "seconds", "attack % for fire",
                       "health % for fire", "rages at health % at level 2", "heal % per tick"},
            .connects = {Fire, Calm}};
  }

  void OnPassiveConnect(int id) override {
    if (id == Fire) SetAllOnFire();
    if (id == Calm) Transform();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return TextWith(format, FireAttackBuff(), FireHealthBuff(), EarlierRageHealth() * 100, HealShare() * 100);
  }

 private:
  // Also the number of the clip and of its connect.
  enum { Fire = 1, Calm };

  float DamageMultiplier() const { return Percent(0); }
  float BurnShare() const { return Percent(1); }  // A tick.
  float HealthBuff() const { return Value(2); }
  float AttackSpeedBuff() const { return Value(3); }
  float CalmHealth() const { return Percent(4); }
  float TickTime() const { return Value(5); }
  float Duration() const { return Value(6); }
  float FireAttackBuff() const { return Value(7); }
  float FireHealthBuff() const { return Value(8); }
  float EarlierRageHealth() const { return Percent(9); }  // For the text: Pele's own row decides.
  float HealShare() const { return Percent(10); }         // A tick.

  std::string Describe(const std::string& format) const override { return TextWith(format); }

  // The seven numbers of the plain text come first in either text, and the upgrade text adds its
  // own behind them, so both formats can count on the same places.
  template <class... Numbers>
  std::string TextWith(const std::string& format, Numbers... more) const {
    return skill::Text(format, DamageMultiplier(), skill::Whole(BurnShare() * 100 / TickTime()), HealthBuff(),
                       AttackSpeedBuff(), CalmHealth() * 100, TickTime(), Duration(), more...);
  }

  bool DoPassive() override {
    // Calming down needs no enemy. Health must be above the limit: with a limit of 50 % she still
    // rages at exactly 50. From level 2 on this test is skipped and she goes on burning as long as
    // an enemy is ready.
    if (PassiveLevel() < 2 && card->HealthPercent() > CalmHealth()) return StartPassive(Calm);
    return AnyEnemyReady() && StartPassive(Fire);
  }

  void SetAllOnFire() {
    effects::Shake();
    const SkillSource source(*card);
    for (Plate* plate : Enemies().ActivePlates()) {
      source.Hit(*plate, source.Plain(DamageMultiplier() * skill::OilFactor(*plate, ThinOilFirst)));
      effects::Show(GameplayEffectType::PeleRagePrimary, *plate);
    }
    DriveOn();
    const Number damage = fire::DamagePerTick(source, BurnShare());
    // The targets are asked for anew after the first hits, so the fire goes by the plates that are
    // active now. What Burn() returns is dropped, because no burst follows here.
    GameQueue::Instance()->AddEntry({
        .targets = Enemies().ActivePlates(),
        .duration = Duration(),
        .AddCallback = [seconds = Duration()](
                           Plate& plate) { effects::ShowFor(GameplayEffectType::FlamemonBurnPrimary, plate, seconds); },
        .tick = TickTime(),
        .TickCallback = [=](Plate& plate) { fire::Burn(source, plate, damage, ThinOilFirst); },
    });
    // Her own plate is tested before the healing is queued and again at every tick, as she may be
    // gone by then.
    if (PassiveLevel() > 2 && source.From()->IsReady()) HealByFire(*source.From());
  }

  void DriveOn() const {
    const bool prefersFire = PassiveLevel() > 0;
    // Everybody gets health and attack speed here. The callback also shows the attack sign on
    // friends of fire, although that buff comes from the second call below.
    skill::BuffPlates(Friends().ActivePlates(), Duration(),
                      {{CardBuffType::Health, HealthBuff()}, {CardBuffType::AttackSpeed, AttackSpeedBuff()}},
                      [prefersFire](const Plate& plate) {
                        std::vector<CardBuffType> gains{CardBuffType::Health, CardBuffType::AttackSpeed};
                        if (prefersFire && plate.IsReady() && CardAttributes::IsSkorWithFire(plate.CardId())) {
                          gains.push_back(CardBuffType::Attack);
                        }
                        skill::ShowBuffs(plate, gains);
                      });
    if (!prefersFire) return;
    // This comes on top of the first buff, so a friend of fire gains health from both calls, say
    // 20 and then 10. The empty callback keeps the signs from being shown twice.
    skill::BuffPlates(Friends().GetPlatesWithAttribute(CardAttribute::Fire), Duration(),
                      {{CardBuffType::Health, FireHealthBuff()}, {CardBuffType::Attack, FireAttackBuff()}}, {});
  }

  void HealByFire(Plate& own) const {
    GameQueue::Instance()->AddEntry({
        .targets = {&own},
        .duration = Duration(),
        .tick = TickTime(),
        .TickCallback =
            [share = HealShare()](Plate& plate) {
              if (!plate.IsReady()) return;
              // A share of the full health, not of what is missing: with a maximum of 1000 and a
              // share of 0.02 she gets 20 a tick. The maximum is read at every tick, so a change
              // to it counts from the next one.
              plate.Target()->AddHealth(plate.Target()->Stats().health.MaxValue() * share);
              effects::Show(GameplayEffectType::RegenHealIset, plate);
            },
    });
  }

  void Transform() {
    effects::Shake();
    effects::Show(GameplayEffectType::PeleTransformToNormal, *card->CurrentPlate());
    skill::TurnInto(CardId::HawaiiPele, *card);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePeleTransformed() { return std::make_unique<CardPass_040007_PeleTransformed>(); }
