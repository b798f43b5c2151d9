#include "board/sides/player_deck.h"
#include "looks/effect.h"
#include "records/ids/card_ids.h"
#include "support/run_with_cards.h"
#include "tap/tap_controller.h"

namespace {

// Every test is played at the normal speed of the game and at triple speed.
class Arcana : public RunWithCards, public testing::WithParamInterface<float> {
 protected:
  Arcana() { Begin(); }

  void Begin() {
    Enter();
    Run(2);
    Mode().SetGameplaySpeed(GetParam());
    hits.clear();
    Enemies().PlateDamaged.Add([this](Plate& plate, DamageInfo& hit, Plate*) {
      hits.push_back({plate.Id(), hit.value.ToDouble()});
    });
  }

  static void Cast(PokerCardsId id) {
    Take({id});
    Cards().AssignSkill(0, id);
    Cards().PlayActiveCard(0);
  }
  void Pass(double gameSeconds) { Run(static_cast<float>(gameSeconds) / GetParam()); }

  static size_t Ticks(double interval, double seconds) { return static_cast<size_t>(seconds / interval + 0.01); }

  static double Health(const Card& card) { return SkillBattle::HealthOf(card); }
  static void Strike(const Card& card, int damage, Plate* from = nullptr) {
    DamageInfo hit{damage};
    card.CurrentPlate()->Damage(hit, DamageVariety::NormalAttack, from);
  }
  static int ShownEffects() {
    const auto all = Own().node.Parent()->GetAllInChildren<Effect>();
    return static_cast<int>(std::ranges::count_if(all, [](const Effect* effect) { return effect->node.IsShown(); }));
  }

  using Hits = std::vector<SkillBattle::Hit>;
  Hits hits;  // On the enemies.
};
INSTANTIATE_TEST_SUITE_P(Speed, Arcana, testing::Values(1.f, 3.f));

TEST_P(Arcana, BuffsHoldForTheirSecondsAlsoForWhoComesLater) {
  using Stat = double (*)(const Card&);
  const Stat attack = SkillBattle::AttackOf, health = SkillBattle::MaxHealthOf;
  const Stat speed = [](const Card& card) { return 1.0 / card.Stats().attackTime.CurrentValue(); };
  const Stat crit = [](const Card& card) { return 1.0 * card.Stats().damageKit.critChance.CurrentValue(); };
  const Stat brains = [](const Card&) { return Mode().GetTotalBrainsGainAdditive(); };
  const struct {
    PokerCardsId id;
    std::vector<Stat> stats;
    size_t percent, seconds;
    bool hasDelay = false, weakensEnemies = false;
  } cases[] = {{XIStrength, {attack}, 0, 1},
               {VHierophant, {health}, 1, 0, true},
               {VIIChariot, {speed, crit}, 0, 1, true},
               {XXIWorld, {attack}, 0, 1, true},
               {XFortune, {brains}, 0, 1},
               {XIIHangedMan, {attack, health}, 0, 1, false, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    Begin();
    Card& card = c.weakensEnemies ? AddEnemy(0) : AddOwn(0);
    card.Stats().damageKit.critChance = ValueMag(10);
    std::vector<double> before;
    for (const Stat stat : c.stats) before.push_back(stat(card));
    const auto expectFactor = [&](double factor, const char* when) {
      for (size_t i = 0; i < before.size(); ++i) EXPECT_NEAR(c.stats[i](card) / before[i], factor, 0.001) << when;
    };
    const double factor = 1 + Says(c.id, c.percent) / (c.weakensEnemies ? -100 : 100);
    Cast(c.id);
    if (c.hasDelay) {
      Pass(RowOf(c.id).values[2] - 0.2);
      expectFactor(1, "during the delay");
      Pass(0.2);
    }
    Pass(0.2);
    expectFactor(factor, "at first");
    Pass(Says(c.id, c.seconds) - 0.6);
    expectFactor(factor, "until the end");
    Pass(0.8);
    expectFactor(1, "after it");
  }
  Cast(XIStrength);
  EXPECT_NEAR(SkillBattle::AttackOf(AddOwn(5)), 100 + Says(XIStrength, 0), 0.01) << "it lies on the empty plate";
}

TEST_P(Arcana, ProtectionHoldsForItsSeconds) {
  const struct {
    PokerCardsId id;
    size_t seconds;
    double delay = 0;
  } cases[] = {{VIIIJustice, 0}, {XIVTemperance, 0}, {XXIWorld, 1, RowOf(XXIWorld).values[2]}};
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    Begin();
    const Card& card = AddOwn(3);
    Plate* enemy = AddEnemy(3).CurrentPlate();
    Cast(c.id);
    Pass(c.delay + Says(c.id, c.seconds) - 0.3);
    Strike(card, 100, enemy);
    EXPECT_EQ(Health(card), 1000);
    Pass(0.6);
    Strike(card, 100, enemy);
    EXPECT_EQ(Health(card), 900);
  }
}

TEST_P(Arcana, TemperanceSetsChargesThatOutlastIt) {
  const Card& card = AddOwn(3);
  const Card& arriving = Send(Hand(), CardId::NeuPizzaBoy, 4);
  const int effectsBefore = ShownEffects();
  Cast(XIVTemperance);
  Cast(XIVTemperance);
  Pass(Says(XIVTemperance, 0) + 4);
  EXPECT_EQ(arriving.ImmortalCharge(), 0);
  EXPECT_LE(ShownEffects(), effectsBefore + 1) << "one counter, and no stray one";
  for (int i = 1; i <= Says(XIVTemperance, 1); ++i) Strike(card, 5000);
  EXPECT_EQ(Health(card), 1);
  Strike(card, 5000);
  EXPECT_TRUE(Own().GetPlate(3).IsEmpty());
}

TEST_P(Arcana, StrikesComeInTheirRhythmWithTheDamageOfTheCast) {
  maxHealth = 10'000'000;
  const struct {
    PokerCardsId id;
    double damage, interval, seconds;
  } cases[] = {
      {XVIIStar, 3 * Says(XVIIStar, 0), Says(XVIIStar, 1), Says(XVIIStar, 2)},
      {XIXSun, 3 * Says(XIXSun, 0), Says(XIXSun, 1), Says(XIXSun, 2)},
      {XVIIIMoon, 3 * Says(XVIIIMoon, 2), Says(XVIIIMoon, 0), Says(XVIIIMoon, 3)},
      // Crits are 50 % stronger, and the void doubles each of them once.
      {XXJudgement, 3 * Says(XXJudgement, 0) * 1.5 * 2, Says(XXJudgement, 1), Says(XXJudgement, 2)},
      {VILovers, Says(VILovers, 0) * 1.5 * 2, 0.9, Says(VILovers, 1)},
      {XVITower, maxHealth * Says(XVITower, 0) / 1000 / Says(XVITower, 1), 0.1, Says(XVITower, 1)},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    Begin();
    AddOwn(1);
    Card& best = AddOwn(2);
    best.Stats().Attack() = NumberValueMag(Number(300));
    AddEnemy(5).CurrentPlate()->AddPlateTag(GameTagId::Void);
    Cast(c.id);
    best.KillThis(true);
    Pass(c.seconds + 3);
    EXPECT_EQ(hits, Hits(Ticks(c.interval, c.seconds), {5, c.damage}));
  }
}

TEST_P(Arcana, WithoutCardsTheTapIsTheMeasureAndLateEnemiesAreStruck) {
  maxHealth = 10'000'000;
  Cast(XVIIStar);
  Pass(2);
  AddEnemy(6);
  Pass(1);
  ASSERT_FALSE(hits.empty());
  EXPECT_NEAR(hits[0].damage, Mode().Parts().tap->CurrentTapDamage().ToDouble() * Says(XVIIStar, 0) / 100, 0.01);
}

TEST_P(Arcana, TheSunBurnsHotterOnOil) {
  AddOwn(0);
  AddEnemy(0).CurrentPlate()->AddPlateTag(GameTagId::Oily);
  AddEnemy(1).CurrentPlate()->AddPlateTag(GameTagId::BigOil);
  AddEnemy(2);
  Cast(XIXSun);
  Pass(Says(XIXSun, 1) * 1.5);
  const double plain = Says(XIXSun, 0);
  EXPECT_EQ(hits, (Hits{{0, 2 * plain}, {1, 4 * plain}, {2, plain}}));
}

TEST_P(Arcana, HealsComeInTheirRhythm) {
  const struct {
    PokerCardsId id;
    double amount, interval, seconds;
  } cases[] = {{IIIEmpress, 100 * Says(IIIEmpress, 0) / Says(IIIEmpress, 1), 0.1, Says(IIIEmpress, 1)},
               {XVIIIMoon, 10 * Says(XVIIIMoon, 1), Says(XVIIIMoon, 0), Says(XVIIIMoon, 3)}};
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    Begin();
    Card& card = AddOwn(4);
    size_t ticks = 0;
    Cast(c.id);
    for (int frame = 0; frame < (c.seconds + 2) * 60 / GetParam(); ++frame) {
      card.SetHealth(1);
      app.Step();
      if (Health(card) == 1) continue;
      ASSERT_NEAR(Health(card), 1 + c.amount, 0.01);
      ++ticks;
    }
    EXPECT_EQ(ticks, Ticks(c.interval, c.seconds));
  }
}

TEST_P(Arcana, TheFoolWipesOutOneSideOrTheOther) {
  std::set<bool> ownSideFell;
  for (int round = 0; round < 10; ++round) {
    for (const int plate : {0, 7}) {
      if (Own().GetPlate(plate).IsEmpty()) AddOwn(plate);
      if (Enemies().GetPlate(plate).IsEmpty()) AddEnemy(plate);
    }
    Cast(XXIIFool);
    Pass(RowOf(XXIIFool).values[1] - 0.2);
    EXPECT_EQ(Own().GetOccupiedPlates().size() + Enemies().GetOccupiedPlates().size(), 4u) << "it charges first";
    Pass(0.5);
    EXPECT_EQ((Own().IsEmpty() ? Enemies() : Own()).GetOccupiedPlates().size(), 2u);
    EXPECT_NE(Own().IsEmpty(), Enemies().IsEmpty());
    ownSideFell.insert(Own().IsEmpty());
  }
  EXPECT_EQ(ownSideFell.size(), 2u);
}

TEST_P(Arcana, TheMagicianFillsHandAndDraws) {
  for (const int plate : {0, 1, 2}) Hand().PlaceCardOnPlate(*Hand().Hand()[0], Own().GetPlate(plate));
  Run(1);
  ASSERT_FALSE(Hand().HandIsFull());
  for (int cast = 0; cast < 2; ++cast) {
    Mode().Parts().drawLimit->SetCurrentCount(0);
    Cast(IMagician);
    Run(2);
    EXPECT_EQ(Hand().CardsInHandCount(), Hand().MaxCardsInHand());
    EXPECT_TRUE(Mode().Parts().drawLimit->Maxed());
  }
}

TEST_P(Arcana, ThePriestessHealsWhoStoodThereAtTheCast) {
  const Card& hurt = AddOwn(0, 0.01f);
  Cast(IIPriestess);
  Card& late = Send(Hand(), CardId::NeuPizzaBoy, 1);
  late.SetHealthPercent(0.5f);
  EXPECT_NEAR(Health(hurt), 10, 0.01);
  Pass(RowOf(IIPriestess).values[1] + 0.2);
  EXPECT_NEAR(Health(hurt), std::min(1000.0, 10 + 10 * Says(IIPriestess, 0)), 0.01);
  EXPECT_FALSE(late.IsFullHealth());
}

TEST_P(Arcana, TheEmperorLetsFriendsUseTheirSkills) {
  maxHealth = 10'000'000;
  AddEnemy(3);
  Card& chef = AddOwn(0, 1, CardId::FrdChef);
  int skills = 0;
  chef.PassiveStarted.Add([&](Card&) { ++skills; });
  Cast(IVEmperor);
  Run(12);
  EXPECT_EQ(skills, static_cast<int>(Says(IVEmperor, 0)));
}

TEST_P(Arcana, TheHermitStrikesTheLastEnemyWithEverybodysAttack) {
  AddOwn(0), AddOwn(1), AddEnemy(0);
  Card& last = AddEnemy(1, 0.9f);
  Cast(IXHermit);
  EXPECT_EQ(hits, Hits{});
  Pass(RowOf(IXHermit).values[0] + 0.2);
  EXPECT_EQ(hits, (Hits{{1, 400}}));
  Cast(IXHermit);
  last.KillThis(true);
  Pass(3);
  EXPECT_EQ(hits.size(), 1u) << "his target has gone";
}

TEST_P(Arcana, DeathTakesOneOfTheWeakened) {
  const auto threshold = static_cast<float>(Says(XIIIDeath, 0) / 100);
  AddEnemy(0, threshold + 0.01f), AddEnemy(1, threshold), AddEnemy(2, 0.01f);
  for (const size_t left : {2u, 1u, 1u}) {
    Cast(XIIIDeath);
    EXPECT_EQ(Enemies().GetOccupiedPlates().size(), left);
  }
  EXPECT_TRUE(Enemies().GetPlate(0).IsReady());
}

TEST_P(Arcana, TheDevilTakesFromTheToughestButNeverKillsIt) {
  const Card& weaker = AddOwn(0);
  maxHealth = 2000;
  const Card& toughest = AddOwn(1);
  maxHealth = 10'000'000;
  AddEnemy(2), AddEnemy(7);
  Cast(XVDevil);
  EXPECT_NEAR(Health(toughest), 2000 - 20 * Says(XVDevil, 1), 0.01);
  EXPECT_EQ(hits, (Hits{{2, 20 * Says(XVDevil, 0)}, {7, 20 * Says(XVDevil, 0)}}));
  for (int i = 0; i < 10; ++i) Cast(XVDevil);
  EXPECT_EQ(Health(toughest), 1);
  EXPECT_EQ(Health(weaker), 1000);
}

TEST_P(Arcana, NoneLeavesAnythingBehindOnAnEmptyBoardOrWhenItsTargetsDie) {
  const auto clearBoard = [] {
    for (const PlateController* side : {&Own(), &Enemies()}) {
      for (const Plate* plate : side->GetOccupiedPlates()) plate->Target()->KillThis(true);
    }
  };
  Run(3);
  const int effectsBefore = ShownEffects();
  for (const PokerCardsId id : PokerCardsConstant::Arcana()) Cast(id);
  for (const PokerCardsId id : PokerCardsConstant::Arcana()) {
    AddOwn(3), AddEnemy(3, 0.3f);
    Cast(id);
    Pass(0.3);
    clearBoard();
  }
  Pass(Says(XFortune, 1) + 1);
  EXPECT_EQ(ShownEffects(), effectsBefore);
  EXPECT_EQ(Mode().GetTotalBrainsGainAdditive(), 1);
  for (const Card* card : {&AddOwn(3), &AddEnemy(3)}) {
    EXPECT_EQ(SkillBattle::AttackOf(*card), 100);
    Strike(*card, 100, card->CurrentPlate());
    EXPECT_EQ(Health(*card), 900);
  }
}

TEST_P(Arcana, WhatIsShownForSomeSecondsEndsWithThem) {
  for (const auto& [id, seconds] : {std::pair{XIXSun, Says(XIXSun, 2)}, {XVITower, Says(XVITower, 1)}}) {
    Run(2);
    const int effectsBefore = ShownEffects();
    Cast(id);
    Pass(seconds - 0.5);
    EXPECT_GT(ShownEffects(), effectsBefore);
    Pass(0.5);
    Run(1);
    EXPECT_EQ(ShownEffects(), effectsBefore) << ToName(id);
  }
}

}  // namespace
