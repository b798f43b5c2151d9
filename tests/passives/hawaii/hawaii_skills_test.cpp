/*
 * Casts the skills of the Hawaii cards on a staged battlefield and checks damage, buffs, oil on
 * the plates and cards that change or build others. Many of the tests run one scene at several
 * passive levels, since a level can add an effect or replace one. Oil links several skills: it
 * lies on plates as a tag, and fire that strikes there becomes stronger. Damage is compared as an
 * ordered list for one plate, while health and attack are read from the cards, which start at 1000
 * and 100.
 */
#include "board/plates/game_tag_effects.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

using Spill = void (*)(float seconds, const Plates& targets);

// Lays both kinds of oil on the same plates. Fire must then follow the thicker one alone: four
// times the dry damage, not two times four.
void SpillBoth(float seconds, const Plates& targets) {
  GameTagEffects::ApplyOil(seconds, targets);
  GameTagEffects::ApplyBigOil(seconds, targets);
}

// At level 0 the drummer raises attack but heals nobody, so the hurt fisherman stays at 500. At
// level 1 he gives 40, which is 4 percent of 1000, and only to the front.
TEST(HawaiiSkills, DrumFlamerCountsHisFriends) {
  SkillBattle battle;
  Card& drummer = battle.AddOwn(CardId::HawaiiDrumFlamer, 0);
  Card& hurt = battle.AddOwn(CardId::FrdFisherman, 3, 0.5f);
  Card& neutral = battle.AddOwn(CardId::NeuPizzaBoy, 1, 0.5f);
  battle.AddEnemy(3);
  battle.Cast(drummer);
  EXPECT_NEAR(SkillBattle::AttackOf(neutral), 110, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 500, 0.1);
  battle.Run(9);
  drummer.SetPassiveLevel(1);
  battle.Cast(drummer);
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 540, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(neutral), 500, 0.1);  // Stands behind.
}

// A strike is followed by twelve ticks of a tenth of its damage. From level 1 on, oil ends in a
// burst as big as all of that together: 300 + 12 * 30 = 660, or 1320 on thick oil.
TEST(HawaiiSkills, FlamemonBurnsARowAndHotterOnOil) {
  const struct {
    const char* name;
    int level;
    Spill spill;
    double first, tick, burst;
  } cases[] = {
      {"dry", 1, nullptr, 150, 15, 0},
      {"oil at level 0", 0, GameTagEffects::ApplyOil, 300, 30, 0},
      {"oil bursts", 1, GameTagEffects::ApplyOil, 300, 30, 300 + 12 * 30},
      {"the thicker oil counts", 1, SpillBoth, 600, 60, 600 + 12 * 60},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& flamemon = battle.AddOwn(CardId::HawaiiFlamemon, 0);
    flamemon.SetPassiveLevel(c.level);
    // On thick oil an enemy takes 2640 in all, so 1000 health would not last to the burst.
    for (const int plate : {2, 3}) battle.AddEnemy(plate).Stats().health = NumberValueMag(Number(10000));
    // The oil has to lie there before the cast. It is given 20 seconds, well beyond the 8 that are
    // watched.
    if (c.spill) c.spill(20, battle.Enemies().ActivePlates());
    battle.Cast(flamemon, 8);
    const Damage damage = battle.DamageTo(2);
    // Twelve ticks, with the strike put before them and the burst, if there is one, behind. The
    // comparison thus checks the order as well as the sums.
    Damage expected(12, c.tick);
    expected.insert(expected.begin(), c.first);
    if (c.burst > 0) expected.push_back(c.burst);
    EXPECT_EQ(damage, expected);
  }
}

// The oil lands on plate 2, the middle of the row, although the enemy stands behind it on plate 1.
// Level 1 lays thick oil instead of the thin one, not on top of it, and takes 15 percent of the
// enemy's maximum health.
TEST(HawaiiSkills, OilmonSlipsOverTheForemostLine) {
  for (const int level : {0, 1}) {
    SkillBattle battle;
    Card& oilmon = battle.AddOwn(CardId::HawaiiOilmon, 0);
    oilmon.SetPassiveLevel(level);
    Card& enemy = battle.AddEnemy(1);
    battle.Cast(oilmon);
    EXPECT_TRUE(battle.Enemies().GetPlate(2).HasTag(level > 0 ? GameTagId::BigOil : GameTagId::Oily));
    EXPECT_FALSE(battle.Enemies().GetPlate(2).HasTag(level > 0 ? GameTagId::Oily : GameTagId::BigOil));
    EXPECT_FALSE(battle.Enemies().GetPlate(3).HasTag(GameTagId::BigOil));
    EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), level > 0 ? 850 : 1000, 0.1);
  }
}

// Level 1 adds immunity for the card behind her, and level 2 doubles what the enemy loses, from 15
// to 30 attack. She herself is immune at each of these levels.
TEST(HawaiiSkills, RaindancerKeepsHerSideDry) {
  const struct {
    int level;
    double enemyAttack;
    bool behindIsImmune;
  } cases[] = {{0, 85, false}, {1, 85, true}, {2, 70, true}};
  for (const auto& c : cases) {
    SkillBattle battle;
    Card& dancer = battle.AddOwn(CardId::HawaiiRaindancer, 3);
    dancer.SetPassiveLevel(c.level);
    const Card& behind = battle.AddOwn(CardId::NeuPizzaBoy, 1);
    const Card& enemy = battle.AddEnemy(3);
    battle.Cast(dancer);
    EXPECT_TRUE(dancer.IsImmune());
    EXPECT_EQ(behind.IsImmune(), c.behindIsImmune);
    EXPECT_NEAR(SkillBattle::AttackOf(enemy), c.enemyAttack, 0.1);
  }
}

// A wave adds 25 to the one before, or 40 from level 1 on. With a fifth of his health he falls
// back to 120, but at level 2 the second wave jumps to 320, five steps of 40 above the first, and
// stays there.
TEST(HawaiiSkills, SurfmonsWavesGrowUntilHeFallsOff) {
  const struct {
    const char* name;
    int level;
    float health;
    Damage waves;
  } cases[] = {
      {"each one is stronger", 0, 1, {120, 145, 170}},
      {"more so from level 1 on", 1, 1, {120, 160, 200}},
      {"badly hurt he begins anew", 1, 0.2f, {120, 120, 120}},
      {"at level 2 he rides the biggest", 2, 0.2f, {120, 320, 320}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& surfmon = battle.AddOwn(CardId::HawaiiSurfmon, 0, c.health);
    surfmon.SetPassiveLevel(c.level);
    battle.AddEnemy(3);
    // The three waves do 760 at most, so the enemy lives to take the last one.
    for (int i = 0; i < 3; ++i) battle.Cast(surfmon, 1.5f);
    EXPECT_EQ(battle.DamageTo(3), c.waves);
  }
}

TEST(HawaiiSkills, HondoFrownsAndSmiles) {
  SkillBattle battle;
  Card& hondo = battle.AddOwn(CardId::HawaiiLono, 0);
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(hondo, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(enemy), 80, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), 850, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(hondo), 100, 0.1);
  // At level 2 the same skill also turns to himself: attack, maximum health and one charge of
  // immortality, none of which level 0 gave him.
  hondo.SetPassiveLevel(2);
  battle.Cast(hondo, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(hondo), 120, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(hondo), 1150, 0.1);
  EXPECT_EQ(hondo.ImmortalCharge(), 1);
}

TEST(HawaiiSkills, PeleHealsFromHerLava) {
  SkillBattle battle;
  Card& pele = battle.AddOwn(CardId::HawaiiPele, 0, 0.5f);
  const Card& enemy = battle.AddEnemy(3);
  SpillBoth(20, {&battle.Enemies().GetPlate(3)});
  battle.Cast(pele);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 560, 0.1);
  // She gets back 40 percent of the damage done: 0.4 * 560 = 224.
  EXPECT_NEAR(SkillBattle::HealthOf(pele), 500 + 224, 0.1);
}

// Her rage depends on health and level: at level 1 half of her health is still enough to keep calm
// and 0.4 is not, while at level 2 half is too little. Calming down at 0.7 takes her back to level
// 0, and at level 2 she does not calm down.
TEST(HawaiiSkills, PeleRagesAndCalmsDown) {
  const struct {
    const char* name;
    CardId before;
    int level;
    float health;
    CardId after;
    int levelAfter;
  } cases[] = {
      {"she keeps calm", CardId::HawaiiPele, 1, 0.5f, CardId::HawaiiPele, 1},
      {"she has had enough", CardId::HawaiiPele, 1, 0.4f, CardId::HawaiiPeleTransformed, 1},
      {"sooner at level 2", CardId::HawaiiPele, 2, 0.5f, CardId::HawaiiPeleTransformed, 2},
      {"still angry", CardId::HawaiiPeleTransformed, 1, 0.5f, CardId::HawaiiPeleTransformed, 1},
      {"she calms down", CardId::HawaiiPeleTransformed, 1, 0.7f, CardId::HawaiiPele, 0},
      {"never at level 2", CardId::HawaiiPeleTransformed, 2, 0.7f, CardId::HawaiiPeleTransformed, 2},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& pele = battle.AddOwn(c.before, 3, c.health);
    pele.SetPassiveLevel(c.level);
    pele.AddPassive(2);       // They wait for an enemy.
    battle.Cast(pele, 0.9f);  // No enemy is needed for her rage.
    // The card is looked up again on its plate, as the change may have put another one there.
    const Card* now = battle.Own().GetPlate(3).Target();
    ASSERT_TRUE(now);
    // The cast adds a third charge to the two. Without an enemy nothing is spent unless she
    // changes, which costs one; the other two must pass to her new shape.
    EXPECT_EQ(now->Passive()->PassivesLeft(), c.before == c.after ? 3 : 2);
    EXPECT_EQ(now->Id(), c.after);
    EXPECT_EQ(now->MyPassiveLevel(), c.levelAfter);
    EXPECT_NEAR(now->HealthPercent(), c.health, 0.01);
  }
}

TEST(HawaiiSkills, RagingPeleBurnsEverybody) {
  SkillBattle battle;
  Card& pele = battle.AddOwn(CardId::HawaiiPeleTransformed, 3, 0.5f);
  pele.SetPassiveLevel(3);
  const Card& other = battle.AddOwn(CardId::NeuPizzaBoy, 0);
  battle.AddEnemy(1);
  battle.Cast(pele, 1);
  // A tick is 15 percent of her attack: 18 of the raised 120, where 100 would give 15.
  EXPECT_EQ(battle.DamageTo(1), (Damage{160, 18}));  // She gets stronger before the fire takes its strength from her.
  EXPECT_NEAR(SkillBattle::AttackOf(pele), 120, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(other), 100, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(other), 1200, 0.1);
  EXPECT_NEAR(pele.HealthPercent(), 0.52, 0.001);
}

// Three casts fill the plates before, behind and below him, in this order. With all three taken,
// the fourth cast has nothing to build and strengthens machines and friends instead.
TEST(HawaiiSkills, AenjinearBuildsThenOils) {
  SkillBattle battle;
  Card& aenjinear = battle.AddOwn(CardId::HawaiiAenjinear, 2);  // Has a plate before, behind and below him.
  aenjinear.SetPassiveLevel(2);
  const Card& fire = battle.AddOwn(CardId::HawaiiFlamemon, 7);
  // Far more health than the machines can take while the casts go on, so there is an enemy to the
  // end.
  battle.AddEnemy(3).Stats().health = NumberValueMag(Number(1000000));
  const std::pair<int, CardId> machines[] = {
      {3, CardId::HawaiiAenjinearShield}, {1, CardId::HawaiiAenjinearCatapult}, {5, CardId::HawaiiAenjinearCannon}};
  for (const auto& [plate, machine] : machines) {
    EXPECT_TRUE(battle.Own().GetPlate(plate).IsEmpty());
    battle.Cast(aenjinear, 2);
    ASSERT_EQ(battle.Own().GetPlate(plate).CardId(), machine);
    EXPECT_TRUE(battle.Own().GetPlate(plate).Target()->IsImmune());
  }
  Card& shield = *battle.Own().GetPlate(3).Target();
  shield.SetHealthPercent(0.5f);
  // Read before the cast, because a machine need not have the usual 100 attack. The check is
  // therefore for a quarter more than before.
  const double attack = SkillBattle::AttackOf(shield);
  battle.Cast(aenjinear);
  EXPECT_NEAR(shield.HealthPercent(), 0.7, 0.001);
  EXPECT_NEAR(SkillBattle::AttackOf(shield), attack * 1.25, attack * 0.01);
  EXPECT_NEAR(SkillBattle::AttackOf(fire), 125, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(aenjinear), 100, 0.1);
}

}  // namespace
