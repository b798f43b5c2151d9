#include <gmock/gmock.h>

#include "data/storage/secured_player_prefs.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/chests/battle_chest_data.h"
#include "meta/chests/battle_chest_ui.h"
#include "modes/battle/gameplay_pve.h"
#include "support/no_milestones.h"
#include "support/test_video.h"
#include "support/whole_game.h"

namespace {

using namespace std::chrono_literals;
using enum BattleChestId;

class BattleChests : public WholeGame {
 protected:
  static BattleChestController& Chests() { return *BattleChestController::Instance(); }

  static const BattleChestContentData& Kind(BattleChestId id) { return *FindBattleChestKind(id); }
  static std::chrono::seconds UnlockTime(BattleChestId id) { return std::chrono::seconds(Kind(id).secondsToActive); }

  static BattleChestRuntime Chest(BattleChestId id, std::chrono::seconds age, int waves = 0) {
    return {.id = id, .index = waves, .createdTime = DateTime::Now() - age};
  }
  void Hold(std::vector<BattleChestRuntime> chests) {
    Chests().Runtimes() = std::move(chests);
    Player().Save(Chests().Runtimes());
    game.Restart(SceneId::Endless);
  }
  static auto IsWithin(const RangeInt& range) { return testing::AllOf(testing::Ge(range.min), testing::Le(range.max)); }
  static void ClearWave(int index) {
    GameplayPVE::Instance()->SetIndex(index);
    GameplayPVE::Instance()->WaveCleared.Raise();
  }
};

TEST_F(BattleChests, AreAlwaysThreeAndABrokenOneCostsNoOther) {
  EXPECT_EQ(Chests().Runtimes().size(), 3u);
  Hold({Chest(Epic, 9h, 1), Chest(Rare, 9h, 2), Chest(Common, 9h, 3), Chest(Legendary, 9h, 4)});
  ASSERT_EQ(Chests().Runtimes().size(), 3u);
  EXPECT_EQ(Chests().Chest(2).index, 3);

  Hold({Chest(Epic, 9h, 7), Chest(Undefined, 9h, 1), Chest(Legendary, 9h, 9)});
  ASSERT_EQ(Chests().Runtimes().size(), 3u);
  EXPECT_EQ(Chests().Chest(0).index, 0);
  EXPECT_EQ(Chests().Chest(1).index, 7);
  EXPECT_EQ(Chests().Chest(2).index, 9);
}

TEST_F(BattleChests, AnUnreadableChestOrPackCounterIsSkipped) {
  Hold({Chest(Epic, 9h, 7), Chest(Rare, 9h, 1), Chest(Legendary, 9h, 9)});
  Player().AddCardPackProgress(CardPackId::LautSolo, 3);
  Player().AddCardPackProgress(CardPackId::EggySolo, 19);
  SecuredPlayerPrefs::SetString("battlechest_1", R"({"id":"1","index":"many"})");
  SecuredPlayerPrefs::SetString("cardpackprogress_0", R"({"id":"MoonSolo","index":"3"})");
  Run(0.1f);
  game.RestartAfterPowerCut();
  EXPECT_EQ(Chests().Chest(1).index, 7);
  EXPECT_EQ(Chests().Chest(2).index, 9);
  EXPECT_EQ(Player().Data().cardPackProgressDict.size(), 1u);
  EXPECT_TRUE(Player().IsCardPackFreeLegend(CardPackId::EggySolo));
}

TEST_F(BattleChests, UnlockWithTimeThenFillWithLateWavesOfEveryRun) {
  Player().SetMaxEndlessIndex(41);
  const auto time = UnlockTime(Common);
  const int full = Kind(Common).maxValue;
  Hold({Chest(Common, 0h), Chest(Common, 2 * time), Chest(Common, 2 * time, full - 1)});
  const auto waves = [] {
    return std::array{Chests().Chest(0).index, Chests().Chest(1).index, Chests().Chest(2).index};
  };
  ClearWave(19);
  EXPECT_EQ(waves(), (std::array{0, 0, full - 1}));
  ClearWave(20);
  EXPECT_EQ(waves(), (std::array{0, 1, full}));

  game.Enter(SceneId::Deck);
  game.MoveClock(time);
  game.Enter(SceneId::Endless);
  Run(1.1f);
  ClearWave(20);
  EXPECT_EQ(waves(), (std::array{1, 2, full}));
}

TEST_F(BattleChests, AllOfAnOpenedChestOutlivesAPowerCutAndTheChestDoesNot) {
  const NoMilestones noMilestones{};
  for (const int bestIndex : {1499, 1500}) {
    SCOPED_TRACE(bestIndex);
    Player().SetMaxEndlessIndex(bestIndex);
    Hold({Chest(Legendary, UnlockTime(Legendary), Kind(Legendary).maxValue), Chest(Common, 0h), Chest(Common, 0h)});
    const PlayerRuntimeData before = Player().Data();
    const int cards = Player().TotalCardCount();
    Press("Prestige");
    Press("Open");
    Chests().ClickedThis(0);  // A double click.
    EXPECT_TRUE(Sees("Chest Reward"));
    game.RestartAfterPowerCut(SceneId::Endless);

    const PlayerRuntimeData& after = Player().Data();
    const BattleChestDrops& drops = Kind(Legendary).drops;
    EXPECT_THAT(after.bossTicket - before.bossTicket, IsWithin(drops.ticket));
    EXPECT_THAT(after.bookLegendary - before.bookLegendary, IsWithin(drops.bookLegendary));
    EXPECT_EQ(after.pizzaSlice > before.pizzaSlice, bestIndex == 1500);
    EXPECT_GT(Player().TotalCardCount(), cards);
    EXPECT_FALSE(Chests().Chest(0).isActive);
  }
}

TEST_F(BattleChests, AreRerolledOnceAndOnlyForAWatchedClip) {
  Hold({Chest(Common, UnlockTime(Common), 5), Chest(Common, 0h), Chest(Common, 0h)});
  TestVideo& video = TestVideo::Install();
  Press("Prestige");
  Press("5 / * waves");
  Press("Watch");
  video.LeaveEarly();
  Run(0.2f);
  EXPECT_EQ(Chests().Chest(0).index, 5);

  Press("Watch");
  video.WatchToTheEnd();
  Run(0.5f);
  EXPECT_FALSE(Sees("Chest/reroll_offer"));
  game.RestartAfterPowerCut(SceneId::Endless);
  EXPECT_NE(Chests().Chest(0).id, Common);
  EXPECT_EQ(Chests().Chest(0).index, 0);
  Press("Prestige");
  Press("chest 1");
  EXPECT_TRUE(Sees("Chest/rerolled"));
  EXPECT_FALSE(Sees("Chest/reroll_offer"));
}

TEST_F(BattleChests, OneThatFillsUpBehindTheOfferIsOpenedInsteadOfSwapped) {
  for (const bool duringTheClip : {false, true}) {
    SCOPED_TRACE(duringTheClip);
    Hold({Chest(Legendary, UnlockTime(Legendary), Kind(Legendary).maxValue - 1), Chest(Common, 0h), Chest(Common, 0h)});
    TestVideo& video = TestVideo::Install();
    Press("Prestige");
    Press("* / * waves");
    EXPECT_TRUE(Sees("Chest/reroll_risk"));
    if (duringTheClip) Press("Watch");
    ClearWave(0);
    if (duringTheClip) video.WatchToTheEnd();
    Run(0.5f);
    EXPECT_EQ(Chests().Chest(0).id, Legendary);
    EXPECT_TRUE(Sees("Chest/has_filled"));
    Press("Open");
    EXPECT_TRUE(Sees("Chest Reward"));
    EXPECT_FALSE(Sees("Chest/has_filled"));
  }
}

TEST_F(BattleChests, KindsComeByTheirChancesAndNeverBelowTheMinimum) {
  constexpr int Draws = 20'000;
  for (const BattleChestId minimum : {Common, Rare}) {
    std::map<BattleChestId, double> percent;
    for (int i = 0; i < Draws; ++i) percent[BattleChestController::GetRandomBattleChestId(minimum)] += 100.0 / Draws;
    EXPECT_NEAR(percent[ZhuangBi], Kind(ZhuangBi).createChance, 0.3);
    EXPECT_NEAR(percent[Epic], Kind(Epic).createChance, 1.5);
    const double better = Kind(ZhuangBi).createChance + Kind(Legendary).createChance + Kind(Epic).createChance;
    EXPECT_NEAR(percent[Rare], minimum == Rare ? 100 - better : Kind(Rare).createChance, 1.5);
  }
}

TEST_F(BattleChests, ALessonUnlocksOneBeforeItsPageWasEverShown) {
  game.Enter(SceneId::Endless);
  World::Get().SceneRoot().GetInChildren<BattleChestUI>()->UnlockImmediately(0);
  Run(1.1f);
  Press("Prestige");
  EXPECT_TRUE(Sees("0 / * waves"));
}

}  // namespace
