/*
 * Plays small battles through a TestBattle and checks what the board, the cards, the hand, the
 * enemy waves and the timed queue do in them. Cards are put straight onto plates, which are named
 * by id; then either Run moves the clock on, or one call is judged by its result and by the events
 * it raises. What is expected right after a call, with no Run between, has to happen within that
 * call. What follows a Run may take that much time.
 */
#include "test_battle.h"

namespace {

using Ids = std::vector<int>;

// Keeps the order of the plates, so the comparisons below pin the order of a list as well as its
// content.
Ids IdsOf(const Plates& plates) {
  Ids ids;
  for (const Plate* plate : plates) ids.push_back(plate->Id());
  return ids;
}

// GetPlate takes either an id or two coordinates. The coordinates (0, 0) hold no plate and give
// null, while (2, 0) is plate 0, so a caller that walks the coordinates has to check for null. The
// two front plates lie at 560 and 720, mirrored around x = 640.
TEST(PlateGrid, NumbersAndLinksTheStandardLayout) {
  TestBattle battle;
  const PlateController& grid = battle.Own();
  EXPECT_EQ(grid.ActivePlateCount(), 8);
  EXPECT_EQ(IdsOf(grid.FrontlinePlates()), (Ids{0, 3, 6, 7}));
  EXPECT_EQ(IdsOf(grid.BacklinePlates()), (Ids{1, 4, 2, 5}));
  EXPECT_EQ(IdsOf(grid.GetCrossPlates(grid.GetPlate(3))), (Ids{3, 0, 6, 7, 2, 1}));
  EXPECT_EQ(grid.GetPlate(2, 0)->Id(), 0);
  EXPECT_EQ(grid.GetPlate(0, 0), nullptr);
  // The front of both sides is in the middle.
  EXPECT_NEAR(grid.GetPlate(0).Position().x, 560, 1);
  EXPECT_NEAR(battle.Enemies().GetPlate(0).Position().x, 720, 1);
}

TEST(Card, CardsStrikeUntilOneSideIsGone) {
  TestBattle battle;
  battle.PutOwn(CardId::NeuPizzaBoy, 3);
  Card& enemy = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3, 0.2f);
  // The plain reference must not be touched once the card is gone. This one can still be asked
  // afterwards and then turns false.
  const UseRef<Card> alive = enemy;
  battle.Run(30);
  EXPECT_FALSE(alive);
  EXPECT_TRUE(battle.Enemies().IsEmpty());
}

// One row for the hit test. Fields that a row leaves out keep their defaults, so the immune rows
// expect zero both as dealt and as lost.
struct Hit {
  const char* name;
  Number damage;
  DamageType type = DamageType::Normal;
  float immuneSeconds = 0;
  bool isKilled = false;
  Number reported{};  // As dealt.
  Number lost{};      // Of its health.
  DamageType shown = DamageType::Normal;
};

TEST(Card, AHitIsReportedAsDealtAndAsLost) {
  const Hit hits[] = {
      {.name = "part of its health", .damage = 10, .reported = 10, .lost = 10},
      {.name = "all of it", .damage = 100, .isKilled = true, .reported = 100, .lost = 100},
      {.name = "more than it has", .damage = 250, .isKilled = true, .reported = 250, .lost = 100},
      {.name = "an immune card", .damage = 1000, .immuneSeconds = 5, .shown = DamageType::ImmuneBlocked},
      {.name = "a small tick on an immune card",
       .damage = 1000,
       .type = DamageType::Minimal,
       .immuneSeconds = 5,
       .shown = DamageType::Minimal},
  };
  for (const Hit& hit : hits) {
    SCOPED_TRACE(hit.name);
    TestBattle battle;
    Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
    card.Stats().health = NumberValueMag(Number(100));
    if (hit.immuneSeconds > 0) card.SetImmunity(hit.immuneSeconds);
    // Two events tell of the same blow: DamagedTrueValue carries the full amount and Damaged what
    // the health really lost. For 250 against 100 health that is 250 and 100.
    DamagedInfo dealt, lost;
    card.DamagedTrueValue.Add([&](const DamagedInfo& info) { dealt = info; });
    card.Damaged.Add([&](const DamagedInfo& info) { lost = info; });
    DamageInfo damage{hit.damage, hit.type};
    EXPECT_EQ(battle.Enemies().GetPlate(3).Damage(damage, DamageVariety::Skill, nullptr), hit.isKilled);
    EXPECT_EQ(dealt.value, hit.reported);
    EXPECT_EQ(lost.value, hit.lost);
    EXPECT_EQ(dealt.type, hit.shown);
    // No time has run since the blow, so a killed card has to leave its plate before Damage
    // returns.
    EXPECT_EQ(battle.Enemies().GetPlate(3).IsEmpty(), hit.isKilled);
  }
}

// The listener kills the card in the middle of its own damage. Damage then returns false, because
// this blow is not what killed it, and Killed must not be raised a second time.
TEST(Card, ACardThatDiesInTheAnswerToItsBlowDiesOnce) {
  TestBattle battle;
  Card& card = battle.PutEnemy(CardId::MsiaSlipperAuntie, 3);
  int deaths = 0;
  card.Killed.Add([&](Card&, bool) { ++deaths; });
  card.BeforeDamaged.Add([&](DamagedInfo&) { card.KillThis(false); });
  DamageInfo damage{Number(100000), DamageType::Normal};
  EXPECT_FALSE(battle.Enemies().GetPlate(3).Damage(damage, DamageVariety::Skill, nullptr));
  EXPECT_EQ(deaths, 1);
}

TEST(Card, BuffsOfPlateAndSideCompoundAndKeepTheShareOfHealth) {
  TestBattle battle;
  Card& card = battle.PutOwn(CardId::NeuPizzaBoy, 3, 0.5f);
  const Number base = card.Stats().health.Value();
  // The plate gives 50% and the side 100%. They multiply, 1.5 * 2 = 3, where adding them up would
  // give 2.5. The card came in at half its health and stays at half of the larger maximum.
  battle.Own().GetPlate(3).AddBuff(CardBuffType::Health, 50);
  battle.Own().AddGlobalBuff(CardBuffType::Health, 100, BonusType::Other);
  EXPECT_NEAR((card.Stats().health.MaxValue() / base).ToDouble(), 3, 1e-6);
  EXPECT_NEAR(card.HealthPercent(), 0.5, 1e-6);
  // Minus 95% would leave 0.05 of the attack, but a tenth is the least that remains.
  battle.Own().GetPlate(3).AddBuff(CardBuffType::Attack, -95);
  EXPECT_NEAR((card.Stats().Attack().CurrentValue() / card.Stats().Attack().Value()).ToDouble(), 0.1, 1e-6);
}

TEST(Hand, AFriendStandsOnceAndANeutralStacksOntoItself) {
  struct Case {
    const char* name;
    CardId card;
    CardId onPlate;    // Of plate 3.
    CardId elsewhere;  // On plate 6.
    bool isStackingOff;
    bool isAllowed;
  };
  constexpr CardId None = CardId::Undefined;
  const Case cases[] = {
      {"a friend on an empty plate", CardId::FrdChef, None, None, false, true},
      {"a friend that stands elsewhere", CardId::FrdChef, None, CardId::FrdChef, false, false},
      {"a friend onto its copy", CardId::FrdChef, CardId::FrdChef, None, false, true},
      {"a friend onto another", CardId::FrdChef, CardId::FrdNurse, None, false, false},
      {"a neutral beside its copy", CardId::NeuPizzaBoy, None, CardId::NeuPizzaBoy, false, true},
      {"a neutral onto its copy", CardId::NeuPizzaBoy, CardId::NeuPizzaBoy, None, false, true},
      {"a neutral onto another card", CardId::NeuPizzaBoy, CardId::FrdChef, None, false, false},
      {"stacking is off", CardId::NeuPizzaBoy, CardId::NeuPizzaBoy, None, true, false},
  };
  // CanPlace and PlaceCardOnPlate have to agree. Placing is tried even where it is forbidden, and
  // then the card must stay in the hand.
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    TestBattle battle;
    if (c.onPlate != None) battle.PutOwn(c.onPlate, 3);
    if (c.elsewhere != None) battle.PutOwn(c.elsewhere, 6);
    battle.Hand().SetDisabledStack(c.isStackingOff);
    battle.Hand().ForceDraw(std::vector<CardId>{c.card});
    // The drawn card needs this time to reach the hand before it can be taken from there.
    battle.Run(1);
    Card& card = *battle.Hand().Hand().at(0);
    EXPECT_EQ(battle.Hand().CanPlace(card, battle.Own().GetPlate(3)), c.isAllowed);
    battle.Hand().PlaceCardOnPlate(card, battle.Own().GetPlate(3));
    EXPECT_EQ(battle.Hand().HandIsEmpty(), c.isAllowed);
    battle.Run(1);
    // A refused card leaves the plate as it was: ready if something stood there, as when stacking
    // is off, and not ready if it was empty.
    EXPECT_EQ(battle.Own().GetPlate(3).IsReady(), c.onPlate != None || c.isAllowed);
  }
}

// The card on the board stays the same object and takes the healing, from 0.3 to 0.6 of its
// health, so the reference to it still holds after the stacking.
TEST(Hand, ANeutralThatIsStackedHeals) {
  TestBattle battle;
  Card& onBoard = battle.PutOwn(CardId::NeuPizzaBoy, 3, 0.3f);
  battle.Hand().ForceDraw(std::vector<CardId>{CardId::NeuPizzaBoy});
  battle.Run(1);
  battle.Hand().PlaceCardOnPlate(*battle.Hand().Hand().at(0), battle.Own().GetPlate(3));
  battle.Run(1.5f);
  EXPECT_NEAR(onBoard.HealthPercent(), 0.6, 1e-5);
}

TEST(EnemyController, AWaveEndsOnceAndTheNextFollows) {
  TestBattle battle;
  const auto makeWave = [] {
    const CardStats& stats = *CardFactory::Instance().GetBaseStats(CardId::MsiaSlipperAuntie);
    std::vector<EnemyInWaveData> enemies;
    for (const int plate : {0, 3}) {
      enemies.push_back({CardId::MsiaSlipperAuntie, plate,
                         std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(1, stats))});
    }
    return std::make_shared<WaveData>(0, enemies);
  };
  int waves = 0, ends = 0;
  // Set before StartGame so that the first wave comes from here too. The comma counts the call and
  // then returns a wave with stats of its own.
  battle.Enemy().fetchWaveData = [&] { return ++waves, makeWave(); };
  battle.Enemy().WaveEnded.Add([&] { ++ends; });
  battle.Enemy().StartGame();
  battle.Run(3);
  EXPECT_TRUE(battle.Enemy().IsWaveReady());
  // A card that takes the place of another leaves the count as it was.
  battle.PutEnemy(CardId::MsiaDurianBoy, 3);
  EXPECT_EQ(battle.Enemy().CurrentWave()->enemiesLeft, 2);
  // Two enemies fall but the wave ends once, within the last KillThis. The next wave is fetched
  // some time later, hence the Run below.
  for (const int plate : {0, 3}) battle.Enemies().GetPlate(plate).Target()->KillThis(false);
  EXPECT_EQ(ends, 1);
  battle.Run(1.5f);
  EXPECT_EQ(waves, 2);
}

TEST(GameQueue, TicksAndEndsOnGameTime) {
  TestBattle battle;
  int ticks = 0, ends = 0;
  GameQueue::Instance()->SetUpdateSpeed(2);
  GameQueue::Instance()->AddEntry({.targets = {&battle.Own().GetPlate(0)},
                                   .duration = 1.01f,
                                   .onRemove = [&](Plate&) { ++ends; },
                                   .tick = 0.25f,
                                   .onTick = [&](Plate&) { ++ticks; }});
  battle.Run(0.4f);
  EXPECT_EQ(ends, 0);
  battle.Run(0.2f);
  EXPECT_EQ(ends, 1);
  EXPECT_GE(ticks, 3);
}

}  // namespace
