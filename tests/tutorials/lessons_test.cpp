#include <gmock/gmock.h>

#include "artifacts/artifact_controller.h"
#include "data/player.h"
#include "engine/base/troubles.h"
#include "engine/tables/table.h"
#include "modes/endless/endless_save.h"
#include "records/ids/card_ids.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/sight.h"
#include "robot/typical_player.h"
#include "scenes/all_scenes.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_manager.h"

namespace {

float LearnUntil(int progress) {
  return robot::FollowLessonsUntil([progress] { return Player().Data().tutorialIndex <= progress; });
}

void LearnUntil(TutorialShownLockId lock) {
  robot::FollowLessonsUntil([lock] { return Player().IsShownLock(lock); }, 60);
}

class FirstPlay : public testing::TestWithParam<int> {};

TEST_P(FirstPlay, LeadsFromTheGatesThroughAllLessons) {
  const TableComplaints complaints;  // A script may name a text that its lesson lacks.
  robot::Game game({.seed = GetParam(), .beginsAtGates = true});
  game.Enter(FirstScene);
  robot::Press("I agree");
  if (robot::Wait(1); robot::FindControl("English")) robot::Press("English");
  robot::WaitFor("Generic/g_start", 20);

  LearnUntil(TutorialProgress::FirstRunDone);
  EXPECT_EQ(Player().Data().idea, 13);
  EXPECT_TRUE(Player().CardOwned(CardId::FrdRichman));
  EXPECT_TRUE(Player().CardOwned(CardId::FrdChef));

  LearnUntil(TutorialProgress::DeckDone);
  EXPECT_EQ(Player().CurrentDeckCardCount(), 3);

  LearnUntil(TutorialProgress::EndIndex);
  EXPECT_TRUE(ArtifactController::Instance()->HasArtifact(ArtifactId::TapBoostForNewbie));
  EXPECT_EQ(Player().Data().artifactsDict[ArtifactId::TapBoostForNewbie], 2);
  EXPECT_TRUE(Player().CardOwned(CardId::FrdFisherman));
  EXPECT_TRUE(Player().IsShownLock(TutorialShownLockId::CoreDone));

  game.Restart();
  EXPECT_TRUE(LoadEndlessData()) << "the run that goes on after the lessons is kept";

  using enum TutorialShownLockId;
  Player().SetMaxEndlessIndex(1750);
  Player().AddToBossTicket(10);
  game.Restart(SceneId::Deck);
  LearnUntil(BossChallengeIntro);
  LearnUntil(TapChallengeIntro);
  game.Restart(SceneId::Endless);
  LearnUntil(ClockWarperIntro);
  for (const auto& [tab, lock] : {std::pair{"Prestige", BattleChestIntro}, {"Characters", CharacterPanelIntro}}) {
    robot::FollowLessonsUntil([tab = tab] { return robot::FindControl(tab)->state == robot::Control::State::Ready; },
                              60);
    robot::Press(tab);
    LearnUntil(lock);
  }
  EXPECT_THAT(complaints.lines, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seeds, FirstPlay, testing::Values(1, 2, 3));

TEST(Lessons, ARecordFromBeforeThemSkipsThemOnceItHasBeatenABoss) {
  for (const auto& [bestIndex, progress] : {std::pair{24, 1423}, {25, 1417}}) {
    // An account's copy is restored in the hub.
    for (const std::string_view scene : {SceneId::Title, SceneId::Deck}) {
      SCOPED_TRACE(scene);
      robot::Game game({.seed = 1});
      Player().SetTutorialIndex(TutorialProgress::BeforeLessons);
      Player().SetMaxEndlessIndex(bestIndex);
      game.Enter(scene);
      EXPECT_EQ(Player().Data().tutorialIndex, progress);
    }
  }
}

TEST(Lessons, RichmanCanBePlacedWhileTheTextAsksForIt) {
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Title);
  robot::FollowLessonsUntil(
      [] { return TutorialManager::Instance() && TutorialManager::Instance()->CurrentText().starts_with("There he"); });
  robot::Wait(3);
  robot::Drag("hand card", "plate 7");
  robot::WaitFor("Tutorial/stack");
  EXPECT_FALSE(robot::FindControl("hand card"));
}

TEST(Lessons, StackingIsPractisedWithoutWaitingForDraws) {
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Title);
  robot::FollowLessonsUntil([] { return robot::Sees("0 / 6"); });
  EXPECT_LT(robot::FollowLessonsUntil([] { return robot::Sees("6 / 6"); }), 35) << "seconds of the game";
}

TEST(Lessons, GoingHomeAsksWhileTheRunWouldBeLost) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::OpeningRead);
  game.Enter(SceneId::Endless);
  robot::Press("house");
  EXPECT_TRUE(robot::Sees("Battle/unsaved_run_question"));
  robot::Press("Battle/go_home");
  robot::WaitFor("Decks");
}

TEST(Lessons, ClosingTheWindowAsksWhileTheRunWouldBeLost) {
  robot::Game game({.seed = 1});
  App& app = game.GetApp();
  game.Enter(SceneId::Title);
  robot::FollowLessonsUntil([] { return robot::Sees("0 / 6"); });
  app.CloseWindow();
  robot::WaitFor("Battle/unsaved_run_question");
  EXPECT_FALSE(app.IsQuitting());
  robot::Press("Generic/g_stay");
  robot::Wait(1);
  app.CloseWindow();
  app.CloseWindow();
  EXPECT_TRUE(app.IsQuitting()) << "who does it twice means it";
}

TEST(Lessons, AutoPlayCanBeSwitchedOnWhileItIsPointedAt) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::DeckDone);
  game.Enter(SceneId::Endless);
  robot::FollowLessonsUntil([] { return robot::Sees("Wrist*"); });
  robot::Wait(3);
  robot::Press("Battle/auto_draw");
  EXPECT_TRUE(robot::Sees("Wrist*")) << "the click was for the switch, and has not read on";
}

TEST(Lessons, TheWarpersLockDoesNotCoverTheMilestonesPrize) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::OpeningRead);
  game.Enter(SceneId::Endless);
  robot::Press("Prestige");
  robot::WaitFor("Battle/milestones_stay");
  EXPECT_FALSE(robot::Sees("Warper/title"));
}

TEST(Lessons, WhoIsTappingEnemiesLosesNoTextAndNobodyElseIsKeptWaiting) {
  robot::Game game({.seed = 1});
  const auto click = [](float pause) {
    Input::Get().ClickAt({875, 424});  // An enemy's plate. Next appears there, too.
    robot::Wait(pause);
  };
  game.Enter(SceneId::Endless);
  for (int page = 0; page < 5; ++page) click(0.5f);
  EXPECT_TRUE(robot::Sees("Tutorial/story_slice")) << "nobody has been tapping before the story";

  robot::FollowLessonsUntil([] { return robot::Sees("Tutorial/auto_fight"); });
  for (int tap = 0; tap < 50 && !robot::Sees("Itching*"); ++tap) click(0.2f);
  for (int tap = 0; tap < 9; ++tap) click(0.2f);
  EXPECT_TRUE(robot::Sees("Itching*"));
}

TEST(Lessons, WhatALessonAsksForAnswersAtOnceToWhoWasJustTappingEnemies) {
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Endless);
  robot::FollowLessonsUntil([] { return robot::Sees("Tutorial/brains_bar"); });
  robot::Press("Next");
  for (int tap = 0; tap < 200 && !robot::Sees("Tutorial/level_open"); ++tap) {
    Input::Get().ClickAt({760, 300});
    robot::Wait(0.15f);
  }
  Input::Get().ClickAt(robot::FindControl("Level 1")->node->WorldBox().Centre());
  robot::Wait(0.3f);
  EXPECT_FALSE(robot::Sees("Tutorial/level_open"));
}

TEST(Lessons, AClickOrSpaceReadsOn) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::FirstRunDone);
  game.Enter(SceneId::Deck);
  robot::WaitFor("Tutorial/home");
  Input::Get().ClickAt({875, 424});
  robot::Press("Generic/g_gift_collect");
  robot::WaitFor("Tutorial/chef");
  troubles::Add({Trouble::Kind::NotSaved, "The disk is full"});
  robot::WaitFor("Generic/g_trouble_ok");
  robot::Press(Key::Space);
  robot::Press("Generic/g_trouble_ok");
  EXPECT_TRUE(robot::Sees("Tutorial/chef")) << "another dialog lay over it";
  robot::Press(Key::Space);
  robot::WaitFor("Only the cards*");
}

TEST(Lessons, EachIntroductionComesOnceAndCanBeFollowed) {
  using enum TutorialShownLockId;
  const struct {
    TutorialShownLockId lock;
    std::string_view scene;
    const char* opener;
  } cases[] = {
      {BossChallengeIntro, SceneId::Deck, nullptr},          {TapChallengeIntro, SceneId::Deck, nullptr},
      {ClockWarperIntro, SceneId::Endless, nullptr},         {BattleChestIntro, SceneId::Endless, "Prestige"},
      {CharacterPanelIntro, SceneId::Endless, "Characters"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.lock));
    robot::Game game({.seed = 1});
    robot::BecomeTypicalPlayer(350);
    Player().SetTutorialShownLock(c.lock, 0);
    game.Enter(c.scene);
    if (c.opener) robot::Press(c.opener);
    robot::Wait(1);
    EXPECT_EQ(TutorialManager::Instance()->refRoot->IsShown(), c.lock != ClockWarperIntro);
    LearnUntil(c.lock);
    game.Restart(c.scene);
    if (c.opener) robot::Press(c.opener);
    robot::Wait(1);
    EXPECT_FALSE(TutorialManager::Instance()->refRoot->IsShown());
  }
}

}  // namespace
