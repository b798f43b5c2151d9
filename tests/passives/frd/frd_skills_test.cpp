/*
 * Casts the skills of the Frd cards in a small staged battle and compares the outcome with
 * worked-out numbers. A test puts cards on numbered plates, sets the caster's passive level,
 * casts, lets some seconds pass and then reads the recorded hits or the health, attack and
 * immunity of the cards. Fresh cards have 1000 health and 100 attack, so expected values can be
 * read as percentages. The level has to be set before the cast that it should change, and cards
 * that a test adds later meet whatever earlier casts have left on the board.
 */
#include <gmock/gmock.h>

#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

using testing::ElementsAre;

using Hit = SkillBattle::Hit;

// The plates are numbered row by row: 0, then 1 2 3, then 4 5 6, then 7. The front is 0, 3, 6 and 7.
TEST(FrdSkills, HitTheRightEnemiesHardEnough) {
  // A hit is a plate and its damage, so {3, 180} is 180 percent of 100 attack on plate 3. The
  // order and number of hits count too. Homework splits 500 between two enemies, and the
  // Headmaster adds 8 percent of his first 65 with each strike: 65, 70.2, 75.4.
  const struct {
    const char* name;
    CardId caster;
    int level;
    std::vector<int> enemies;
    std::vector<Hit> hits;
    // Rows that leave this out cast once. The fighter needs two casts, as his column and his row
    // come one after the other.
    int casts = 1;
  } cases[] = {
      {"knives for the first two", CardId::FrdChef, 0, {0, 3, 7}, {{0, 180}, {3, 180}}},
      {"a sure critical hit on a row", CardId::FrdNerd, 0, {1, 3}, {{1, 330}, {3, 330}}},
      {"twice as hard from a healthy Nerd", CardId::FrdNerd, 1, {3}, {{3, 660}}},
      {"each wave is weaker", CardId::FrdMonk, 0, {3}, {{3, 60}, {3, 48}, {3, 36}}},
      {"or stronger", CardId::FrdMonk, 1, {3}, {{3, 36}, {3, 48}, {3, 60}}},
      {"and there are more", CardId::FrdMonk, 2, {3}, {{3, 36}, {3, 48}, {3, 72}, {3, 72}, {3, 72}}},
      {"one pick", CardId::FrdToothpicker, 0, {3}, {{3, 260}}},
      {"two picks", CardId::FrdToothpicker, 1, {3}, {{3, 260}, {3, 260}}},
      {"coins splash those beside", CardId::FrdRichman, 0, {1, 2, 3}, {{3, 240}, {2, 120}}},
      {"homework is shared", CardId::FrdStudentGirl, 0, {0, 3}, {{0, 250}, {3, 250}}},
      {"a column, a row, a kick", CardId::FrdTaekwando, 0, {3, 6}, {{6, 130}, {3, 130}, {3, 150}}, 2},
      {"detention for every neutral", CardId::FrdPrefectGuy, 0, {0, 3}, {{0, 140}, {3, 140}}},
      {"every survivor is struck harder", CardId::FrdHeadmaster, 1, {3}, {{3, 65}, {3, 70.2}, {3, 75.4}}},
      {"a slash", CardId::FrdLalaZai, 0, {3}, {{3, 500}}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& caster = battle.AddOwn(c.caster, 0);
    caster.SetPassiveLevel(c.level);
    for (const int plate : c.enemies) battle.AddEnemy(plate);
    // Seven seconds are enough for the waves and the late homework to land. No row adds up to the
    // 1000 health of an enemy, so nobody dies before the last hit.
    for (int i = 0; i < c.casts; ++i) battle.Cast(caster, 7);
    EXPECT_EQ(battle.hits, c.hits);
  }
}

// What a card of the own side has, seconds after another one has cast its skill.
TEST(FrdSkills, HelpTheirOwnSide) {
  // The bus ride keeps the share of health while the maximum grows and then heals: half of 1200 is
  // 600, and 8 percent of 1200 makes it 696. In first class it is 700 plus 16 percent of 1400,
  // which is 924.
  const struct {
    const char* name;
    CardId caster;
    int level;
    CardId helped;
    double health, maxHealth, attack;  // Half of 1000 and 100 at first.
    // One second shows the effect while it lasts; the row about wearing off waits for nine.
    float seconds = 1;
  } cases[] = {
      {"a vitamin shot, and he heals himself at once", CardId::FrdNurse, 0, CardId::FrdFisherman, 1200, 1200, 120},
      {"it wears off", CardId::FrdNurse, 0, CardId::FrdFisherman, 1000, 1000, 100, 9},
      {"only for friends", CardId::FrdNurse, 0, CardId::NeuPizzaBoy, 500, 1000, 100},
      {"waving heals neutrals", CardId::FrdPrincess, 0, CardId::NeuPizzaBoy, 560, 1000, 100},
      {"but no friends", CardId::FrdPrincess, 0, CardId::FrdFisherman, 500, 1000, 100},
      {"unless she has learned it", CardId::FrdPrincess, 1, CardId::FrdFisherman, 530, 1000, 100},
      {"overtime costs health", CardId::FrdLouSai, 0, CardId::NeuPizzaBoy, 475, 1000, 135},
      {"until the union wins", CardId::FrdLouSai, 1, CardId::NeuPizzaBoy, 500, 1000, 135},
      {"a ride on the bus", CardId::FrdBusDriver, 0, CardId::FrdFisherman, 696, 1200, 100},
      {"in first class", CardId::FrdBusDriver, 1, CardId::FrdFisherman, 924, 1400, 100},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    battle.AddEnemy(7);
    Card& caster = battle.AddOwn(c.caster, 3);
    caster.SetPassiveLevel(c.level);
    Card& helped = battle.AddOwn(c.helped, 2, 0.5f);
    battle.Cast(caster, c.seconds);
    EXPECT_NEAR(SkillBattle::HealthOf(helped), c.health, 1);
    EXPECT_NEAR(SkillBattle::MaxHealthOf(helped), c.maxHealth, 1);
    EXPECT_NEAR(SkillBattle::AttackOf(helped), c.attack, 0.1);
  }
}

// Reads each enemy twice: once while the weakness lasts, and again when it must have gone without
// a trace. The Headmaster's three strikes multiply, so 100 falls to 92, 84.64 and about 77.9, not
// to 76.
TEST(FrdSkills, WeakenTheEnemiesForATime) {
  const struct {
    CardId caster;
    int enemy;
    double maxHealth, attack;
  } cases[] = {
      {CardId::FrdChef, 3, 850, 100},
      {CardId::FrdRoadblocker, 3, 1000, 60},
      {CardId::FrdScoutBoy, 1, 1000, 80},
      {CardId::FrdHeadmaster, 3, 1000, 100 * 0.92 * 0.92 * 0.92},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.caster));
    SkillBattle battle;
    Card& caster = battle.AddOwn(c.caster, 0);
    Card& enemy = battle.AddEnemy(c.enemy);
    // Long enough for all three strikes of the Headmaster, and short enough that no weakness has
    // ended yet.
    battle.Cast(caster, 1.5f);
    EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), c.maxHealth, 1);
    EXPECT_NEAR(SkillBattle::AttackOf(enemy), c.attack, 0.1);
    battle.Run(9);
    EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), 1000, 1);
    EXPECT_NEAR(SkillBattle::AttackOf(enemy), 100, 0.1);
  }
}

// Three rewards on one board. The weak enemies have 100 health, less than any of the blows here,
// so they surely die and free their plates for the next part.
TEST(FrdSkills, KillsAreRewarded) {
  SkillBattle battle;
  Card& chef = battle.AddOwn(CardId::FrdChef, 0, 0.5f);
  chef.SetPassiveLevel(1);
  battle.AddEnemy(3, 0.1f);
  battle.Cast(chef);
  // The kill gives back 120, which is 12 percent of the chef's 1000 health.
  EXPECT_NEAR(SkillBattle::HealthOf(chef), 620, 1);

  Card& prefect = battle.AddOwn(CardId::FrdPrefectGuy, 3, 0.5f);
  prefect.SetPassiveLevel(1);
  for (const int plate : {0, 3}) battle.AddEnemy(plate, 0.1f);
  Card& spared = battle.AddEnemy(6, 0.1f, CardId::FrdFisherman);  // No neutral.
  battle.Cast(prefect);
  // The later steps need him alive, so the test stops here if the detention has struck him as
  // well.
  ASSERT_TRUE(spared.IsReady());
  spared.KillThis(true);
  // Two neutrals died by the detention: 500 + 2 * 80 for the prefect and 100 + 2 * 8 attack for
  // the chef. The fisherman's death just above adds nothing to either.
  EXPECT_NEAR(SkillBattle::HealthOf(prefect), 660, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(chef), 116, 0.1);

  Card& student = battle.AddOwn(CardId::FrdStudentGirl, 7);
  student.SetPassiveLevel(2);
  for (const int plate : {0, 3, 7}) battle.AddEnemy(plate, 0.1f);
  // The homework of 500 is shared by three, about 167 for each, which still kills enemies with 100
  // health. Her reward is a new charge.
  battle.Cast(student, 4);
  EXPECT_TRUE(student.Passive()->HasPassivesLeft());
}

TEST(FrdSkills, TheScoutEncouragesHisCampOnceHeHasLearnedItAndHasStruck) {
  SkillBattle battle;
  Card& scout = battle.AddOwn(CardId::FrdScoutBoy, 3);
  // The connects are called by hand, without a cast. Level 0 has to come first: no time passes
  // between the rounds, so the 15 attack gained at level 1 would still be there.
  for (const int level : {0, 1}) {
    scout.SetPassiveLevel(level);
    scout.OnPassiveConnect(1);
    EXPECT_NEAR(SkillBattle::AttackOf(scout), 100, 0.1);
    scout.OnPassiveConnect(2);
    EXPECT_NEAR(SkillBattle::AttackOf(scout), level > 0 ? 115 : 100, 0.1);
  }
}

TEST(FrdSkills, TheEngineerPatchesHimselfUp) {
  SkillBattle battle;
  Card& engineer = battle.AddOwn(CardId::FrdEngineer, 0, 0.1f);
  engineer.SetPassiveLevel(1);
  battle.Cast(engineer);
  // A tenth of the raised maximum of 1500 is 150, and another 30 percent of it, 450, makes 600.
  EXPECT_NEAR(SkillBattle::HealthOf(engineer), 600, 1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(engineer), 1500, 1);
}

TEST(FrdSkills, CriticalStrikesAddUpToTheKick) {
  SkillBattle battle;
  Card& fighter = battle.AddOwn(CardId::FrdTaekwando, 0);
  fighter.SetPassiveLevel(1);
  // Above 100, so that no strike can fail to be critical.
  fighter.Stats().damageKit.critChance = ValueMag(101);
  // The first three strikes add up to 1025 and would kill an enemy with 1000 health before the
  // fourth.
  battle.AddEnemy(3).Stats().health = NumberValueMag(Number(1e9));
  for (int i = 0; i < 4; ++i) battle.Cast(fighter, 2);
  // A critical 130 is 195 and a critical 150 is 225. Each critical strike before adds 20 percent,
  // so the second does 270 and the kick 400 * 1.4 = 560. The fourth cast begins the round anew,
  // without any bonus.
  EXPECT_THAT(battle.hits, ElementsAre(Hit{3, 195}, Hit{3, 225 * 1.2}, Hit{3, 400 * 1.4}, Hit{3, 195}));
}

TEST(FrdSkills, OnlyTheKickMakesImmune) {
  SkillBattle battle;
  Card& fighter = battle.AddOwn(CardId::FrdTaekwando, 0);
  battle.AddEnemy(3);
  for (const bool isKick : {false, false, true}) {
    battle.Cast(fighter);
    EXPECT_EQ(fighter.IsImmune(), isKick);
    battle.Run(1);
  }
}

// Plates 3 and 6 lie above each other at the front. Whichever the coins are thrown at, the other
// one gets the splash, so both must count eight hits and chance cannot change the result.
TEST(FrdSkills, CoinsSplashUpAndDown) {
  SkillBattle battle;
  Card& richman = battle.AddOwn(CardId::FrdRichman, 0);
  for (const int plate : {3, 6}) battle.AddEnemy(plate).Stats().health = NumberValueMag(Number(1e9));
  for (int cast = 0; cast < 8; ++cast) richman.OnPassiveConnect(1);  // At either of them, by chance.
  for (const int plate : {3, 6}) EXPECT_THAT(battle.DamageTo(plate), testing::SizeIs(8));
}

// The four small blows raise his 500 by 36 percent to 680. The strike uses this up, so the next
// one does 500 again.
TEST(FrdSkills, LalaZaiForgetsNothingUntilHeHasStruck) {
  SkillBattle battle;
  Card& lala = battle.AddOwn(CardId::FrdLalaZai, 3);
  Card& enemy = battle.AddEnemy(3);
  DamageInfo blow{1};
  for (int i = 0; i < 3; ++i) battle.Own().GetPlate(3).Damage(blow, DamageVariety::NormalAttack, nullptr);
  battle.Own().GetPlate(3).Damage(blow, DamageVariety::Skill, nullptr);
  battle.Cast(lala);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 500 * 1.36, 1);
  EXPECT_TRUE(lala.IsImmune());
  // Heals the enemy fully, so that the second strike can be read on its own.
  enemy.SetHealthPercent(1);
  battle.Cast(lala, 2);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 500, 1);
}

TEST(FrdSkills, SkillPointsMakeAHealthyNerdHitHarder) {
  SkillBattle battle;
  Card& nerd = battle.AddOwn(CardId::FrdNerd, 0, 0.5f);
  nerd.SetPassiveLevel(1);
  // Round brackets make twenty entries of 1 here, not the two entries 20 and 1. They raise the
  // health bonus by 60 percent: at half health it is 0.8 instead of 0.5, and 330 becomes 594.
  nerd.Passive()->InitUpgradePointCurrent(CardUpgradePointsRuntime(std::vector<int>(20, 1)));
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(nerd, 1);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 330 * (1 + 0.5 * 1.6), 1);
}

TEST(FrdSkills, HomeworkIsMarkedAfterTheStudentHasLeft) {
  SkillBattle battle;
  Card& student = battle.AddOwn(CardId::FrdStudentGirl, 0);
  student.SetPassiveLevel(1);
  student.Stats().damageKit.critChance = ValueMag(60);  // Twice that is sure.
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(student);
  student.KillThis(true);
  // The newcomer gets the very same Card object. The homework is still to come and must do the
  // student's critical 500 * 1.5 = 750, whatever the object holds by then.
  EXPECT_EQ(&battle.AddOwn(CardId::NeuPizzaBoy, 0), &student);
  battle.Run(5);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 750, 1);
}

// Plate 3 belongs to the front and plate 2 to the middle of the same row, so one card must be
// guarded and the other not.
TEST(FrdSkills, TheRoadblockerGuardsHisFrontline) {
  SkillBattle battle;
  Card& blocker = battle.AddOwn(CardId::FrdRoadblocker, 1);
  blocker.SetPassiveLevel(1);
  Card& front = battle.AddOwn(CardId::NeuPizzaBoy, 3);
  Card& back = battle.AddOwn(CardId::NeuPizzaBoy, 2);
  battle.AddEnemy(6);
  battle.Cast(blocker);
  EXPECT_TRUE(front.IsImmune());
  EXPECT_FALSE(back.IsImmune());
}

}  // namespace
