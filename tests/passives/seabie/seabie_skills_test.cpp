/*
 * Plays the skills of single Seabie cards in small battles and compares health, attack, immunity,
 * recorded hits and whirlpools with fixed numbers. A test puts cards on numbered plates of a
 * SkillBattle, sets up levels, chances or whirlpools, and sets the skill off with Cast or
 * OnPassiveConnect. Run lets more time pass before the results are read. The sums start from 1000
 * health and 100 attack per card, and an enemy is refilled where the loss from a single blow is to
 * be read.
 */
#include "board/plates/game_tag_effects.h"
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

// A blow from an enemy's plate; returns what the struck card lost.
double Strike(SkillBattle& battle, Card& struck, int enemyPlate, DamageVariety source = DamageVariety::NormalAttack) {
  const double before = SkillBattle::HealthOf(struck);
  DamageInfo blow{Number(100)};
  // The enemy plate goes along as the source of the blow, so counters and whirlpool bonuses can
  // look at it. It may be empty: two tests strike from a plate where no enemy stands.
  struck.CurrentPlate()->Damage(blow, source, &battle.Enemies().GetPlate(enemyPlate));
  return before - SkillBattle::HealthOf(struck);
}

// One that whirls without hurting.
void OpenWhirlpool(SkillBattle& battle, const std::vector<int>& enemyPlates) {
  Plates plates;
  for (const int id : enemyPlates) plates.push_back(&battle.Enemies().GetPlate(id));
  // Zero damage leaves the enemies' health to the skill under test, so a loss can be put down to
  // that skill alone.
  GameTagEffects::ApplyWhirlpool(plates, DamageVariety::Skill, nullptr, Number(0), 60);
}

int CountWhirlpools(SkillBattle& battle) {
  // The tag belongs to the plate, so whirlpools on empty plates count too.
  return static_cast<int>(std::ranges::count_if(
      battle.Enemies().ActivePlates(), [](const Plate* plate) { return plate->HasTag(GameTagId::Whirlpool); }));
}

// With a whirlpool under the enemy all gains double. Traced for factor 2: the bite takes 440, max
// health grows by 600 to 1600, and health goes from 500 to 976. Of that, 300 is the half share
// kept of the new max health and 176 is 0.4 of the bite.
TEST(SeabieSkills, AnglerPuffBitesHarderInAWhirlpool) {
  for (const int factor : {1, 2}) {
    SkillBattle battle;
    Card& angler = battle.AddOwn(CardId::SeabieAnglerPuff, 3, 0.5f);
    angler.SetPassiveLevel(1);
    Card& enemy = battle.AddEnemy(3);
    if (factor == 2) OpenWhirlpool(battle, {3});
    battle.Cast(angler);
    EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 220 * factor, 1);
    EXPECT_NEAR(SkillBattle::MaxHealthOf(angler), 1000 + 300 * factor, 1);
    EXPECT_NEAR(SkillBattle::HealthOf(angler), 500 + 150 * factor + 88 * factor, 1);
  }
}

TEST(SeabieSkills, AnglerPuffReturnsBlowsWhileHeIsPuffed) {
  SkillBattle battle;
  Card& angler = battle.AddOwn(CardId::SeabieAnglerPuff, 3);
  Card& enemy = battle.AddEnemy(3);
  // Refills the enemy first, so what it has lost afterwards is the return of this one blow. The
  // angler himself must lose the full 100 each time, puffed or not.
  const auto returned = [&](DamageVariety source) {
    enemy.SetHealthPercent(1);
    EXPECT_NEAR(Strike(battle, angler, 3, source), 100, 0.1);
    return std::round(1000 - SkillBattle::HealthOf(enemy));
  };
  EXPECT_EQ(returned(DamageVariety::NormalAttack), 0);
  battle.Cast(angler, 5);
  EXPECT_EQ(returned(DamageVariety::NormalAttack), 25);
  EXPECT_EQ(returned(DamageVariety::Skill), 0);
  battle.Cast(angler, 5);  // The first time is over, the second is not.
  EXPECT_EQ(returned(DamageVariety::NormalAttack), 25);
  // The second puff still held 5 after its cast and must be gone after 9.
  battle.Run(4);
  EXPECT_EQ(returned(DamageVariety::NormalAttack), 0);
}

// He gives 30 but keeps 50 for himself: from 70 health just 20 can go, and at 30 he is below that
// floor already, where the gift must be zero and not negative. Level 1 doubles what arrives, not
// what he pays.
TEST(SeabieSkills, KraggoGivesWhatHeCanSpare) {
  const struct {
    const char* name;
    float health;
    int level;
    double given, received;
  } cases[] = {
      {"a share of his health", 0.5f, 0, 30, 30},
      {"which others double", 0.5f, 1, 30, 60},
      {"not his last bit", 0.07f, 0, 20, 20},
      {"nothing when that is gone", 0.03f, 0, 0, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& kraggo = battle.AddOwn(CardId::SeabieKraggo, 3, c.health);
    Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.5f);
    kraggo.SetPassiveLevel(c.level);
    // The expected amounts are for both connections together.
    for (const int id : {5, 1}) kraggo.OnPassiveConnect(id);
    EXPECT_NEAR(SkillBattle::HealthOf(kraggo), c.health * 1000 - c.given, 0.1);
    EXPECT_NEAR(SkillBattle::HealthOf(hurt), 500 + c.received, 0.1);
  }
}

TEST(SeabieSkills, KraggoDigsInAndComesBack) {
  for (const int level : {0, 2}) {
    SkillBattle battle;
    Card& kraggo = battle.AddOwn(CardId::SeabieKraggo, 3, 0.3f);
    kraggo.SetPassiveLevel(level);
    battle.Cast(kraggo, 1);
    EXPECT_TRUE(kraggo.IsReady());  // Nobody needs him.
    // The hurt card arrives after the cast, so the skill that was kept ready now starts during
    // Run, without a second cast.
    battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.5f);
    battle.Run(1);
    // Plate 3 holds no enemy here; the blow just has to find him dug in and take nothing.
    EXPECT_EQ(Strike(battle, kraggo, 3), 0);
    battle.Run(5);
    EXPECT_TRUE(kraggo.IsReady());
    EXPECT_NEAR(SkillBattle::HealthOf(kraggo), level == 2 ? 540 : 420, 0.1);
    EXPECT_EQ(CountWhirlpools(battle), level == 2 ? 4 : 2);
  }
}

// Mobidus goes from 1000 to 700 in four blows: 100 before the bubble, 100 from a skill, which the
// bubble lets through, 60 from a weakened normal attack, and 40 from one out of a whirlpool. The
// burst then gives him 50 and takes 100 from the enemy.
TEST(SeabieSkills, MobidusBubbleWeakensBlowsAndBursts) {
  SkillBattle battle;
  Card& mobidus = battle.AddOwn(CardId::SeabieMobidus, 3);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.5f);
  Card& enemy = battle.AddEnemy(3);
  mobidus.SetPassiveLevel(2);
  EXPECT_NEAR(Strike(battle, mobidus, 3), 100, 0.1);
  battle.Cast(mobidus);
  EXPECT_NEAR(Strike(battle, mobidus, 3, DamageVariety::Skill), 100, 0.1);
  EXPECT_NEAR(Strike(battle, mobidus, 3), 60, 0.1);
  // The whirlpool lies under an empty plate, away from the enemy whose health is checked at the
  // end.
  OpenWhirlpool(battle, {4});
  EXPECT_NEAR(Strike(battle, mobidus, 4), 40, 0.1);
  // Each of the two weakened blows heals 15, whatever its size; the two blows of 100 heal nothing.
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 500 + 2 * 15, 0.1);
  battle.Run(6);
  EXPECT_NEAR(SkillBattle::HealthOf(mobidus), 700 + 50, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 900, 0.1);
}

TEST(SeabieSkills, SnipperFiresHarderEachTime) {
  SkillBattle battle;
  Card& snipper = battle.AddOwn(CardId::SeabieSnipper, 3);
  Card& enemy = battle.AddEnemy(3);
  // Each shot adds 15 to the first 110 until five raises reach 185. The seventh shot shows that it
  // stops there.
  for (const int damage : {110, 125, 140, 155, 170, 185, 185}) {
    enemy.SetHealthPercent(1);
    battle.Cast(snipper, 1);
    EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - damage, 1);
  }
}

TEST(SeabieSkills, LaserAndStompHitTwiceAsHardInAWhirlpool) {
  for (const CardId id : {CardId::SeabieSnipper, CardId::SeabieZoziga}) {
    SCOPED_TRACE(ToName(id));
    SkillBattle battle;
    Card& caster = battle.AddOwn(id, 3);
    for (const int plate : {0, 3}) battle.AddEnemy(plate);
    // Zoziga mostly stirs the sea under both instead.
    for (int tries = 0; tries < 100; ++tries) {
      OpenWhirlpool(battle, {3});
      caster.OnPassiveConnect(1);
      if (!battle.hits.empty()) break;
      // Whirlpools stirred by this try have to run out before the next one, since one left under
      // plate 0 would double that hit as well. The hits recorded meanwhile are dropped, as the
      // loop takes a recorded hit for the stomp.
      battle.Run(8);
      battle.hits.clear();
      for (const Plate* plate : battle.Enemies().GetOccupiedPlates()) plate->Target()->SetHealthPercent(1);
    }
    // Fails here if none of the tries brought a hit, before the first entry for plate 0 is read.
    ASSERT_EQ(battle.hits.size(), 2u);
    EXPECT_EQ(battle.DamageTo(3), Damage{battle.DamageTo(0).at(0) * 2});
  }
}

// Songs alternate between healing the own side and hurting the enemies, two waves each. A healing
// wave is 0.6 of her raised attack of 115, so 69; a hurting one is 0.6 of the plain 100, so 60.
// With no enemy left the fourth song heals again, which makes six healing waves in all.
TEST(SeabieSkills, MermeiSingsInTurn) {
  SkillBattle battle;
  Card& mermei = battle.AddOwn(CardId::SeabieMermei, 3);
  Card& hurt = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.1f);
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(mermei, 8);
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 100 + 2 * 69, 1);  // By her attack, which she has raised.
  battle.Cast(mermei, 6);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 2 * 60, 1);
  EXPECT_NEAR(SkillBattle::AttackOf(enemy), 85, 0.1);
  battle.Cast(mermei, 8);
  enemy.KillThis(true);
  battle.Cast(mermei, 8);  // It is the enemies' turn, but nobody would listen.
  EXPECT_NEAR(SkillBattle::HealthOf(hurt), 100 + 6 * 69, 1);
}

TEST(SeabieSkills, MenListenLongerAndWhirlpoolsAddWaves) {
  SkillBattle battle;
  Card& mermei = battle.AddOwn(CardId::SeabieMermei, 3);
  Card& man = battle.AddOwn(CardId::NeuPizzaBoy, 0, 0.1f);
  Card& enemy = battle.AddEnemy(3);
  mermei.SetPassiveLevel(2);
  OpenWhirlpool(battle, {0, 3, 4});
  // After 9 her own bonus has ended while the man still has his 115. Compared with two waves
  // without whirlpools, four have healed him by then, and the next song hurts the enemy with five.
  battle.Cast(mermei, 9);
  EXPECT_NEAR(SkillBattle::AttackOf(mermei), 100, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(man), 115, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(man), 100 + 4 * 69, 1);
  battle.Cast(mermei, 9);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 5 * 60, 1);
}

// All ghosts on the own side, with 100 attack and no will of their own.
std::vector<Card*> TameGhosts(SkillBattle& battle) {
  std::vector<Card*> ghosts;
  for (const Plate* plate : battle.Own().GetPlatesWithCard(CardId::SeabieDavyBonesGhost)) {
    Card& ghost = *ghosts.emplace_back(plate->Target());
    // Takes the ghost's own attacks away, so that enemies lose health to its burst and not to its
    // blows in between.
    ghost.InitAttack(nullptr);
    ghost.Stats().passiveChance = ValueMag(0);
    ghost.Stats().Attack() = NumberValueMag(Number(100));
  }
  return ghosts;
}

// The first deadly hit must leave the ghost on its plate and the enemy at 1000; the second sets
// off the burst, which costs the enemy the ghost's attack of 100.
TEST(SeabieSkills, AGhostOutlastsADeadlyHitThenBursts) {
  SkillBattle battle;
  Card& davy = battle.AddOwn(CardId::SeabieDavyBones, 3);
  Card& enemy = battle.AddEnemy(3);
  battle.Cast(davy, 2);
  const std::vector<Card*> ghosts = TameGhosts(battle);
  ASSERT_EQ(ghosts.size(), 1u);
  EXPECT_NEAR(ghosts[0]->HealthPercent(), 0.4, 0.01);
  enemy.SetHealthPercent(1);
  for (const double left : {1000, 900}) {
    DamageInfo deadly{Number(1000000)};
    ghosts[0]->CurrentPlate()->Damage(deadly, DamageVariety::Skill, nullptr);
    EXPECT_NEAR(SkillBattle::HealthOf(enemy), left, 0.1);
  }
}

TEST(SeabieSkills, GhostsStrengthenTheirCaptainAndGoWithHim) {
  SkillBattle battle;
  Card& davy = battle.AddOwn(CardId::SeabieDavyBones, 3);
  Card& enemy = battle.AddEnemy(3);
  // With Davy on plate 3 this leaves two plates free, one for each ghost to come.
  for (const int plate : {0, 1, 2, 4, 5}) battle.AddOwn(CardId::NeuPizzaBoy, plate);
  davy.SetPassiveLevel(1);
  for (const size_t count : {1, 2}) {
    battle.Cast(davy, 2);
    ASSERT_EQ(TameGhosts(battle).size(), count);
  }
  // The board is full now: whirlpools, until one opens under the enemy.
  while (!battle.Enemies().GetPlate(3).HasTag(GameTagId::Whirlpool)) davy.OnPassiveConnect(1);
  battle.Run(0.3f);
  // Each ghost adds 0.15 to the factor of 1.2, so a whirlpool of 10 hits for 15.
  EXPECT_NEAR(battle.hits.back().damage, 10 * (1.2 + 2 * 0.15), 0.1);

  enemy.SetHealthPercent(1);
  davy.KillThis(false);
  EXPECT_TRUE(battle.Own().GetPlatesWithCard(CardId::SeabieDavyBonesGhost).empty());
  // The first ghost bursts with the bonus of both, 130, the second with its own alone, 115, which
  // leaves 755.
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - (100 + 2 * 15) - (100 + 15), 1);
}

// The gifts exclude each other: the fish gets immunity and attack but keeps 1000 max health, while
// the other card gets 250 max health and no immunity.
TEST(SeabieSkills, SeaQueenProtectsHerOwnKind) {
  SkillBattle battle;
  Card& queen = battle.AddOwn(CardId::SeabieSeaQueen, 3);
  Card& fish = battle.AddOwn(CardId::SeabieAnglerPuff, 1);
  Card& other = battle.AddOwn(CardId::NeuPizzaBoy, 0);
  battle.AddEnemy(3);
  queen.SetPassiveLevel(2);
  battle.Cast(queen, 5.5f);
  EXPECT_TRUE(fish.IsImmune());
  EXPECT_FALSE(other.IsImmune());
  EXPECT_NEAR(SkillBattle::AttackOf(fish), 120, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(fish), 1000, 0.1);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(other), 1250, 0.1);
}

TEST(SeabieSkills, ZozigaStompsOrStirsTheSea) {
  for (const int level : {0, 2}) {
    int stomps = 0, whirls = 0, both = 0;
    for (uint64_t seed = 0; seed < 60; ++seed) {
      SkillBattle battle;
      Card& zoziga = battle.AddOwn(CardId::SeabieZoziga, 3);
      Card& enemy = battle.AddEnemy(3);
      zoziga.SetPassiveLevel(level);
      // Seeded after the setup, so that random numbers drawn while placing cards cannot shift the
      // choice.
      Random::Game().Seed(seed);
      zoziga.OnPassiveConnect(1);
      const bool isStomped = SkillBattle::HealthOf(enemy) < 1000;
      const bool isWhirled = CountWhirlpools(battle) == 8;
      EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), isStomped ? 800 : 1000, 0.1);
      stomps += isStomped && !isWhirled;
      whirls += isWhirled && !isStomped;
      both += isWhirled && isStomped;
    }
    // Each connect must do something; a stomp together with whirlpools may appear at level 2 but
    // not at level 0.
    EXPECT_EQ(stomps + whirls + both, 60);
    EXPECT_GT(stomps, 0);
    EXPECT_GT(whirls, 30);
    EXPECT_EQ(both > 0, level == 2);
  }
}

TEST(SeabieSkills, SwordfishEndsWithHisStrongestSlash) {
  for (const bool isLucky : {false, true}) {
    SkillBattle battle;
    Card& swordfish = battle.AddOwn(CardId::SeabieSwordfish, 3);
    Card& enemy = battle.AddEnemy(3);
    swordfish.Stats().damageKit.critChance = ValueMag(isLucky ? 100 : 0);
    battle.Cast(swordfish, 2);
    EXPECT_EQ(battle.DamageTo(3), isLucky ? Damage({150, 150, 150, 330}) : Damage(4, 100));
    EXPECT_EQ(CountWhirlpools(battle), 0);
    // Four lucky slashes take 780, so without a refill the second cast would kill the enemy.
    enemy.SetHealthPercent(1);
    swordfish.SetPassiveLevel(2);
    battle.Cast(swordfish, 2);
    EXPECT_EQ(CountWhirlpools(battle), isLucky ? 1 : 0);
    EXPECT_NEAR(SkillBattle::AttackOf(swordfish), isLucky ? 132 : 100, 0.1);
  }
}

TEST(SeabieSkills, SeahorseLooksWhoIsAround) {
  SkillBattle battle;
  Card& seahorse = battle.AddOwn(CardId::SeabieSeahorse, 3);
  for (const int plate : {0, 1}) battle.AddOwn(CardId::NeuPizzaBoy, plate);
  battle.AddOwn(CardId::SeabieMermei, 2);
  seahorse.SetPassiveLevel(1);
  battle.Cast(seahorse, 6.6f);
  // The bonus must hold at 6.6 and be gone 2 later.
  EXPECT_NEAR(SkillBattle::MaxHealthOf(seahorse), 1420, 0.1);
  battle.Run(2);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(seahorse), 1000, 0.1);
}

TEST(SeabieSkills, ScubaHitsARowAndAColumn) {
  SkillBattle battle;
  Card& scuba = battle.AddOwn(CardId::SeabieScuba, 3);
  std::vector<Card*> enemies;
  for (const int plate : {3, 1, 4, 5}) enemies.push_back(&battle.AddEnemy(plate));
  scuba.SetPassiveLevel(1);
  scuba.Passive()->InitUpgradePointCurrent(CardUpgradePointsRuntime(std::vector<int>(65, 1)));  // Sure whirlpools.
  scuba.OnPassiveConnect(1);
  for (const Card* enemy : enemies) {
    const bool isCrossed = enemy == enemies[0] || enemy == enemies[1];
    EXPECT_NEAR(SkillBattle::HealthOf(*enemy), isCrossed ? 870 : 1000, 0.1);
  }
  // Six whirlpools but four enemies: at least two lie on empty plates.
  EXPECT_EQ(CountWhirlpools(battle), 6);
}

}  // namespace
