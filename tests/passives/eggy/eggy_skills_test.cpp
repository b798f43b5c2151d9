/*
 * Pins down the numbers of the Eggy cards' skills in small battles. A test places cards on
 * numbered plates, sets a passive level where it matters, casts for some seconds and reads health,
 * attack or occupied plates. Placed cards begin with 1000 health and 100 attack unless a test
 * changes that, so an expected attack of 85 reads as 15 % less and a health factor of 0.5f as 500.
 * Tables of cases get a fresh battle for each row, so no effect carries over.
 */
#include "records/ids/card_ids.h"
#include "support/skill_battle.h"

namespace {

TEST(EggySkills, PtahWrapsTheLeastOfHisNeutrals) {
  const struct {
    const char* name;
    std::vector<CardId> neutrals;  // From plate 1 on.
    int wrapped;                   // The plate.
    CardId risen;
  } cases[] = {
      {"the living first", {CardId::EggyMummyLvOne, CardId::NeuPizzaBoy}, 2, CardId::EggyMummyLvOne},
      {"then the weakest mummy", {CardId::EggyMummyLvTwo, CardId::EggyMummyLvOne}, 2, CardId::EggyMummyLvTwo},
      {"it grows", {CardId::EggyMummyLvThree, CardId::EggyMummyLvTwo}, 2, CardId::EggyMummyLvThree},
      {"the strongest falls to dust", {CardId::EggyMummyLvThree}, 1, NoCard},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& ptah = battle.AddOwn(CardId::EggyPtah, 0);
    // Plate 0 is Ptah's, so neutral i lands on plate i + 1, with 500 health. Wrapping one costs
    // the enemy 6 % of that: 1000 - 0.06 * 500 = 970.
    for (size_t i = 0; i < c.neutrals.size(); ++i) battle.AddOwn(c.neutrals[i], static_cast<int>(i) + 1, 0.5f);
    const Card& enemy = battle.AddEnemy(5);
    battle.Cast(ptah, 0.4f);
    EXPECT_EQ(battle.Own().GetPlate(c.wrapped).CardId(), c.risen);
    EXPECT_NEAR(SkillBattle::HealthOf(enemy), 970, 0.1);  // 6 % of what the wrapped one had left.
  }
}

TEST(EggySkills, PtahRaisesMummiesFromTheSand) {
  for (const int level : {0, 1, 2}) {
    SkillBattle battle;
    Card& ptah = battle.AddOwn(CardId::EggyPtah, 0);
    ptah.SetPassiveLevel(level);
    battle.AddEnemy(5);
    battle.Cast(ptah, 0.4f);
    const Plates occupied = battle.Own().GetOccupiedPlates();
    // Level 0 raises one mummy beside Ptah; from level 1 on there are Ptah and seven mummies.
    EXPECT_EQ(occupied.size(), level > 0 ? 8u : 2u);
    // Raised mummies do not have the round figures of placed cards, so their usual health is
    // worked out here.
    const double usual =
        CardStatsComposer::CreateGameStats(1, *CardFactory::Instance().GetBaseStats(CardId::EggyMummyLvOne))
            .health.MaxValue()
            .ToDouble();
    EXPECT_NEAR(occupied[1]->Target()->Stats().health.Value().ToDouble(), level > 1 ? usual * 1.5 : usual, 0.1);
  }
}

TEST(EggySkills, TarvubisStrikesTheColumnOpposite) {
  const struct {
    const char* name;
    int level;
    int enemy;
    double first, second;
  } cases[] = {
      {"opposite, always critical", 0, 1, 450, 450},
      {"elsewhere, plain", 0, 3, 170, 170},
      {"as hard from level 1 on", 1, 3, 450, 450},
      {"the void doubles what is critical", 2, 1, 450, 900},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& tarvubis = battle.AddOwn(CardId::EggyTarvubis, 3);
    tarvubis.SetPassiveLevel(c.level);
    // Two hits take up to 450 + 900 = 1350, more than the usual 1000 health; with 10000 the enemy
    // lives to take both.
    battle.AddEnemy(c.enemy).Stats().health = NumberValueMag(Number(10000));
    battle.Cast(tarvubis, 1);
    EXPECT_TRUE(tarvubis.IsImmune());
    battle.Cast(tarvubis, 1);
    EXPECT_EQ(battle.DamageTo(c.enemy), (Damage{c.first, c.second}));
  }
}

TEST(EggySkills, IsetHealsMummiesAtTheirOwnRate) {
  SkillBattle battle;
  Card& iset = battle.AddOwn(CardId::EggyIset, 0);
  iset.SetPassiveLevel(2);
  const Card& neutral = battle.AddOwn(CardId::NeuPizzaBoy, 1, 0.5f);
  const Card& mummy = battle.AddOwn(CardId::EggyMummyLvOne, 2, 0.2f);
  battle.Cast(iset, 1.5f);  // Two ticks. No enemy is needed for it.
  // Over two ticks the neutral goes from 0.50 to 0.51, half a percent a tick, and the mummy from
  // 0.20 to 0.22, one percent a tick.
  EXPECT_NEAR(neutral.HealthPercent(), 0.51, 0.001);
  EXPECT_NEAR(mummy.HealthPercent(), 0.22, 0.001);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(neutral), 1200, 0.1);
  EXPECT_TRUE(mummy.IsImmune());
  EXPECT_FALSE(neutral.IsImmune());
}

TEST(EggySkills, TefnutSharpensOnlyNeutralsAndMummies) {
  SkillBattle battle;
  Card& tefnut = battle.AddOwn(CardId::EggyTefnut, 0);
  const Card& other = battle.AddOwn(CardId::EggyMinato, 3);
  battle.Cast(tefnut);
  EXPECT_TRUE(tefnut.Passive()->HasPassivesLeft());
  tefnut.AddPassive(-1);
  const Card& neutral = battle.AddOwn(CardId::NeuPizzaBoy, 1);
  const Card& mummy = battle.AddOwn(CardId::EggyMummyLvOne, 2);
  // Ptah is counted with the mummies: he gains 25, where the neutral gains 15.
  const Card& king = battle.AddOwn(CardId::EggyPtah, 4);
  battle.Cast(tefnut);
  EXPECT_NEAR(SkillBattle::AttackOf(other), 100, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(neutral), 115, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(mummy), 125, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(king), 125, 0.1);
}

TEST(EggySkills, MinatoChargesWhenHisPillarsStand) {
  SkillBattle battle;
  Card& minato = battle.AddOwn(CardId::EggyMinato, 1);
  // Enough health to outlast the 15 seconds of this battle.
  battle.AddEnemy(3).Stats().health = NumberValueMag(Number(1000000));
  battle.Cast(minato, 2);
  EXPECT_EQ(battle.Own().GetPlatesWithCard(CardId::EggyPillar).size(), 1u);
  minato.SetPassiveLevel(1);
  battle.Cast(minato, 2);
  EXPECT_EQ(battle.Own().GetPlatesWithCard(CardId::EggyPillar).size(), 4u);
  EXPECT_TRUE(battle.Own().GetPlate(2).IsEmpty());
  battle.Cast(minato, 9);  // 2.5 seconds for each.
  EXPECT_NEAR(SkillBattle::AttackOf(minato), 115, 0.1);
  // The bonus of 15 does not last: two seconds later the attack is back at 100.
  battle.Run(2);
  EXPECT_NEAR(SkillBattle::AttackOf(minato), 100, 0.1);
}

TEST(EggySkills, OsirisPaysForHisBeamAndKillsFireAgain) {
  SkillBattle battle;
  Card& osiris = battle.AddOwn(CardId::EggyOsiris, 0);
  osiris.SetPassiveLevel(2);
  // With 100 health this enemy dies of the first beam, and its death sets off the second one
  // without another cast.
  battle.AddEnemy(3, 0.1f);
  battle.Cast(osiris, 0.35f);
  EXPECT_NEAR(SkillBattle::HealthOf(osiris), 900, 0.1);
  const Card& enemy = battle.AddEnemy(0);
  battle.Run(2);
  // He pays a tenth of what he has: 1000 - 100 = 900, then 900 - 90 = 810. The second enemy loses
  // 320 and another 90, as much as he paid.
  EXPECT_NEAR(SkillBattle::HealthOf(osiris), 810, 0.1);
  EXPECT_NEAR(SkillBattle::HealthOf(enemy), 1000 - 320 - 90, 0.1);

  // Down to a quarter, he gains by the cast: he ends with 1600 health, above the 1000 he began
  // with, and 8 % more attack, while the enemy loses 15 %.
  osiris.SetHealthPercent(0.25f);
  battle.Cast(osiris, 1);
  EXPECT_NEAR(SkillBattle::HealthOf(osiris), 1600, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(osiris), 108, 0.1);
  EXPECT_NEAR(SkillBattle::AttackOf(enemy), 85, 0.1);
}

TEST(EggySkills, ShapSharesHisPain) {
  const struct {
    int level;
    float health;
    double friendLoses, left;
  } cases[] = {
      {0, 0.5f, 50, 450 + 60}, {1, 0.5f, 25, 450 + 120}, {2, 0.1f, 5, 300},  // Too little to kill: he sheds his skin.
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.level);
    SkillBattle battle;
    Card& shap = battle.AddOwn(CardId::EggyShap, 0, c.health);
    shap.SetPassiveLevel(c.level);
    const Card& other = battle.AddOwn(CardId::NeuPizzaBoy, 1);
    const Card& mummy = battle.AddOwn(CardId::EggyMummyLvOne, 2);
    battle.AddEnemy(3, 0.04f);
    battle.Cast(shap, 1);
    EXPECT_NEAR(SkillBattle::HealthOf(other), 1000 - c.friendLoses, 0.1);
    EXPECT_NEAR(SkillBattle::HealthOf(mummy), 1000, 0.1);
    EXPECT_NEAR(SkillBattle::HealthOf(shap), c.left, 0.1);
  }
}

TEST(EggySkills, ThothRewritesTheLineHeStandsIn) {
  const struct {
    const char* name;
    int plate;
    int level;
    double health, maxHealth, attack;    // Of his neighbour.
    double enemyMaxHealth, enemyAttack;  // In the same line.
  } cases[] = {
      {"in front: health", 3, 0, 0.56, 1200, 100, 850, 100},
      {"all of it from level 1 on", 3, 1, 1, 1200, 100, 850, 100},
      {"behind: attack", 1, 0, 0.56, 1000, 120, 1000, 85},
      {"twice as much from level 1 on", 1, 1, 0.56, 1000, 140, 1000, 70},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& thoth = battle.AddOwn(CardId::EggyThoth, c.plate);
    thoth.SetPassiveLevel(c.level);
    const Card& neighbour = battle.AddOwn(CardId::NeuPizzaBoy, c.plate + 3, 0.5f);
    const Card& enemy = battle.AddEnemy(c.plate);
    // The two hits are set off by hand, so the health can be read in between; the second must not
    // heal again.
    thoth.OnPassiveConnect(1);
    EXPECT_NEAR(neighbour.HealthPercent(), c.health, 0.001);
    thoth.OnPassiveConnect(2);
    EXPECT_NEAR(neighbour.HealthPercent(), c.health, 0.001) << "healed once";
    // In front, 1000 health becomes 1200 for the neighbour and 850 for the enemy; behind, 100
    // attack becomes 120 and 85, and level 1 doubles both steps to 140 and 70.
    EXPECT_NEAR(SkillBattle::MaxHealthOf(neighbour), c.maxHealth, 0.1);
    EXPECT_NEAR(SkillBattle::AttackOf(neighbour), c.attack, 0.1);
    EXPECT_NEAR(SkillBattle::MaxHealthOf(enemy), c.enemyMaxHealth, 0.1);
    EXPECT_NEAR(SkillBattle::AttackOf(enemy), c.enemyAttack, 0.1);
  }
}

TEST(EggySkills, TheScarabQueenFillsHerSideThenDrivesIt) {
  SkillBattle battle;
  Card& queen = battle.AddOwn(CardId::EggyScarabQueen, 0, 0.5f);
  queen.SetPassiveLevel(2);
  battle.AddEnemy(3).Stats().health = NumberValueMag(Number(1000000));
  // Five fishermen and the queen take plates 0 to 5, so the scarabs are looked for on 6 and 7.
  for (const int plate : {1, 2, 3, 4, 5}) battle.AddOwn(CardId::FrdFisherman, plate);
  battle.Cast(queen, 2);
  for (const int plate : {6, 7}) EXPECT_EQ(battle.Own().GetPlate(plate).CardId(), CardId::EggyScarabMelee);
  const Card& scarab = *battle.Own().GetPlate(6).Target();
  // Read before the second cast, which changes the scarab.
  const double attack = SkillBattle::AttackOf(scarab);
  const float attackTime = scarab.Stats().attackTime.CurrentValue();
  battle.Cast(queen);
  EXPECT_NEAR(scarab.Stats().attackTime.CurrentValue(), attackTime / 1.3f, 0.01);
  EXPECT_NEAR(SkillBattle::MaxHealthOf(queen), 1120, 0.1);
  // Two scarabs heal her by their attack: an attack of 50 would bring her from 0.5 to 0.5 + 2 * 50
  // / 1000 = 0.6.
  EXPECT_NEAR(queen.HealthPercent(), 0.5 + 2 * attack / 1000, 0.01);
}

TEST(EggySkills, TheScarabAssassinStabsTheHealthyAgain) {
  // 390 off 2000 leave 80.5 %, off 4000 they leave 90.25 %. Level 0 strikes again at the second
  // figure but not at the first, level 1 already at the first; a dead enemy gives no second stab.
  const struct {
    const char* name;
    int level;
    double health;
    bool again;
  } cases[] = {
      {"hurt enough", 0, 2000, false},  // 390 leave it 80 %.
      {"not enough from level 1 on", 1, 2000, true},
      {"still healthy", 0, 4000, true},
      {"dead", 1, 300, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SkillBattle battle;
    Card& assassin = battle.AddOwn(CardId::EggyScarabAssassin, 0);
    assassin.SetPassiveLevel(c.level);
    battle.AddEnemy(3).Stats().health = NumberValueMag(Number(c.health));
    battle.Cast(assassin, 0.35f);
    EXPECT_EQ(assassin.Passive()->HasPassivesLeft(), c.again);
  }
}

}  // namespace
