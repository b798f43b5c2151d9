/*
 * Checks the dog that runs through the endless mode and, once caught, offers a reward for watching
 * a clip. The fixture starts a run and switches off its brains drops, so that brains come from the
 * dog or the test. A catch opens the offer, accepting it plays a clip in the test video, and the
 * reward goes to the player's record or to the run. The tests cover when the dog can be caught,
 * which rewards and amounts it offers, and that each is paid once and saved.
 */
#include "modes/ad_dog/ads_dawg.h"

#include "artifacts/artifact_controller.h"
#include "board/drops/brains.h"
#include "board/drops/brains_composer.h"
#include "engine/input/input.h"
#include "engine/widgets/button.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "support/test_video.h"
#include "support/whole_game.h"

namespace {

class AdDog : public WholeGame {
 protected:
  static constexpr Vec2 Place{400, 500};

  AdDog() {
    game.Enter(SceneId::Endless);
    Mode().StartGame();
    Mode().SetBrainsDropActive(false);
    Mode().SetActionReady(false);
  }
  static EndlessGameplay& Mode() { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }
  static AdsDawg& Dog() { return *Mode().adsDawg; }
  static AdsReward& Offer() { return *Mode().adsReward; }
  static PlayerBound& Bounds() { return Player().Data().bounds; }

  // Members are initialised before the constructor's body runs, so the test video is in place when
  // the endless scene is entered.
  TestVideo& video = TestVideo::Install();
};

TEST_F(AdDog, ComesByItselfAlsoInASavedRun) {
  game.Restart(SceneId::Endless);
  // StartGame is not called after the restart, so the dog must come out in the resumed run by
  // itself, within 190 seconds.
  for (int second = 0; second < 190 && !Dog().IsRunning(); ++second) Run(1);
  EXPECT_TRUE(Dog().IsRunning());
}

TEST_F(AdDog, FreezesInSightAndIsCaughtOnceARun) {
  // With no clip to load, a catch cannot lead to an offer. It pays some brains straight away
  // instead.
  video.canLoad = video.isLoaded = false;
  int catches = 0;
  Dog().Clicked.Add([&] { ++catches; });
  Dog().ComeOut();
  Dog().SetClickable(false);
  Run(7.5f);
  // Stops the dog where it is. Its position is compared again after more than four seconds and
  // must not have changed.
  Dog().SetReadyState(false);
  const Vec2 place = Dog().node.WorldPosition();
  Press("ad dog");
  EXPECT_EQ(catches, 0);

  Dog().SetClickable(true);
  Press("ad dog");
  // A second click on a dog already caught must not count, so catches stays at 1.
  Dog().OnClicked();
  Run(4);
  EXPECT_EQ(catches, 1);
  EXPECT_EQ(Dog().node.WorldPosition(), place);
  EXPECT_FALSE(Sees("AdDog/title")) << "no clip is ready";
  EXPECT_GT(Mode().GetCurrentBrainsCount(), Number(0));

  // Lets the dog go on, and within three seconds it has left.
  Dog().SetReadyState(true);
  Run(3);
  EXPECT_FALSE(Dog().IsRunning());
}

TEST_F(AdDog, IsCaughtByASlowClickOnItsTailWhileItPassesTheBadges) {
  using enum BossBadgeId;
  // Eight badges fill the row that the dog passes, so a click there could land on a badge instead
  // of the dog.
  for (const BossBadgeId id : {Skorly, MusangKing, HangTiger, Baddump, Oilmon, Surfmon, Lono, Snipper}) {
    BossBadgeController::Instance()->AddBossBadge(id, 1, DateTime::Now());
  }
  int catches = 0;
  Dog().Clicked.Add([&] { ++catches; });
  Dog().ComeOut();
  Run(2);
  const Vec2 tail = Dog().node.WorldPosition() - Vec2{40, 0};
  Input::Get().PressAt(tail);
  Run(0.3f);
  // The release comes at the same point 0.3 seconds later, when the dog has run on. The click must
  // still count as a catch.
  Input::Get().ReleaseAt(tail);
  Run(0.1f);
  EXPECT_EQ(catches, 1);
}

TEST_F(AdDog, WhoChasesItWithQuickClicksDoesNotRefuseItsOfferUnseen) {
  Offer().Init(AdsRewardType::Brains, Place);
  // The clicks come at 0, 0.15 and so on up to 0.6 seconds after the offer opens, and none may
  // refuse it. The press that counts follows 0.85 seconds after the last of them.
  for (int click = 0; click < 5; ++click) {
    Input::Get().ClickAt(Offer().btnDecline->node.WorldBox().Centre());
    Run(0.15f);
  }
  EXPECT_TRUE(Sees("AdDog/title"));
  Run(0.7f);
  Press("AdDog/decline");
  EXPECT_FALSE(Sees("AdDog/title")) << "after a pause he means it";
}

TEST_F(AdDog, OffersOnlyWhatTheDayHasLeft) {
  const auto offered = [] {
    std::set<AdsRewardType> types;
    // The type is drawn at random, so many catches are needed before a missing type means that it
    // is not on offer.
    for (int i = 0; i < 200; ++i) {
      Dog().ComeOut();
      Dog().OnClicked();
      types.insert(Offer().OfferedType());
      Offer().Init(AdsRewardType::Brains, Place);
    }
    return types;
  };
  using enum AdsRewardType;
  EXPECT_EQ(offered(), (std::set{Gem, Brains, BossTicket}));
  // The two daily bounds count in opposite directions: tickets count up with what was given, gems
  // count down from 150 to what is left. So 100 ends the tickets and -10 ends the gems, while
  // brains stay on offer.
  Bounds().dailyBoundEndlessDawgTicket.count = 100;
  EXPECT_EQ(offered(), (std::set{Gem, Brains}));
  Bounds().dailyBoundEndlessDawgGem.count = -10;
  EXPECT_EQ(offered(), std::set{Brains});
}

TEST_F(AdDog, AmountsGrowWithTheCareerAndTheBonus) {
  // The index is five times the stage. Up to stage 1199 there are 5 tickets; 6 at 1200 and 9 at
  // 1550 fit one more for each full hundred stages from there.
  for (const auto& [stage, tickets] : {std::pair{40, 5}, {1099, 5}, {1199, 5}, {1200, 6}, {1550, 9}}) {
    Player().Data().maxEndlessIndex = stage * 5;
    Offer().Init(AdsRewardType::BossTicket, Place);
    EXPECT_EQ(Offer().OfferedCount().ToInt(), tickets) << stage;
  }
  SimpleBonus half(50, BonusType::Other);
  Offer().AdsBrainsGainBonus.AddBonus(half);
  Offer().Init(AdsRewardType::Brains, Place);
  // The closing 1.5 is the bonus of 50 percent added above.
  const double expected = BrainsComposer::GetBrainsValue(Mode().Index()).ToDouble() * 202.2084 * 1.5;
  EXPECT_NEAR(Offer().OfferedCount().ToDouble(), expected, 1);
}

TEST_F(AdDog, KeepsCountOfTheBrainsThatComeInBehindTheOffer) {
  Offer().Init(AdsRewardType::Brains, Place);
  // The brains arrive after the offer has opened, so its text has to be refreshed to show them.
  Mode().AddBrains(700);
  Run(0.5f);
  EXPECT_TRUE(Sees("*you have 700*"));
}

TEST_F(AdDog, TheArtifactOfClipsRaisesItsBrains) {
  const Number plain = Offer().GetTotalBrainsReward(1000);
  ArtifactController::Instance()->AddArtifact(ArtifactId::AddAdsGold, 5);
  // The scene is entered again with the artifact owned, and Offer() then finds the new scene's
  // offer. A reference kept from before would belong to the scene that was left.
  game.Enter(SceneId::Endless);
  EXPECT_GT(Offer().GetTotalBrainsReward(1000), plain);
}

TEST_F(AdDog, PaysOnceAndOnlyForAWatchedClip) {
  const int gems = Player().Data().gem, tickets = Player().Data().bossTicket;
  Offer().Init(AdsRewardType::Gem, Place);
  Press("Clip/watch");
  video.LeaveEarly();
  Run(3);
  EXPECT_EQ(Player().Data().gem, gems);
  EXPECT_FALSE(Sees("AdDog/title"));

  int gemsOffered = 0;
  // Gem has to come last, because gemsOffered keeps the amount of the last round for the checks
  // below.
  for (const AdsRewardType type : {AdsRewardType::BossTicket, AdsRewardType::Gem}) {
    Offer().Init(type, Place);
    gemsOffered = Offer().OfferedCount().ToInt();
    Offer().AcceptThis();
    // Accepting twice must still pay only once when the clip ends.
    Offer().AcceptThis();
    video.WatchToTheEnd();
    Run(3);
  }
  game.RestartAfterPowerCut();
  EXPECT_EQ(Player().Data().gem, gems + gemsOffered);
  EXPECT_EQ(Bounds().dailyBoundEndlessDawgGem.count, 150 - gemsOffered);
  EXPECT_EQ(Player().Data().bossTicket, tickets + 5);
  EXPECT_EQ(Bounds().dailyBoundEndlessDawgTicket.count, 5);
}

TEST_F(AdDog, BrainsOfAClipSurviveAPowerCutWhileTheyAreStillFlying) {
  Offer().Init(AdsRewardType::Brains, Place);
  const double offered = Offer().OfferedCount().ToDouble();
  Offer().AcceptThis();
  video.WatchToTheEnd();
  Run(0.1f);
  // Makes sure that the power cut falls while brains are still on their way; otherwise the check
  // after it would prove nothing.
  ASSERT_LT(Mode().GetCurrentBrainsCount().ToDouble(), offered);
  game.RestartAfterPowerCut(SceneId::Endless);
  EXPECT_NEAR(Mode().GetCurrentBrainsCount().ToDouble(), offered, offered * 1e-5);
}

}  // namespace
