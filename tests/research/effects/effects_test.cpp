#include <map>

#include "board/card/card.h"
#include "core/texts/wx_localization.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "support/tap_challenge_game.h"
#include "tap/auto_tap.h"
#include "tap/special_tap.h"

namespace {

using Numbers = std::map<std::string, double>;
using enum TapChallengeUpgradeType;

const TapChallengeUpgradeFactory& Factory() { return TapChallengeUpgradeFactory::Instance(); }

struct Change {
  const char* number;
  double times = 1, plus = 0;
  double percent = 0, sum = 0, pieces = 0;  // So many times what the node's levels add.
};
Change Times(const char* number, double factor) { return {.number = number, .times = factor}; }
Change Plus(const char* number, double more) { return {.number = number, .plus = more}; }
Change Percent(const char* number) { return {.number = number, .percent = 1}; }
Change Sum(const char* number) { return {.number = number, .sum = 1}; }
Change Pieces(const char* number) { return {.number = number, .pieces = 1}; }  // None is cut in two.

struct NodeCase {
  TapChallengeUpgradeType node;
  int level;
  std::vector<Change> changes;
};

// Bought one after the other, so later rows build on earlier ones.
const std::vector<NodeCase> Nodes = {
    {SlingshotResearch, 1, {}},
    {AddTapDamage, 50, {Percent("tap damage")}},
    {AddTapCritChance, 10, {Percent("crit chance")}},
    {AddTapCritDamage, 25, {Percent("crit damage")}},
    {AutoTapCount, 2, {Sum("auto taps")}},
    {AutoTapDamageMultiplier, 30, {Percent("auto tap share")}},
    {SpecialResearch, 1, {}},
    {DoubleTapChance, 2, {Sum("double chance")}},
    {DoubleTapDamage, 20, {Percent("double damage")}},
    {BurstTapChance, 8, {Sum("burst chance")}},
    {BurstTapDamage, 20, {Percent("burst damage")}},
    {MultiTapChance, 8, {Sum("multi chance")}},
    {MultiTapDamage, 30, {Percent("multi damage")}},
    {HeroicTapChance, 10, {Sum("heroic chance")}},
    {HeroicTapDamage, 20, {Percent("heroic damage")}},
    {VigupleChance, 3, {Sum("double chance"), Sum("burst chance")}},
    {DoubleLuck, 3, {Sum("double luck")}},
    {BurstLuck, 4, {Sum("burst luck")}},
    {SpecialStoneDamage, 40, {Percent("double damage"), Percent("burst damage"), Percent("multi damage")}},
    {ChallengeResearch, 1, {}},
    {ChallengeTime, 12, {Sum("seconds")}},
    {ChallengeAddFoeDummyHp, 5, {Percent("target health")}},
    {ChallengeAddFoeDummyCount, 1, {Pieces("targets")}},
    {ChallengeAddAllyDummyCount, 3, {Pieces("helpers"), Plus("helper attack", 1000)}},
    {ChallengeAddAllyDummyAttack, 10, {Percent("helper attack")}},
    {ChallengeAutoTapAfterThirtySecond, 1, {Plus("auto tap at the end", 1)}},
    {ChallengeAutoTapAfterStart, 1, {Plus("auto tap at the start", 1)}},
    {ChallengeLastDummyStanding, 2, {Percent("growth of the last target")}},
    {ChallengeLastDitchEffort, 1, {Times("growth of helper attack", 1.02)}},
    {ChallengeFinalEffort, 1, {Times("growth of helper speed", 1.02)}},
    {ChallengeLastHope, 1, {Times("growth of special chances", 3)}},
    {ChallengeShowCountdownTime, 1, {Plus("countdown", 1)}},
    {ChallengeShowTapPerMinute, 1, {Plus("tap meter", 1)}},
    {ChallengeDoubleStone, 1, {Plus("stone multiplier", 1)}},
    {ChallengeTripleStone, 1, {Plus("stone multiplier", 1)}},
    {EndlessResearch, 1, {}},
    {DecupleTap, 1, {Times("tap damage", 10)}},
    {CentupleTap, 1, {Times("tap damage", 100)}},
    {MillidrupleTap, 1, {Times("tap damage", 1000)}},
    {EndlessHealthBoost, 2, {Percent("card health")}},
    {EndlessAttackBoost, 3, {Percent("card attack")}},
    {EndlessBrainBoost, 4, {Percent("brains")}},
    {EndlessDoubleHealth, 1, {Percent("card health")}},
    {EndlessDoubleAttack, 1, {Percent("card attack")}},
    {EndlessDoubleBrain, 1, {Percent("brains")}},
    {TwoOfStones, 1, {Sum("idea chance")}},
    {TenOfStones, 1, {Sum("extra brains chance")}},
    {AceOfStones, 1, {Sum("immune seconds")}},
};

// What the battle has no number for stays out.
Numbers Changed(Numbers numbers, const std::vector<Change>& changes, double figure) {
  for (const Change& change : changes) {
    const auto found = numbers.find(change.number);
    if (found == numbers.end()) continue;
    found->second *= change.times * (1 + change.percent * figure / 100);
    found->second += change.plus + change.sum * figure + std::floor(change.pieces * figure);
  }
  return numbers;
}

void ExpectSame(const Numbers& measured, const Numbers& expected) {
  for (const auto& [name, value] : expected) EXPECT_NEAR(measured.at(name), value, value * 1e-5 + 1e-9) << name;
}

class ResearchEffects : public TapChallengeGame {
 protected:
  static Numbers MeasureTaps() {
    const GameplayPVE::Board& board = GameplayPVE::Instance()->Parts();
    const TapController& tap = *board.tap;
    const SpecialTap& special = tap.Special();
    Numbers numbers = {
        {"tap damage", tap.CurrentTapDamage().ToDouble()},
        {"crit chance", tap.CurrentTapCritChance()},
        {"crit damage", tap.CurrentTapCritDamage()},
        {"auto taps", board.autoTap->TapsPerSecond()},
        {"auto tap share", (tap.AutoDamageKit().attack.CurrentValue() / tap.CurrentTapDamage()).ToDouble()},
        {"double luck", special.doubleTapTriggerSpecialChanceBonus.AdditiveBonus()},
        {"burst luck", special.burstTapTriggerSpecialChanceBonus.AdditiveBonus()}};
    const std::pair<std::string, const SpecialTapBuff&> kinds[] = {{"double", special.doubleTapBuff},
                                                                   {"burst", special.burstTapBuff},
                                                                   {"multi", special.multiTapBuff},
                                                                   {"heroic", special.heroicTapBuff}};
    for (const auto& [name, kind] : kinds) {
      numbers[name + " chance"] = kind.CurrentTriggerChance();
      numbers[name + " damage"] = 1 + kind.damageGainBonus.AdditiveBonus() / 100;
    }
    return numbers;
  }

  static Numbers MeasureRun() {
    const auto& run = static_cast<EndlessGameplay&>(*GameplayPVE::Instance());
    const CardGameStats& card = run.GetPlayerPlateController().GetOccupiedPlates().at(0)->Target()->Stats();
    Numbers numbers = MeasureTaps();
    numbers.insert({{"card health", card.health.MaxValue().ToDouble()},
                    {"card attack", card.Attack().CurrentValue().ToDouble()},
                    {"brains", run.GetTotalBrainsGainAdditive()},
                    {"idea chance", run.BossIdeaDropChance.AdditiveBonus()},
                    {"extra brains chance", run.ExtraBrainsChance.AdditiveBonus()},
                    {"immune seconds", run.Parts().hand->GrantImmuneTime.AdditiveBonus()},
                    {"boss seconds", run.bossDurationBonus.AdditiveBonus()},
                    {"enemy health", run.Parts().enemy->SkorHPBonus.AdditiveBonus()}});
    return numbers;
  }

  static double HealthOf(const Plate* plate) { return plate->Target()->Stats().health.MaxValue().ToDouble(); }
  static double HelperAttack() {
    return Helpers().empty() ? 0 : Helpers()[0]->Target()->Stats().Attack().CurrentValue().ToDouble();
  }
  static double HelperTime() {
    return Helpers().empty() ? 0 : Helpers()[0]->Target()->Stats().attackTime.CurrentValue();
  }
  static double SpecialChances() {
    const Numbers taps = MeasureTaps();
    return taps.at("double chance") + taps.at("burst chance") + taps.at("multi chance") + taps.at("heroic chance");
  }
  static double Growth(double from, double to) { return from == 0 ? 1 : to / from; }

  Numbers PlayChallenge() {
    TapChallenge& challenge = Begin();
    const double health = HealthOf(Dummies().at(0)), attack = HelperAttack(), time = HelperTime(),
                 chances = SpecialChances();
    Numbers numbers = MeasureTaps();
    numbers.insert({{"seconds", challenge.CurrentBossDuration()},
                    {"targets", Dummies().size()},
                    {"target health", health},
                    {"helpers", Helpers().size()},
                    {"helper attack", attack},
                    {"auto tap at the start", challenge.Parts().autoTap->IsOn()},
                    {"countdown", Sees("Taps/seconds_left")},
                    {"tap meter", Sees("Taps/taps_a_minute")},
                    {"stone multiplier", challenge.TapStoneMultiplier()}});
    while (Dummies().size() > 1) Hit(*Dummies()[0], 1'000'000);
    numbers["growth of the last target"] = HealthOf(Dummies()[0]) / health;
    SkipTo(5);
    // Until a buff sets it anew, a helper's time is a little off its five seconds.
    numbers.insert({{"auto tap at the end", challenge.Parts().autoTap->IsOn()},
                    {"growth of helper attack", Growth(attack, HelperAttack())},
                    {"growth of helper speed", HelperTime() == time ? 1 : 5 / HelperTime()},
                    {"growth of special chances", Growth(chances, SpecialChances())}});
    return numbers;
  }
};

TEST_F(ResearchEffects, EachNodeChangesOnlyItsOwnNumberInTheRunAndCountsOnce) {
  ASSERT_EQ(Nodes.size(), Factory().TapChallengeUpgradeKeyList().size());
  Player().SetTutorialIndex(1417);
  game.Enter(SceneId::Endless);
  auto& run = static_cast<EndlessGameplay&>(*GameplayPVE::Instance());
  run.Parts().hand->CreateCardToBoard({CardId::NeuPizzaBoy, 1, 1}, 1, 1, 0);
  Run(1.5f);
  Numbers expected = MeasureRun();
  for (const auto& [node, level, changes] : Nodes) {
    SCOPED_TRACE(ToName(node));
    Research().ModifyUpgrade(node, 1);
    Research().ModifyUpgrade(node, level);
    expected = Changed(expected, changes, Figure(node, level));
    ExpectSame(MeasureRun(), expected);
  }
  Research().ApplyUpgrades();
  ExpectSame(MeasureRun(), expected);

  SCOPED_TRACE("the game opens into the saved run");
  run.StartGame();
  game.Restart(SceneId::Endless);
  Run(1.5f);
  ExpectSame(MeasureRun(), expected);
}

TEST_F(ResearchEffects, EachNodeChangesOnlyItsOwnNumberInTheTapChallenge) {
  Numbers expected = PlayChallenge();
  for (const auto& [node, level, changes] : Nodes) {
    SCOPED_TRACE(ToName(node));
    Research().ModifyUpgrade(node, level);
    if (node < EndlessResearch) expected = Changed(expected, changes, Figure(node, level));
    ExpectSame(PlayChallenge(), expected);
  }
}

TEST_F(ResearchEffects, CountAsTheyAreSoldUnlessTheModeHasACap) {
  const double plain = Begin().Parts().tap->CurrentTapDamage().ToDouble();
  const auto factor = [&] { return Challenge().Parts().tap->CurrentTapDamage().ToDouble() / plain; };
  Research().ModifyUpgrade(AddTapDamage, 600);
  EXPECT_NEAR(factor(), 1 + Figure(AddTapDamage, 600) / 100, 1e-6) << "bought in the battle";
  Begin();
  EXPECT_NEAR(factor(), 1 + Figure(AddTapDamage, 600) / 100, 1e-6);
  Research().SetLevelCap(500);
  EXPECT_NEAR(factor(), 1 + Figure(AddTapDamage, 500) / 100, 1e-6);
  EXPECT_DOUBLE_EQ(Research().GetTapChallengeUpgradeBonus(AddTapDamage), Figure(AddTapDamage, 600))
      << "the screen shows what was bought";
  Research().SetLevelCap(0);
  EXPECT_NEAR(factor(), 1, 1e-6);
}

TEST(ResearchPrices, FollowTheirCurves) {
  const struct {
    TapChallengeUpgradeType node;
    int level;
    double price, total;
  } cases[] = {
      {AddTapDamage, 250, 1050, 31375},
      {AddTapDamage, 251, 6075, 31626},
      {AddTapCritChance, 3, 343, 14},
      {AddTapCritDamage, 51, 52, 1326},
      {AddTapCritDamage, 251, 5075, 31626},
      {AutoTapCount, 1, 259, 6},
      {DoubleTapChance, 4, 2880, 10},
      {DoubleTapChance, 5, 10920, 15},
      {BurstTapDamage, 60, 140, 1830},
      {VigupleChance, 3, 50000, 6},
      {DoubleLuck, 1, 12340, 1},
      {SpecialStoneDamage, 251, 20600, 31626},
      {ChallengeTime, 31, 1310, 992},
      {ChallengeAddFoeDummyHp, 251, 2525, 316260},
      {ChallengeAddFoeDummyCount, 5, 2000, 30},
      {ChallengeAddAllyDummyCount, 5, 1750, 30},
      {ChallengeAddAllyDummyAttack, 101, 125, 5151},
      {ChallengeLastDummyStanding, 2, 1000, 19998},
      {ChallengeLastHope, 1, 100000, 9999},
      {ChallengeTripleStone, 1, 1e8, 1e8},
      {EndlessBrainBoost, 7, 17000, 17000},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.node) + " " + std::to_string(c.level));
    EXPECT_EQ(Factory().GetTapChallengeUpgradeCurrentCost(c.node, c.level), c.price);
    EXPECT_EQ(Factory().GetTapChallengeUpgradeEffect(c.node)->GetCumulativeCost(0, c.level), c.total);
  }
}

TEST_F(ResearchEffects, EveryNodeHasItsTextsAndCanBePaidToItsLastLevel) {
  for (const TapChallengeUpgradeType node : Factory().TapChallengeUpgradeKeyList()) {
    SCOPED_TRACE(ToName(node));
    const TapChallengeUpgradeEffect& effect = *Factory().GetTapChallengeUpgradeEffect(node);
    EXPECT_LE(effect.GetUpgradeCost(0, effect.maxLevel), std::numeric_limits<int>::max());
    for (const char* section : {"TCUName/", "TCUDesc/", "TCUAdditionalInfo/"}) {
      EXPECT_TRUE(WxLocalization::Has(section + ToName(node))) << section;
    }
  }
}

}  // namespace
