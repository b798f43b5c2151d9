#include "board/plates/game_queue.h"
#include "cards/catalogue/card_attributes.h"
#include "passives/hawaii/fire.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr auto Oils = {GameTagId::Oily, GameTagId::BigOil};

// Pele in her rage sets all enemies on fire and drives her own side on, from level 1 on the friends of fire most. She
// calms down when her health is back, though not from level 2 on; at level 3 the fire heals her.
class CardPass_040007_PeleTransformed final : public CardPassive {
 public:
  void OnPassiveConnect(int id) override {
    if (id == Fire) SetAllOnFire();
    if (id == Calm) Transform();
  }

 private:
  // Also the number of the clip and of its connect.
  enum { Fire = 1, Calm };

  float TickTime() const { return Value(5); }
  float Duration() const { return Value(6); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, Percent(0), skill::Whole(Value(1) / TickTime()), Value(2), Value(3), Value(4),
                       TickTime(), Duration());
  }

  bool DoPassive() override {
    if (PassiveLevel() < 2 && card->HealthPercent() > Percent(4)) return StartPassive(Calm);
    return AnyEnemyReady() && StartPassive(Fire);
  }

  void SetAllOnFire() {
    effects::Shake();
    const SkillSource source(*card);
    for (Plate* plate : Enemies().ActivePlates()) {
      source.Hit(*plate, source.Plain(Percent(0) * skill::OilFactor(*plate, Oils)));
      effects::Show(GameplayEffectType::PeleRagePrimary, *plate);
    }
    DriveOn();
    const Number damage = fire::DamagePerTick(source, Percent(1));
    GameQueue::Instance()->AddEntry({
        .targets = Enemies().ActivePlates(),
        .duration = Duration(),
        .AddCallback = [seconds = Duration()](
                           Plate& plate) { effects::ShowFor(GameplayEffectType::FlamemonBurnPrimary, plate, seconds); },
        .tick = TickTime(),
        .TickCallback = [=](Plate& plate) { fire::Burn(source, plate, damage, Oils); },
    });
    if (PassiveLevel() > 2 && source.From()->IsReady()) HealByFire(*source.From());
  }

  void DriveOn() const {
    const bool prefersFire = PassiveLevel() > 0;
    skill::BuffPlates(Friends().ActivePlates(), Duration(),
                      {{CardBuffType::Health, Value(2)}, {CardBuffType::AttackSpeed, Value(3)}},
                      [prefersFire](const Plate& plate) {
                        std::vector<CardBuffType> gains{CardBuffType::Health, CardBuffType::AttackSpeed};
                        if (prefersFire && plate.IsReady() && CardAttributes::IsSkorWithFire(plate.CardId())) {
                          gains.push_back(CardBuffType::Attack);
                        }
                        skill::ShowBuffs(plate, gains);
                      });
    if (!prefersFire) return;
    skill::BuffPlates(Friends().GetPlatesWithAttribute(CardAttribute::Fire), Duration(),
                      {{CardBuffType::Health, Value(8)}, {CardBuffType::Attack, Value(7)}}, {});
  }

  void HealByFire(Plate& own) const {
    GameQueue::Instance()->AddEntry({
        .targets = {&own},
        .duration = Duration(),
        .tick = TickTime(),
        .TickCallback =
            [share = Percent(10)](Plate& plate) {
              if (!plate.IsReady()) return;
              plate.Target()->AddHealth(plate.Target()->Stats().health.MaxValue() * share);
              effects::Show(GameplayEffectType::RegenHealIset, plate);
            },
    });
  }

  void Transform() {
    const Plate& plate = *card->CurrentPlate();
    effects::Shake();
    effects::Show(GameplayEffectType::PeleTransformToNormal, plate);
    skill::Summon(*card, CardId::HawaiiPele, plate, {.health = card->HealthPercent()});
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePeleTransformed() { return std::make_unique<CardPass_040007_PeleTransformed>(); }
