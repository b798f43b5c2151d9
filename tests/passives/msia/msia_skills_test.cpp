/*
 * Casts the skills of the Msia cards and checks what they do to both sides of the board. Most
 * tests cast once or twice and compare damage lists, health, attack or immunity with fixed
 * numbers; where chance picks the effect, they check what holds for any pick. Some feed a skill
 * its connects by hand or hold back a charge, to reach a state that a plain cast would not show.
 * Cards start with 1000 health and 100 attack unless a test changes them.
 */
#include "board/plates/game_tag_effects.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

// Each breath loses a fifth of the first: 110, 88, 66, 44. Oil doubles all four and thick oil
// makes them four times as strong. An empty list means that the enemy must not be hit at all.
TEST(MsiaSkills, SkorlyBreathesFireThatOilMakesHotter) {
  const struct {
    const char* name;
    int level;
    int enemy;
    void (*spill)(float seconds, const Plates& targets);
    Damage damage;
  } cases[] = {
      {"at the front", 0, 3, nullptr, {110, 88, 66, 44}},
      {"not behind it", 0, 1, nullptr, {}},
      {"everywhere", 1, 1, nullptr, {110, 88, 66, 44}},
      {"on oil", 0, 3, GameTagEffects::ApplyOil, {220, 176, 132, 88}},
      {"on much oil", 0, 3, GameTagEffects::ApplyBigOil, {440, 352, 264, 176}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& skorly = battle.AddOwn(CardId::MsiaBoss, 0);
    skorly.SetPassiveLevel(c.level);
    // On thick oil the four breaths do 1232 together, more than the usual 1000 health.
    battle.AddEnemy(c.enemy).Stats().health = NumberValueMag(Number(10000));
    if (c.spill) c.spill(10, {&battle.Enemies().GetPlate(c.enemy)});
    battle.Cast(skorly, 3);
    EXPECT_EQ(battle.DamageTo(c.enemy), c.damage);
  }
}

TEST(MsiaSkills, IbanSingsWithHisBackLine) {
  SkillBattle battle;
  Card& iban = battle.AddOwn(CardId::MsiaIban, 3, 0.5f);
  Card& front = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.5f);
  Card& enemy = battle.AddEnemy(1);
  battle.AddOwn(CardId::MsiaIban, 4);  // Counts for nobody.
  iban.SetPassiveLevel(2);
  battle.Cast(iban);
  EXPECT_TRUE(iban.Passive()->HasPassivesLeft());
  // With nobody to sing along, the first cast was not spent. Its charge is taken back here, so
  // that the next cast fires once and not twice.
  iban.AddPassive(-1);
  for (const int plate : {1, 2}) battle.AddOwn(CardId::NeuPizzaBoy, plate);
  battle.Cast(iban);
  for (const Card* singer : {&iban, &front}) {
    // Two singers behind him give 8 percent each. Half of 1160 is 580, the heal adds 2 percent of
    // 1160, about 23, and the enemy is struck with 110 percent of the raised 116 attack.
    EXPECT_NEAR(SkillBattle::MaxHealthOf(*singer), 1160, 1);
    EXPECT_NEAR(SkillBattle::HealthOf(*singer), 580 + 23, 1);
    EXPECT_NEAR(SkillBattle::AttackOf(*singer), 116, 0.1);
  }
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 116 * 1.1, 1);
}

TEST(MsiaSkills, MusangKingsDurianDividesTheSides) {
  SkillBattle battle;
  Card& king = battle.AddOwn(CardId::MsiaMusangKing, 0);
  king.SetPassiveLevel(2);
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(king, 1.4f);
  // A tick is a fifth of his attack, 0.2 * 125 = 25; without the growth it would be 20.
  EXPECT_EQ(battle.DamageTo(3), (Damage{25, 25}));  // Of his attack, which has grown.
  EXPECT_NEAR(SkillBattle::MaxHealthOf(king), 1200, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(king), 125, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), 800, 1);
}

TEST(MsiaSkills, TheSameWeatherTwiceDoesMore) {
  // The values are the connect numbers that the skill takes, so they must stay 1, 2 and 3.
  enum { Rain = 1, Lightning, Wind };
  const struct {
    const char* name;
    int weather;
    Damage first, second;
  } cases[] = {
      {"rain hits", Rain, {}, {150}},
      {"lightning strikes as before", Lightning, {260}, {260}},
      {"the wind stays", Wind, Damage(10, 40), Damage(20, 40)},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& keris = battle.AddOwn(CardId::MsiaKerisGor, 0);
    keris.SetPassiveLevel(1);
    // The wind alone does 400 and then 800, which 1000 health would not survive.
    battle.AddEnemy(3).Stats().health = NumberValueMag(Number(10000));
    for (const Damage& expected : {c.first, c.second}) {
      // Only the hits are forgotten. The card keeps its memory of the last weather, so the second
      // round shows the repeated one on its own.
      battle.hits.clear();
      keris.OnPassiveConnect(c.weather);
      battle.Run(11);
      EXPECT_EQ(battle.DamageTo(3), expected);
    }
  }
}

TEST(MsiaSkills, PuppetZaiIsSafeAndThoseBehindHim) {
  SkillBattle battle;
  Card& puppet = battle.AddOwn(CardId::MsiaPuppetZai, 3);
  Card& behind = battle.AddOwn(CardId::NeuPizzaBoy, 1);
  battle.Cast(puppet);
  EXPECT_TRUE(puppet.IsImmune());
  EXPECT_FALSE(behind.IsImmune());
  puppet.SetPassiveLevel(1);
  // This charge stays unused at first, and by four and a half seconds it has fired and covers the
  // card behind him.
  puppet.AddPassive(1);
  battle.Run(2);
  EXPECT_FALSE(behind.IsImmune());  // He waits until he needs it.
  battle.Run(2.5f);
  EXPECT_TRUE(behind.IsImmune());
}

// The enemy with full health survives the shot and brings no cheer; the one with 100 health dies,
// and the attack rises by 20.
TEST(MsiaSkills, HangTigerCheersOnlyForGoals) {
  for (const float health : {1.f, 0.1f}) {
    SkillBattle battle;
    Card& tiger = battle.AddOwn(CardId::MsiaHangTiger, 3);
    battle.AddEnemy(3, health);
    battle.Cast(tiger);
    EXPECT_NEAR(SkillBattle::AttackOf(tiger), health < 1 ? 120 : 100, 0.1);
  }
}

TEST(MsiaSkills, SirRojakGivesAndTakesTheSame) {
  SkillBattle battle;
  Card& rojak = battle.AddOwn(CardId::MsiaSirRojak, 3);
  rojak.SetPassiveLevel(2);
  battle.AddEnemy(3);
  battle.Cast(rojak);
  int tastes = 0;
  // Chance picks the kind of buff, so all kinds are searched. Just one may have changed, and it
  // must be the same on both sides: 22 more here and 15 less there.
  for (int i = 0; i < ToInt(CardBuffType::Count); ++i) {
    const auto type = static_cast<CardBuffType>(i);
    const double gained = battle.Own().GetPlate(0).plateBuffs.GetAdditiveBonus(type);
    const double lost = battle.Enemies().GetPlate(0).plateBuffs.GetAdditiveBonus(type);
    tastes += gained > 0;
    EXPECT_NEAR(gained, gained > 0 ? 22 : 0, 1e-6);
    EXPECT_NEAR(lost, gained > 0 ? -15 : 0, 1e-6);
  }
  EXPECT_EQ(tastes, 1);
}

TEST(MsiaSkills, ShavedIceHealsAndCools) {
  SkillBattle battle;
  Card& support = battle.AddOwn(CardId::MsiaABCSupport, 3);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.5f);
  battle.Cast(support);
  // The heal of 4 percent makes 540 out of 500, and 12 percent more health turns that into 604.8.
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 540 * 1.12, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(hurt), 92, 0.1);
}

TEST(MsiaSkills, TheWarlockKeepsHisLastBit) {
  SkillBattle battle;
  Card& warlock = battle.AddOwn(CardId::MsiaWarlock, 3);
  battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.1f);
  battle.Cast(warlock);
  warlock.SetHealthPercent(0.06f);
  battle.Run(6);
  EXPECT_NEAR(warlock.HealthPercent(), 0.05, 0.001);
}

// What one card gains another must lose, so the test compares the two sides of the exchange. While
// he is healthy the warlock pays from his own health and leaves the enemy alone; at a fifth of it
// he draws from the enemy instead.
TEST(MsiaSkills, TheWarlockLendsAndDrains) {
  SkillBattle battle;
  Card& warlock = battle.AddOwn(CardId::MsiaWarlock, 3);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.1f);
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(warlock, 20);
  // The hurt card began with a tenth of 1000, so all above 100 came from the warlock.
  const double given = SkillBattle::HealthOf(hurt) - 100;
  EXPECT_GT(given, 10);
  EXPECT_NEAR(SkillBattle::HealthOf(warlock), 1000 - given, 1);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000, 1);

  warlock.SetHealthPercent(0.2f);
  battle.Cast(warlock, 2);
  const double taken = 1000 - SkillBattle::HealthOf(enemy);
  EXPECT_NEAR(taken, 9, 1);
  EXPECT_NEAR(SkillBattle::HealthOf(warlock), 200 + taken, 1);
  // All of it ends with him.
  warlock.KillThis(true);
  battle.Run(3);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - taken, 1);
}

}  // namespace
