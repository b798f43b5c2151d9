#include "meta/milestones/milestones.h"

#include "core/constants/game_constant_data.h"
#include "data/new_player.h"
#include "engine/draw/pictures.h"
#include "engine/tables/table.h"
#include "meta/milestones/milestone_reminder.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"
#include "support/endless_run.h"

namespace {

using EndlessConstants::GetIndexByStage;

// The endless run of a new player, with all that it shows.
class Milestones : public EndlessRun {
 protected:
  void ReachStage(int stage) { GameplayPVE::Instance()->SetIndex(GetIndexByStage(stage)); }

  bool IsCelebrated(int stage) { return Sees("You Cleared Stage " + std::to_string(stage) + "!!"); }

  // What the banner says while the run is at this wave.
  static std::string UnlockIsSoFar(int index) {
    const int stages = CoreUnlocksLeft().front().stage - EndlessConstants::StageIndex(index) - 1;
    return std::to_string(stages) + " more stages to unlock";
  }

  static SO_MilestoneStaticData Rows(const char* json) { return ReadMilestones(ParseTable(json, "test.json")); }

  static int BestIndex() { return Player().Data().maxEndlessIndex; }

  // Everything that milestones can give.
  static std::vector<int> Owned() {
    const PlayerRuntimeData& data = Player().Data();
    std::vector<int> owned = {data.gem,      data.idea,          data.bossTicket,  data.bookNeutral,
                              data.bookEpic, data.bookLegendary, data.bookZhuangBi};
    for (const MilestoneRewardData& milestone : ::Milestones())
      owned.push_back(Player().CardOwnCount(milestone.reward.card));
    return owned;
  }
};

TEST_F(Milestones, OnlyANewStageIsRemembered) {
  Player().SetMaxEndlessIndex(12);
  const struct {
    int index;
    int best;
  } cases[] = {{14, 12}, {15, 15}, {19, 15}, {-1, 15}, {10, 15}, {152, 152}};
  for (const auto& c : cases) {
    GameplayPVE::Instance()->SetIndex(c.index);
    EXPECT_EQ(BestIndex(), c.best) << "at wave " << c.index;
  }
  EXPECT_EQ(Player().Data().careerStatsData.highestEndlessStage, 31);
}

// The scene is left before anything could be celebrated.
TEST_F(Milestones, EachRewardIsGivenOnceAndNoneIsLost) {
  const int last = ::Milestones().back().stage;
  const auto play = [&](int stagesAtOnce) {
    Player().SetRuntimeData(ReadPlayerStartTable().newPlayer);
    Enter();
    for (int stage = 0; stage <= last; stage += stagesAtOnce) ReachStage(stage);
    Enter();
    return Owned();
  };
  const std::vector<int> inOneJump = play(last);
  EXPECT_EQ(play(1), inOneJump);
  ReachStage(0);
  ReachStage(last);
  EXPECT_EQ(Owned(), inOneJump) << "in the next run";
}

TEST_F(Milestones, GiveWhatTheirRowSays) {
  const auto table = Rows(R"([{"stage": 3, "type": "Card", "card": "MsiaBoss", "count": 2},
                              {"stage": 4, "type": "Artifact", "artifact": "AddSkorHP", "level": 1}])");
  for (const MilestoneRewardData& milestone : table.data) milestone.Resolve();
  EXPECT_EQ(Player().CardOwnCount(CardId::MsiaBoss), 2);
  EXPECT_TRUE(Player().Data().artifactsDict.Has(ArtifactId::AddSkorHP));
}

TEST_F(Milestones, WhoWasPastARowWhenItMovedGetsWhatNothingElseGives) {
  const auto table = Rows(R"([{"stage": 5, "type": "Artifact", "artifact": "AddPrestigeReward", "level": 2},
                              {"stage": 5, "type": "Artifact", "artifact": "AddTapDamage", "level": 1},
                              {"stage": 6, "type": "Gem", "count": 100},
                              {"stage": 9, "type": "Artifact", "artifact": "AddSkorHP", "level": 1}])");
  const SO_MilestoneStaticData::Replacement replacement(table);
  Player().SetMaxEndlessIndex(GetIndexByStage(8));
  const int gems = Player().Data().gem;
  for (const bool isFirstRun : {true, false}) {
    Enter();
    Run(1);
    EXPECT_EQ(IsCelebrated(5), isFirstRun);
    EXPECT_TRUE(Player().Data().artifactsDict.Has(ArtifactId::AddPrestigeReward));
    EXPECT_EQ(Player().Data().artifactsDict.size(), 1u);
    EXPECT_EQ(Player().Data().gem, gems);
  }
}

TEST_F(Milestones, AnArtifactThatIsOwnedAlreadyIsNotCelebrated) {
  const auto table = Rows(R"([{"stage": 5, "type": "Artifact", "artifact": "AddTapDamage", "level": 3}])");
  const SO_MilestoneStaticData::Replacement replacement(table);
  for (const int owned : {2, 3}) {
    GrantReward({.kind = RewardKind::Artifact, .count = owned, .artifact = ArtifactId::AddTapDamage});
    Player().SetMaxEndlessIndex(0);
    ReachStage(5);
    Run(0.4f);
    EXPECT_EQ(IsCelebrated(5), owned == 2);
    Run(10);
  }
}

// Nobody is there to press anything, and the fight goes on.
TEST_F(Milestones, TheyAreCelebratedOneAfterTheOther) {
  constexpr int first = 3, second = 4;
  const auto table = Rows(R"([{"stage": 3, "type": "Gem", "count": 1}, {"stage": 4, "type": "Idea", "count": 1}])");
  const SO_MilestoneStaticData::Replacement replacement(table);
  ReachStage(second);
  Run(0.4f);
  EXPECT_TRUE(IsCelebrated(first));
  EXPECT_FALSE(IsCelebrated(second));
  Run(10);
  EXPECT_FALSE(IsCelebrated(first));
  EXPECT_TRUE(IsCelebrated(second));

  Press("Thank you");
  Run(1);
  EXPECT_FALSE(IsCelebrated(second));
  ReachStage(0);
  ReachStage(second);
  Run(0.4f);
  EXPECT_FALSE(IsCelebrated(second)) << "again";
}

TEST_F(Milestones, TheNextWorldIsAnnouncedNowAndThen) {
  Player().SetMaxEndlessIndex(51);  // Nothing to celebrate.
  const std::string text = UnlockIsSoFar(51);
  GameplayPVE::Instance()->SetIndex(50);
  Run(1);
  EXPECT_FALSE(Sees(text));
  GameplayPVE::Instance()->SetIndex(51);
  Run(1);
  ASSERT_TRUE(Sees(text));
  Press(text);
  Run(1);
  EXPECT_TRUE(Sees("After stage 50"));
  EXPECT_TRUE(Sees("Boss Challenge"));
  Run(10);
  EXPECT_FALSE(Sees(text));
}

TEST_F(Milestones, TheLastStagesBeforeAnUnlockAreCountedInPlainWords) {
  auto& reminder = *app.world.SceneRoot().GetInChildren<MilestoneReminder>();
  const std::pair<int, const char*> cases[] = {
      {47, "2 more stages to unlock"}, {48, "1 more stage to unlock"}, {49, "1 more stage to unlock"}};
  for (const auto& [cleared, text] : cases) {
    GameplayPVE::Instance()->SetIndex(cleared * 5);
    reminder.TryShowReminder();
    Run(1);
    EXPECT_TRUE(Sees(text)) << text;
  }
}

TEST_F(Milestones, TheReminderFollowsARunThatMovesOnWhileItShows) {
  Player().SetMaxEndlessIndex(100);
  GameplayPVE::Instance()->SetIndex(51);
  Run(1);
  GameplayPVE::Instance()->SetIndex(87);
  EXPECT_TRUE(Sees(UnlockIsSoFar(87)));
  const int pastTheUnlock = GetIndexByStage(CoreUnlocksLeft().front().stage + 5);
  GameplayPVE::Instance()->SetIndex(pastTheUnlock);
  EXPECT_TRUE(Sees(UnlockIsSoFar(pastTheUnlock)));
}

TEST_F(Milestones, AResumedRunIsRemindedAtItsStart) {
  Player().SetMaxEndlessIndex(53);
  SaveEndlessData({}, {.index = 53, .levelBoost = {}, .features = {}});
  Enter();
  Run(1);
  EXPECT_TRUE(Sees(UnlockIsSoFar(53)));
}

TEST_F(Milestones, AReminderThatWasPutAwayLeavesNoBannerBehind) {
  Player().SetMaxEndlessIndex(101);
  auto& reminder = *app.world.SceneRoot().GetInChildren<MilestoneReminder>();
  GameplayPVE::Instance()->SetIndex(51);
  ASSERT_TRUE(reminder.rootGameplay->IsShown());
  reminder.node.Hide();
  GameplayPVE::Instance()->SetIndex(101);
  reminder.node.Show();
  EXPECT_FALSE(reminder.rootGameplay->IsShown());
}

TEST_F(Milestones, TheTableKeepsItsPromises) {
  const TableComplaints complaints;
  int worlds = 0;
  for (const MilestoneRewardData& milestone : ReadMilestones(ReadTable("meta/milestones.json", "stage")).data) {
    SCOPED_TRACE(milestone.stage);
    EXPECT_TRUE(Pictures::Get().Find(milestone.icon)) << milestone.icon;
    if (milestone.type != MilestoneRewardType::WorldUnlock) continue;
    const auto [world, index] = GameConstantData::WorldUnlockIndex[static_cast<size_t>(++worlds)];
    EXPECT_EQ(milestone.rewardName, "WorldUnlock/" + ToName(world));
    EXPECT_EQ(GetIndexByStage(milestone.stage), index);
  }
  EXPECT_EQ(worlds, 4);
  EXPECT_TRUE(complaints.lines.empty()) << complaints.lines.front();
}

}  // namespace
