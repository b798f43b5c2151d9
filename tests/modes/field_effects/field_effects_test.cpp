#include "modes/field_effects/field_effect_controller.h"
#include "modes/field_effects/field_effect_factory.h"
#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

constexpr int Front = 3, Back = 1;

class FieldEffects : public testing::Test {
 protected:
  FieldEffects() {
    battle.Hand().SetCardActionReady(false);
    battle.Enemy().SetCardActionReady(false);
    effects.Init(battle.Enemy(), battle.Hand());
  }
  static const FieldEffectTemplate& Row(FieldEffectId id) { return *FieldEffectFactory::Instance().GetFieldEffect(id); }
  static double Attack(const Card& card) { return card.Stats().Attack().CurrentValue().ToDouble(); }
  static double Health(const Card& card) { return card.Stats().health.CurrentValue().ToDouble(); }

  TestBattle battle;
  FieldEffectController& effects = battle.Enemy().node.Add<FieldEffectController>();
};

TEST_F(FieldEffects, ThunderStrikesWithAShareOfAllEnemiesAttack) {
  const Card& own = battle.PutOwn(CardId::FrdEngineer, Back);
  const double attack = Attack(battle.PutEnemy(CardId::NeuPizzaBoy, 0)) + Attack(battle.PutEnemy(CardId::FrdNerd, 7));
  const double full = Health(own);
  effects.AddFieldEffects(FieldEffectId::RandomThunder, 2);
  const FieldEffectTemplate& row = Row(FieldEffectId::RandomThunder);
  battle.Run(row.activationTime - 0.5f);
  EXPECT_EQ(Health(own), full);
  battle.Run(1);
  EXPECT_NEAR(full - Health(own), 2 * row.values[0] / 100 * attack, 1);
}

TEST_F(FieldEffects, SkillLevelsAreRaisedAlsoForLatecomersUntilTheWaveEnds) {
  const Card& early = battle.PutEnemy(CardId::FrdMonk, 0);
  effects.AddFieldEffects(FieldEffectId::SetPassiveLevel, 2);
  EXPECT_EQ(early.MyPassiveLevel(), 2);
  EXPECT_EQ(battle.PutEnemy(CardId::FrdGardener, 1).MyPassiveLevel(), 2);
  effects.RemoveAll();
  EXPECT_EQ(battle.PutEnemy(CardId::FrdHeadmaster, 2).MyPassiveLevel(), 0);
}

TEST_F(FieldEffects, AFreeChargeFiresASkillLongBeforeItsTime) {
  Card& enemy = battle.PutEnemy(CardId::FrdEngineer, 0);
  battle.Enemy().SetCardActionReady(true);
  battle.Run(2);  // He comes with a charge of his own.
  int casts = 0;
  enemy.PassiveStarted.Add([&casts](Card&) { ++casts; });
  effects.AddFieldEffects(FieldEffectId::AutoGiveSkillCharge, 3);
  const FieldEffectTemplate& row = Row(FieldEffectId::AutoGiveSkillCharge);
  battle.Run(row.activationTime - 3 * static_cast<float>(row.values[0]) - 0.5f);
  EXPECT_EQ(casts, 0);
  battle.Run(1.5f);
  EXPECT_EQ(casts, 1);
}

TEST_F(FieldEffects, TheFirstHurtTakesAShareOfWhatIsLeftOnce) {
  const Card& own = battle.PutOwn(CardId::FrdEngineer, Front, 0.5f);
  effects.AddFieldEffects(FieldEffectId::InitialHealthDeduct, 2);
  battle.Run(12);
  const double share = 2 * Row(FieldEffectId::InitialHealthDeduct).values[0] / 100;
  EXPECT_NEAR(own.HealthPercent(), 0.5 * (1 - share), 0.01);
}

TEST_F(FieldEffects, AttackCutsLieOnEmptyPlatesTooAndEndWithTheWave) {
  const double full = Attack(battle.PutOwn(CardId::NeuPizzaBoy, 0));
  const FieldEffectTemplate& steps = Row(FieldEffectId::ReduceAttackOvertime);
  const float interval = steps.activationTime - 2 * static_cast<float>(steps.values[1]);
  const int most = static_cast<int>(steps.values[0]), step = static_cast<int>(steps.values[2]),
            atOnce = static_cast<int>(Row(FieldEffectId::ReduceAttack).values[0]);
  const struct {
    const char* name;
    FieldEffectId id;
    float seconds;
    int cut;
  } cases[] = {{"at once", FieldEffectId::ReduceAttack, 0, 2 * atOnce},
               {"no step yet", FieldEffectId::ReduceAttackOvertime, 1, 0},
               {"two steps", FieldEffectId::ReduceAttackOvertime, 2.1f * interval, 2 * step},
               {"no more steps than it has", FieldEffectId::ReduceAttackOvertime, (most + 3) * interval, most * step}};
  int plate = 0;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    effects.AddFieldEffects(c.id, 2);
    battle.Run(c.seconds);
    const Card& card = battle.PutOwn(CardId::NeuPizzaBoy, ++plate);
    EXPECT_NEAR(Attack(card), full * (100 - c.cut) / 100, 1);
    effects.RemoveAll();
    EXPECT_NEAR(Attack(card), full, 0.01);
  }
}

TEST_F(FieldEffects, OnlyTheFrontLineDoesHarmUntilTheWaveEnds) {
  const Card& enemy = battle.PutEnemy(CardId::FrdEngineer, Front);
  const auto harms = [&](int from) {
    const double before = Health(enemy);
    DamageInfo hit{Number(50)};
    enemy.CurrentPlate()->Damage(hit, DamageVariety::NormalAttack, &battle.Own().GetPlate(from));
    return Health(enemy) < before;
  };
  effects.AddFieldEffects(FieldEffectId::StopBacklineAttack, 1);
  EXPECT_TRUE(harms(Front));
  EXPECT_FALSE(harms(Back));
  effects.RemoveAll();
  EXPECT_TRUE(harms(Back));
}

}  // namespace
