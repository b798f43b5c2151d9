#include "board/card/card.h"
#include "board/effects/gameplay_effects.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/sprite.h"
#include "engine/input/input.h"
#include "engine/text/label.h"
#include "engine/widgets/toggle.h"
#include "looks/floating_text.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "records/ids/scene_ids.h"
#include "support/endless_run.h"
#include "tap/auto_tap.h"
#include "tap/tap_controller.h"

namespace {

// A player in front of the endless run, with nothing but a pointer.
class BattleScreen : public EndlessRun {
 protected:
  BattleScreen() { Run(2); }
  Node& Find(const char* name) { return *app.world.SceneRoot().FindChild(name); }
};

TEST_F(BattleScreen, TheDogStartsARunOnceAndStaysAwayFromASavedOne) {
  EXPECT_FALSE(Mode().IsStarted());
  Press("dog");
  EXPECT_TRUE(Mode().IsStarted());
  Run(2);
  EXPECT_FALSE(Find("start dog").IsShown());
  Mode().SaveCurrentProgress();
  Enter();
  EXPECT_TRUE(Mode().IsStarted());
  EXPECT_FALSE(Find("start dog").IsShown());
}

TEST_F(BattleScreen, ADrawTakesAChargeAndNeedsRoomInTheHand) {
  DrawLimit& limit = *Mode().Parts().drawLimit;
  const int room = Hand().MaxCardsInHand();
  Hand().ForceDraw(room - Hand().CardsInHandCount());
  Run(3);
  limit.SetCurrentCount(2);
  Press("own deck");
  EXPECT_EQ(limit.CurrentCount(), 2) << "the hand is full";
  const auto* notice = Find("texts").GetInChildren<FloatingText>();
  ASSERT_TRUE(notice);
  EXPECT_NEAR(notice->Place().y, 548, 10) << "said between the board and the hand";
  Press("hand card");
  Press("plate 3");
  ASSERT_EQ(Hand().CardsInHandCount(), room - 1);
  Press("own deck");
  EXPECT_EQ(Hand().CardsInHandCount(), room);
  EXPECT_EQ(limit.CurrentCount(), 1);
}

TEST_F(BattleScreen, TheFirstRingIsFullWhileADrawIsReadyAndTheSecondFillsForOneMore) {
  DrawLimit& limit = *Mode().Parts().drawLimit;
  const std::vector<Image*> rings = Find("gauge").GetAllInChildren<Image>();  // After the ground that they lie on.
  const auto expect = [&](int count, float first, float second) {
    SCOPED_TRACE(count);
    limit.SetCurrentCount(count);
    Run(0.1f);
    EXPECT_NEAR(rings[1]->amount, first, 0.01f);
    EXPECT_NEAR(rings[2]->amount, second, 0.01f);
  };
  limit.SetCounting(true);
  limit.SetCurrentCount(0);
  Run(limit.AdditionTime() / 2);
  const float half = limit.Progress();
  ASSERT_GT(half, 0.4f);
  limit.SetCounting(false);
  expect(0, half, 0);
  expect(1, 1, half);
  expect(limit.AdditionMax(), 1, 1);
}

TEST_F(BattleScreen, AServedCardCannotBeDraggedAndSaysSo) {
  Press("hand card");
  Press("plate 3");
  Run(3);
  const Vec2 served = Hand().PlateController().GetPlate(3).Position();
  const auto notice = [&](Vec2 start) {
    app.input.PressAt(start);
    Run(0.05f);
    app.input.MoveTo(start + Vec2{0, 90});
    Run(0.05f);
    app.input.ReleaseAt(start + Vec2{0, 90});
    Run(0.05f);
    const auto* text = Find("texts").GetInChildren<FloatingText>();
    return text && text->node.IsShown() ? text->Text() : "";
  };
  EXPECT_EQ(notice(Hand().PlateController().GetPlate(4).Position()), "") << "nobody stands there";
  EXPECT_EQ(notice(served), WxLocalization::GetValue("FloatingText/ServedCardStays"));
}

TEST_F(BattleScreen, BrainsBuyLevelsForWhatThePlayerLikes) {
  Press("dog");
  Press("Level *");
  const char* damageBoost = "+1 level near Battle/boost_damage";
  EXPECT_EQ(robot::FindControl(damageBoost).value().state, robot::Control::State::Disabled) << "without brains";
  Mode().SetBrainsCount(Mode().TargetValue());
  Press(damageBoost);
  EXPECT_EQ(Mode().CurrentShareLevel(), 2);
  EXPECT_TRUE(Sees("Level 2")) << "the bar follows";
  EXPECT_EQ(Mode().levelBoost.GetTypeLevel(LevelBoostType::SkorDamage), 1);
  EXPECT_EQ(Mode().levelBoost.GetTypeLevel(LevelBoostType::Health), 0);
}

TEST_F(BattleScreen, TheLevelPageShowsWholePercentagesAndShortensLongOnes) {
  TapController& tap = *Mode().Parts().tap;
  Press("Level *");
  EXPECT_TRUE(Sees("200%"));
  const int bonus = tap.AddTapBuff(CardBuffType::CritDamage, 6);
  EXPECT_TRUE(Sees("206%")) << "as a float it is a little less";
  tap.ModifyTapBuff(CardBuffType::CritDamage, bonus, 5.1234e12);
  EXPECT_TRUE(Sees("5.12T%"));
}

TEST_F(BattleScreen, ATapFirstLetsGoOfTheChosenCard) {
  Press("dog");
  Run(2);
  int taps = 0;
  Mode().Parts().tap->OnPlayerTap.Add([&] { ++taps; });
  Press("hand card");
  ASSERT_TRUE(Mode().Parts().hand->IsSelectingCard());
  for (const int expected : {0, 1}) {
    app.input.ClickAt({1060, 400});
    Run(0.2f);
    EXPECT_FALSE(Mode().Parts().hand->IsSelectingCard());
    EXPECT_EQ(taps, expected);
  }
}

TEST_F(BattleScreen, TheNumbersOfTheLevelPageGiveWayToItsHelpAndComeBack) {
  Press("Level *");
  Press("info");
  EXPECT_FALSE(Sees("Battle/stat_dps"));
  Press("info");
  EXPECT_TRUE(Sees("Battle/stat_dps"));
}

TEST_F(BattleScreen, TheBackKeyClosesTheDrawerAndThenAsksBeforeItGoesHome) {
  const auto isAsking = [this] { return Mode().suiBackToHome->root->IsShown(); };
  Press("Characters");
  Press(Key::Escape);
  Press(Key::Escape);
  EXPECT_FALSE(isAsking()) << "the open page and the tabs go first";
  Press(Key::Escape);
  EXPECT_TRUE(isAsking());
  Press(Key::Escape);
  EXPECT_FALSE(isAsking());
  Press(Key::Escape);
  Press("Battle/go_home");
  EXPECT_TRUE(SceneTransitionController::Instance()->IsSwitching());
}

TEST_F(BattleScreen, OnlyWhoHasCardsOnHisPlatesIsPromisedThatTheyFightOn) {
  Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 1);
  const auto asks = [this](const char* question) {
    Mode().ShowBackToHome();
    Run(0.5f);
    return Sees(question);
  };
  EXPECT_TRUE(asks("Battle/not_begun"));
  Press("Generic/g_stay");
  Press("dog");
  EXPECT_TRUE(asks("Generic/g_quit_deserted"));
  Press("Generic/g_stay");
  Press("hand card");
  Press("plate 3");
  EXPECT_TRUE(asks("Battle/go_home_question"));
}

TEST_F(BattleScreen, WhoLeavesEmptyPlatesBehindHearsInTimeThatTheyEarnNothing) {
  Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 1);
  const auto isTold = [this] {
    app.CloseWindow();
    robot::Wait(0.5f);
    return !app.IsQuitting() && Sees("Generic/g_quit_deserted");
  };
  Press("dog");
  EXPECT_TRUE(isTold()) << "in the run";
  Press("Generic/g_stay");
  Press("house");
  robot::WaitFor("Decks");
  EXPECT_TRUE(isTold()) << "at home";
  Press("Generic/g_stay");
  Press("Continue");
  Run(2);
  Press("hand card");
  Press("plate 3");
  app.CloseWindow();
  EXPECT_TRUE(app.IsQuitting()) << "somebody plays on";
}

TEST_F(BattleScreen, TheHintOfTheCoverStaysUntilItIsRead) {
  Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 1);
  SceneTransitionController& transitions = *SceneTransitionController::Instance();
  const auto isHintLeftAfter = [&](float seconds) {
    transitions.GoToScene(SceneId::Endless);
    Run(seconds);
    return Sees(transitions.txtHint->Text());
  };
  EXPECT_TRUE(isHintLeftAfter(6));
  EXPECT_FALSE(isHintLeftAfter(16));
  Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 0);
  EXPECT_FALSE(isHintLeftAfter(6)) << "a lesson has more to say";
}

TEST_F(BattleScreen, OneSheetIsOpenAtATimeAndTheBoardComesBack) {
  const Node& field = Find("field");
  const Node& levels = *Find("level sheet").FindChild("root");
  const Node& drawer = *Find("drawer sheet").FindChild("root");
  const Node& autoPlay = *Find("auto play").FindChild("rows");
  Press("Level *");
  EXPECT_TRUE(levels.IsShown());
  EXPECT_FALSE(autoPlay.IsShown()) << "what stands below it moves up, out of the way";
  Press("Characters");
  EXPECT_FALSE(levels.IsShown());
  EXPECT_TRUE(drawer.IsShown());
  EXPECT_FALSE(autoPlay.IsShown());
  EXPECT_LT(field.scale.x, 0.6f);
  Press("Level *");
  EXPECT_TRUE(levels.IsShown());
  EXPECT_FALSE(drawer.IsShown());
  StandardUIController::Instance()->OnBackButtonClicked();
  Run(0.4f);
  EXPECT_FALSE(levels.IsShown());
  Press("Characters");
  Press("close");
  EXPECT_FALSE(drawer.IsShown());
  EXPECT_TRUE(autoPlay.IsShown());
  EXPECT_FLOAT_EQ(field.scale.x, 1);
  EXPECT_EQ(field.position, Vec2());
}

TEST_F(BattleScreen, ADoubleClickOnATabLeavesItsPageOpenAndALaterOneClosesIt) {
  const Node& drawer = *Find("drawer sheet").FindChild("root");
  const Vec2 tab = robot::FindControl("Shop")->place;
  for (const float pause : {0.15f, 1.f}) {
    app.input.ClickAt(tab);
    Run(pause);
  }
  EXPECT_TRUE(drawer.IsShown());
  app.input.ClickAt(tab);
  Run(1);
  EXPECT_FALSE(drawer.IsShown());
}

TEST_F(BattleScreen, APageThatIsClosedOnASlowComputerStaysClosed) {
  Press("Shop");
  Run(1);
  ASSERT_TRUE(Sees("Free pack"));
  StandardUIController::Instance()->OnBackButtonClicked();
  for (int frame = 0; frame < 15; ++frame) app.Step(1 / 30.f);
  Press("Prestige");
  Run(1);
  EXPECT_FALSE(Sees("Free pack"));
}

TEST_F(BattleScreen, ASecondClickOnAPagesCloseButtonMissesTheArcanaThatComeToLieThere) {
  robot::BecomeTypicalPlayer(280);
  robot::SaveTypicalRun(277);
  Enter();
  Press("Shop");
  const Vec2 place = robot::FindControl("close")->place;
  const auto click = [place] {
    Input::Get().ClickAt(place);
    Run(0.5f);
  };
  click();
  click();
  EXPECT_FALSE(Sees("Arcana"));
  Run(1);
  click();
  EXPECT_TRUE(Sees("Arcana")) << "the empty slot leads there";
}

TEST_F(BattleScreen, ACardThatIsLetGoOverTheBoardGoesToItsLikeButNotOneThatIsPutBack) {
  Hand().ForceDraw({CardId::NeuPizzaBoy, CardId::NeuPizzaBoy});
  Run(3);
  Card& first = *Hand().Hand()[6];
  const Ref<Card> second = Hand().Hand()[7];
  ASSERT_TRUE(Hand().PlayCardToRandomLoc(first, DeployType::DeployOnly));
  Run(1);
  const auto drag = [&](std::vector<Vec2> way) {
    app.input.PressAt(second->node.WorldPosition());
    for (const Vec2 place : way) {
      Run(0.05f);
      app.input.MoveTo(place);
    }
    app.input.ReleaseAt(way.back());
    Run(0.5f);
  };
  drag({{700, 500}, {700, 640}});
  EXPECT_TRUE(second->inHand);
  EXPECT_EQ(Hand().CardsInHandCount(), 7);
  drag({{640, 450}});
  EXPECT_EQ(Hand().CardsInHandCount(), 6);
}

TEST_F(BattleScreen, ACardIsServedOnTheDishThatItIsLetGoOver) {
  const std::pair<int, Vec2> drops[] = {{4, {0, 19}}, {1, {0, 19}}, {5, {-60, 0}}, {2, {60, 0}}};
  for (const auto& [id, beside] : drops) {
    const Plate& plate = Hand().PlateController().GetPlate(id);
    app.input.PressAt(Hand().Hand().front()->node.WorldPosition());
    Run(0.05f);
    app.input.MoveTo(plate.Position() + beside);
    Run(0.05f);
    app.input.ReleaseAt(plate.Position() + beside);
    Run(0.5f);
    EXPECT_FALSE(plate.IsEmpty()) << id;
  }
}

TEST_F(BattleScreen, AChosenCardStacksWhereItsLikesFaceIsClicked) {
  constexpr int TopPlate = 0;  // No other dish lies behind his head.
  Hand().ForceDraw({CardId::NeuPizzaBoy, CardId::NeuPizzaBoy});
  Run(3);
  const Vec2 plate = Hand().PlateController().GetPlate(TopPlate).Position();
  for (const Vec2 place : {plate, plate - Vec2{0, 80}}) {
    const int inHand = Hand().CardsInHandCount();
    app.input.ClickAt(Hand().Hand().back()->node.WorldPosition());
    Run(0.3f);
    app.input.ClickAt(place);
    Run(3);
    EXPECT_EQ(Hand().CardsInHandCount(), inHand - 1);
  }
}

TEST_F(BattleScreen, WhoReadsAboutACardDoesNotServeItBelow) {
  constexpr Vec2 FreePlate{552, 292};
  app.input.PressAt(Hand().Hand().front()->node.WorldPosition());
  Run(0.5f);
  ASSERT_TRUE(Sees("Generic/g_when_stacked") || Sees("Stats"));
  app.input.MoveTo(FreePlate);
  Run(0.05f);
  app.input.ReleaseAt(FreePlate);
  Run(0.5f);
  EXPECT_TRUE(Hand().PlateController().GetOccupiedPlates().empty());
}

TEST_F(BattleScreen, OneFingerPlaysACardWhileAnotherOneTaps) {
  constexpr Vec2 FreePlate{552, 292}, Enemies{700, 480};
  app.input.PressAt(Hand().Hand().front()->node.WorldPosition());
  Run(0.05f);
  app.input.MoveTo(FreePlate);
  Run(0.05f);
  app.input.PressAt(Enemies, 1);
  app.input.ReleaseAt(Enemies, 1);
  Run(0.05f);
  app.input.ReleaseAt(FreePlate);
  Run(0.5f);
  EXPECT_EQ(Hand().PlateController().GetOccupiedPlates().size(), 1u);
}

TEST_F(BattleScreen, CardsReachASmallBoardInItsSize) {
  Press("Level *");
  Card& card = *Hand().Hand().front();
  ASSERT_TRUE(Hand().PlayCardToRandomLoc(card, DeployType::DeployOnly));
  Run(1);
  EXPECT_FLOAT_EQ(card.node.scale.x, 1);
}

TEST_F(BattleScreen, TextsInAQueueStayOnTheirPlateWhileTheBoardShrinks) {
  const Vec2 place = Hand().PlateController().ActivePlates().front()->Position();
  effects::ShowTexts({{GameplayUIEffectType::LeveledText, {}}, {GameplayUIEffectType::StackedText, {}}}, place);
  Press("Level *");
  const std::vector<FloatingText*> texts = Find("texts").GetAllInChildren<FloatingText>();
  ASSERT_EQ(texts.size(), 2u);
  EXPECT_NEAR(texts[1]->node.position.x, texts[0]->node.position.x, 0.1f);
  EXPECT_NEAR(texts[1]->node.position.y, texts[0]->node.position.y, 0.1f);
}

TEST_F(BattleScreen, NothingIsSaidOverTheBoardAfterTheCardsHaveGone) {
  const Vec2 place = Hand().PlateController().ActivePlates().front()->Position();
  effects::ShowTexts({{GameplayUIEffectType::LeveledText, {}}, {GameplayUIEffectType::StackedText, {}}}, place);
  Mode().StopGameplayPVE();
  Run(GameplayEffects::QueueInterval + 0.1f);
  for (const FloatingText* text : Find("texts").GetAllInChildren<FloatingText>()) EXPECT_FALSE(text->node.IsShown());
}

TEST_F(BattleScreen, ABossCanBeLeftAndFoughtAgain) {
  const Node& escape = Find("boss escape");
  Mode().StartGameAtIndex(24);
  while (!Mode().Parts().enemy->WaveReady()) app.Step();
  ASSERT_TRUE(Mode().IsBossWave());
  Run(0.1f);
  const Vec2 leave = robot::Reach("Battle/leave_boss");
  for (int click = 0; click < 2; ++click) {
    Input::Get().ClickAt(leave);
    Run(0.12f);
  }
  EXPECT_EQ(Mode().Escape(), BossEscape::GoToBoss) << "a double click does not lead straight back";
  EXPECT_FALSE(escape.Children().front()->IsShown());
  const Vec2 back = robot::Reach("Battle/go_to_boss");
  while (!Mode().Parts().enemy->WaveReady()) app.Step();
  Mode().Parts().enemy->SetWaveReady(false);
  Input::Get().ClickAt(back);
  app.Step();
  EXPECT_EQ(Mode().Escape(), BossEscape::GoToBoss) << "a wave is still arriving";
  Mode().Parts().enemy->SetWaveReady(true);
  Run(0.1f);
  EXPECT_EQ(Mode().Escape(), BossEscape::LeaveBoss) << "one press is enough";
}

TEST_F(BattleScreen, SwitchesPlayByThemselves) {
  Press("dog");
  Mode().Parts().drawLimit->SetCurrentCount(5);
  const std::vector<Toggle*> switches = Find("auto play").GetAllInChildren<Toggle>();
  ASSERT_EQ(switches.size(), 6u);
  Press("Battle/auto_tap");
  EXPECT_TRUE(Find("auto tap").Get<AutoTap>()->IsOn());
  Press("Battle/auto_draw");
  Press("Battle/auto_place_neutrals");
  Run(8);
  EXPECT_FALSE(Hand().PlateController().IsEmpty());
  EXPECT_LT(Mode().Parts().drawLimit->CurrentCount(), 5);
}

TEST_F(BattleScreen, SwitchesStartAsThePlayerLeftThem) {
  Press("Battle/auto_tap");
  int heard = 0;
  for (Toggle* toggle : Find("auto play").GetAllInChildren<Toggle>()) toggle->Changed.Add([&heard](bool) { ++heard; });
  Mode().autoUI->SetAll(false);  // The game's doing.
  EXPECT_EQ(heard, 0);
  EXPECT_FALSE(Find("auto tap").Get<AutoTap>()->IsOn());
  game.Restart(SceneId::Endless);
  EXPECT_TRUE(Find("auto tap").Get<AutoTap>()->IsOn());
  const std::vector<Toggle*> switches = Find("auto play").GetAllInChildren<Toggle>();
  EXPECT_EQ(std::ranges::count_if(switches, [](const Toggle* toggle) { return toggle->IsOn(); }), 1);
}

}  // namespace
