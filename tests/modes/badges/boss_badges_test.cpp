/*
 * Checks the badges won from bosses in an endless run: what each strengthens, how a second win
 * adds to it, how long it lasts and how it is saved. Earn reports a cleared boss wave to the badge
 * controller, and Gains measures the effect on brains, tap damage and two cards as whole percents.
 * Comparing these with the values before any badge shows both the wanted gain and side effects
 * elsewhere. The last test reads saved badges from text, without a game.
 */
#include <gmock/gmock.h>

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "engine/base/format.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/badges/boss_badge_data.h"
#include "records/ids/card_ids.h"
#include "support/endless_run.h"
#include "tap/tap_controller.h"

namespace {

using namespace std::chrono_literals;
using enum BossBadgeId;

// The first value in a badge's data is its gain in percent for one win.
double PercentOf(BossBadgeId id) { return SO_BossBadgeStaticData::Instance().data.at(id).values.at(0); }

class BossBadges : public EndlessRun {
 protected:
  static BossBadgeController& Badges() { return *BossBadgeController::Instance(); }
  static void Earn(BossBadgeId id) { Badges().OnBossWaveCleared(id); }

  // Percent on everything that a badge can strengthen, where it is not 0.
  static std::map<std::string, int> Gains() {
    // The gain of a value over its base in percent: 30 over 20 gives 50.
    const auto percent = [](const Number& now, const Number& base) { return ((now / base).ToDouble() - 1) * 100; };
    // This bonus is a percentage already, so it is taken as it stands.
    std::map<std::string, double> all = {{"brains", Mode().SkorBrainsGainBuff.AdditiveBonus()}};
    const auto& tap = Mode().Parts().tap->TapDamageKit().attack;
    all["tap"] = percent(tap.CurrentValue(), tap.Value());
    for (const auto& [line, plate] : {std::pair{"front", 3}, {"back", 1}}) {
      // A card must stand on each of these two plates before Gains is called, as both targets are
      // used unchecked.
      const CardGameStats& stats = Hand().PlateController().GetPlate(plate).Target()->Stats();
      all[line + std::string(" attack")] = percent(stats.Attack().CurrentValue(), stats.Attack().Value());
      // Health is read by its maximum, so that damage taken does not look like a lost bonus.
      all[line + std::string(" health")] = percent(stats.health.MaxValue(), stats.health.Value());
    }
    std::map<std::string, int> gains;
    // Rounding to whole percents hides small floating-point differences, so that two results can
    // be compared for equality.
    for (const auto& [name, value] : all) gains[name] = static_cast<int>(std::lround(value));
    return gains;
  }
};

TEST_F(BossBadges, EachStrengthensWhatItSaysGrowsWithASecondWinAndLeavesNoTrace) {
  Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 2, 1}, 1, 1, 0);
  Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 0, 1}, 1, 1, 0);
  Mode().SetHandLevel(20, true);
  Run(3);
  // Bonuses may be at work before any badge, so this is the base for every comparison and not
  // zero.
  const auto plain = Gains();
  const std::vector<std::string> attack = {"front attack", "back attack"}, health = {"front health", "back health"};
  const struct {
    BossBadgeId id;
    std::vector<std::string> what;
  } cases[] = {{Skorly, attack},         {MusangKing, health},       {HangTiger, attack},
               {Baddump, {"tap"}},       {Oilmon, {"front attack"}}, {Surfmon, {"back attack"}},
               {Lono, {"front health"}}, {Snipper, attack},          {AnglerPuff, {"front health"}},
               {DavyBones, {"brains"}},  {Scuba, {"back attack"}},   {Ptah, health},
               {Minato, {"brains"}},     {Tefnut, {"front attack"}}};
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    for (const int level : {1, 2}) {
      Earn(c.id);
      for (const auto& [name, gain] : Gains()) {
        const double added = std::ranges::count(c.what, name) > 0 ? PercentOf(c.id) * level : 0;
        // A badge multiplies what is there already: with 20 percent before and a badge of 50, the
        // gain becomes 80, as 180 / 120 is 1.5. Values the badge does not name must keep a ratio
        // of 1. The tolerance covers the rounding in Gains.
        EXPECT_NEAR((100.0 + gain) / (100 + plain.at(name)), 1 + added / 100, 0.01) << name;
      }
    }
    Run(0.3f);
    EXPECT_TRUE(Sees(Format("*+{0}%*", 2 * PercentOf(c.id))));
    Badges().ResetAllBossBadge();
    // With the badges gone the gains must be exactly as before, which also gives the next case a
    // fresh start.
    EXPECT_EQ(Gains(), plain);
  }
}

TEST_F(BossBadges, ABeatenBossLeavesHis) {
  Mode().StartGameAtIndex(24);
  Run(8);
  // Read before the kills, since the current wave may be another one afterwards.
  const BossBadgeId badge = Mode().Parts().enemy->CurrentWave()->bossBadgeId;
  ASSERT_FALSE(Badges().HasBossBadge(badge));
  for (const Plate* plate : Mode().GetEnemyPlateController().GetOccupiedPlates()) plate->Target()->KillThis(false);
  EXPECT_TRUE(Badges().HasBossBadge(badge));
}

TEST_F(BossBadges, TheyComeBackWithTheRunAndRunOutByTheClock) {
  Mode().StartGame();
  Run(3);
  for (const BossBadgeId id : {Skorly, Lono, Minato}) Earn(id);
  // Badges last ten minutes. Skorly and Lono run from minute 0, while Minato starts again at
  // minute 6 and reaches level 2. After the restart at minute 9 all three are still there; at
  // minute 11 only Minato is.
  game.MoveClock(6min);
  Earn(Minato);  // Its time starts anew.
  Run(1);
  EXPECT_TRUE(Sees("Minato's badge*"));
  // Either second is accepted, because the run of one second may end just before or after the
  // change.
  EXPECT_TRUE(Sees("09:59") || Sees("09:58"));
  game.Restart(SceneId::Endless, 3min);
  Run(1.5f);
  EXPECT_TRUE(Sees("Minato's badge*")) << "the last one says what it does";
  EXPECT_TRUE(Badges().HasBossBadge(Skorly));
  // The restart must bring back the level as well as the badge: two wins give twice the
  // percentage.
  EXPECT_NEAR(Mode().SkorBrainsGainBuff.AdditiveBonus(), 2 * PercentOf(Minato), 0.01);

  game.MoveClock(2min);
  Run(1.1f);
  EXPECT_FALSE(Badges().HasBossBadge(Skorly) || Badges().HasBossBadge(Lono));
  EXPECT_TRUE(Badges().HasBossBadge(Minato));
  // Minato ends during this hour away, so after the restart there must be neither a bonus nor a
  // note about it.
  game.Restart(SceneId::Endless, 1h);
  Run(0.5f);
  EXPECT_FALSE(Sees("*badge*")) << "one that ended meanwhile is no news";
  EXPECT_EQ(Mode().SkorBrainsGainBuff.AdditiveBonus(), 0);
  Earn(Minato);
  game.MoveClock(1h);
  Run(1.5f);
  EXPECT_FALSE(Sees("*badge*")) << "its note goes with it";
}

TEST(SavedBadges, ABrokenOneIsLeftOut) {
  // Three of the four entries are dropped: an unknown id, a start time that is no number and a 7
  // where an object should be. Each costs only itself, so the last entry is still read.
  const auto data = BossBadgeRawData::FromJson(R"({"currentInstances": [{"badgeId": 99, "level": 1, "startTime": "1"},
      {"badgeId": 2, "level": 1, "startTime": "noon"}, 7, {"badgeId": 3, "level": 4, "startTime": "1"}]})");
  ASSERT_THAT(data.currentInstances, testing::SizeIs(1));
  EXPECT_EQ(data.currentInstances[0].level, 4);
}

}  // namespace
