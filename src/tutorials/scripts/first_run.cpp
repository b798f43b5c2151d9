#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "cards/decks/deck_composer.h"
#include "core/ui/layers.h"
#include "data/player.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"
#include "meta/milestones/milestone_ui.h"
#include "meta/prestige/prestige_popup.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/endless/running_dawg.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/boss_timer_ui.h"
#include "modes/hud/bottom_open_closer.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/level_info.h"
#include "modes/hud/progression_ui.h"
#include "records/ids/card_ids.h"
#include "records/ids/panel_ids.h"
#include "tap/slingshot.h"
#include "tap/tap_controller.h"
#include "tutorials/backstory.h"
#include "tutorials/drag_hint.h"
#include "tutorials/scripts/run_lesson.h"
#include "tutorials/scripts/scripts.h"

namespace {

constexpr int Objective_TapCount = 50, Objective_StackCount = 6;
constexpr int BossIndex = 49;
constexpr int NoBossTimerBefore = 422;
constexpr double UnbeatableHealth = 50000;  // Percent.
constexpr int StagesPaidFor = 40;
constexpr float DogCaughtAt = 557;      // In full view, shortly before he turns back.
constexpr double SecondsPerDraw = 2.5;  // While stacking is practised.
constexpr Rect OwnPlates{240, 90, 372, 430}, WaveBar{430, 0, 420, 64};

// The first run. It begins with a bare board, opens one thing after the other, and ends with a prestige.
class Tutorial_Core_2 final : public RunLesson {
  static HandController& Hand() { return *Run().Parts().hand; }
  static LevelInfo& Levels() { return *Run().levelInfo; }

  static Node& SlingshotStand() { return World::Get().SceneRoot().GetInChildren<Slingshot>()->node; }

  Routine Play() override {
    StripScene();
    co_await TeachPlacing();
    co_await TeachStarting();
    co_await TeachTapping();
    co_await TeachDrawing();
    co_await TeachStacking();
    co_await TeachBrains();
    co_await TeachLevels();
    co_await TeachDog();
    co_await LoseToBoss();
    co_await TeachPrestige();
  }

  void StripScene() {
    EndlessGameplay& run = Run();
    HoldBoard();
    run.bottomOpenCloser->Close();
    for (const Ref<Node>& unknown : {Hand().refDeck, Hand().refHandWorldCanvas, run.refLevelInfoOpener,
                                     run.refBottomNavOpener, run.refHomeButton}) {
      unknown->Hide();
    }
    SlingshotStand().Hide();
    run.SetDrawLimiterCounting(false);
    run.SetDrawLimiterActive(false);
    run.SetBrainsDropActive(false);
    run.brainsUI->SetRootActive(false);
    run.autoUI->SetAll(false);
    run.SetAutoUIActive(false);
    run.DoRepeatPreviousWave();
    run.SetRepeatProgressVisualState(false);
    run.Progression().SetProgressTopUIState(false);
    run.SetRunningDawgState(false);
    run.disableShowCardInfo = true;
    run.adsDawg->SetReadyState(false);
    run.SetDisableIndexIncrementOnNewWave(true);
    Hand().SetDisabledStack(true);
    // Whatever his deck holds: a second copy of a friend could never leave the hand.
    Hand().Deck().Init(Deck{CardId::NeuPizzaBoy});
    ShadeWithoutText();  // Nothing is played before the hand is complete.
  }

  Routine TeachPlacing() {
    Hand().stopCreating = true;  // Cards that are dealt under the story are only heard.
    do {
      co_await NextFrame();
    } while (manager->backstoryHandler && manager->backstoryHandler->refCanvas->IsShown());
    Hand().stopCreating = false;
    if (Hand().HandIsEmpty() && !Hand().IsForceDrawing()) Hand().ForceDraw(1);  // The table may deal none at first.
    while (Hand().IsForceDrawing()) co_await NextFrame();
    Card& first = *Hand().Hand().front();
    for (Card* card : Hand().Hand()) SetPlayable(*card, card == &first);
    manager->SpeakOf({Hand().spsBasicallyHand});
    co_await Say("hello");
    co_await WithBoardAndHand(PlaceOpeningHand(first));
    manager->SpeakOf(Board());
  }

  Routine PlaceOpeningHand(Ref<Card> first) {
    Ask("place_first");
    co_await PlaceOne(*first);
    for (Card* card : Hand().Hand()) SetPlayable(*card, true);
    manager->ShowerDownThis(Hand().spsBasicallyHand.Get());
    Ask("place_rest");
    while (!Hand().HandIsEmpty()) co_await Raised(Run().GetPlayerPlateController().CardReadyEnteredPlate);
    manager->ShowerDownThis(nullptr);
  }

  // Plates and cards lie under the shade together, and are lifted together.
  Routine WithBoardAndHand(Routine task) {
    manager->SpeakOf({.area = OwnPlates});
    BringFrontTask board(*Run().refBattlefield, layer::LessonFront);
    BringFrontTask hand(*Hand().spsBasicallyHand, layer::LessonFront);
    co_await std::move(task);
    hand.ResetBringFront();
    board.ResetBringFront();
  }

  Routine PlaceOne(Ref<Card> card) {
    PlateController& plates = Run().GetPlayerPlateController();
    manager->ShowerDownThis(&card->node);
    if (Plate* plate = MostCentralFreePlate()) manager->dragHint->Show(card->node, plate->node);
    co_await Raised(plates.CardReadyEnteredPlate);
    manager->dragHint->Hide();
    manager->ShowerDownThis(nullptr);
  }

  static Plate* MostCentralFreePlate() {
    std::vector<Plate*> free = Run().GetPlayerPlateController().ActivePlates();
    std::erase_if(free, [](const Plate* plate) { return !plate->IsEmpty(); });
    const auto distance = [](const Plate* plate) { return (plate->node.WorldPosition() - CanvasSize * 0.5f).Length(); };
    return free.empty() ? nullptr : std::ranges::min(free, {}, distance);
  }

  static void SetPlayable(Card& card, bool isPlayable) {
    card.cardSelectable = isPlayable;
    card.SetDisabledSelect(!isPlayable);
    // The others stay in the shade.
    if (isPlayable) {
      card.node.PutBack();
    } else {
      card.node.Lift(card.node.order);
    }
  }

  Routine TeachStarting() {
    Ask("start_dog");
    Run().SetRunningDawgState(true);
    Routine started = Raised(Run().StartGameInitiated);
    co_await Raised(Run().runningDawg->ReachComeOut);
    Run().runningDawg->HideHint();
    co_await Highlight(Run().runningDawg->node, std::move(started));
    Run().SetDrawLimiterCounting(false);
    co_await Say("auto_fight");
    Run().SetActionReady(true);
    co_await Seconds(5);
  }

  Routine TeachTapping() {
    co_await Interrupt();
    co_await Say("slingshot");
    co_await Seconds(0.5);
    const Reward slingshot{.kind = RewardKind::Artifact, .count = 1, .artifact = ArtifactId::TapEnable};
    co_await Give(slingshot, "Generic/g_slingshot");
    SlingshotStand().Show();
    co_await Seconds(0.5);
    co_await Interrupt();
    co_await Say("tap");
    ReleaseBoard();
    co_await Objective("Generic/g_tut_obj_taptimes", Objective_TapCount, Run().Parts().tap->OnPlayerTap, 10);
  }

  Routine TeachDrawing() {
    co_await Interrupt();
    co_await Say("help_arrives");
    Hand().Deck().Init(Deck{CardId::FrdRichman});  // The next text speaks of him.
    const Reward richman{.kind = RewardKind::Card, .count = 1, .card = CardId::FrdRichman};
    co_await Give(richman, "Generic/g_reinforcement");
    co_await Interrupt();
    Run().Parts().drawLimit->SetCurrentCount(1);
    Run().SetDrawLimiterCounting(true);
    Run().SetDrawLimiterActive(true);
    Hand().refDeck->Show();
    Hand().refHandWorldCanvas->Show();
    manager->SpeakOf({});
    Ask("draw");
    co_await Highlight(Hand().playerDeck->node, Raised(Hand().playerDeck->DeckPressed));
    Hand().Deck().Init(Deck{CardId::NeuPizzaBoy, CardId::FrdRichman});
    manager->SetTextBoxState(false);
    co_await Seconds(0.3);
  }

  Routine TeachStacking() {
    co_await Interrupt();
    if (!Hand().HandIsEmpty()) {
      Ask("richman");
      co_await WithBoardAndHand(PlaceOne(*Hand().Hand().front()));
    }
    manager->SpeakOf(Board());
    co_await Say("stack");
    ReleaseBoard();
    Hand().SetDisabledStack(false);
    DrawLimit& draws = *Run().Parts().drawLimit;
    const double secondsOff = draws.AdditionTime() - SecondsPerDraw;
    const int haste = draws.pendingSpeedBonus.AddBonus(std::make_shared<SimpleBonus>(secondsOff, BonusType::Other));
    co_await Objective("Generic/g_tut_obj_placesamecard", Objective_StackCount, Hand().CardStacked, 20);
    draws.pendingSpeedBonus.RemoveBonus(haste);
  }

  template <class... Args>
  Routine Objective(const char* term, int target, Event<Args...>& counted, int gems) {
    timesDone = 0;
    counted.Add(Bind(*this, &Tutorial_Core_2::CountOnce));
    for (int shown = -1; shown < target;) {
      if (shown != timesDone) {
        shown = timesDone;
        manager->ShowObjective(term, std::min(shown, target), target);
      }
      co_await NextFrame();
    }
    counted.Remove(Bind(*this, &Tutorial_Core_2::CountOnce));
    const Reward reward{.kind = RewardKind::Gem, .count = gems};
    co_await Give(reward, "Generic/g_objectivecleared");
    manager->HideObjective();
    co_await Seconds(1);
  }
  void CountOnce() { ++timesDone; }

  Routine TeachBrains() {
    co_await Interrupt();
    manager->SpeakOf(Board());
    co_await Say("brains");
    manager->SpeakOf({});
    Run().refLevelInfoOpener->Show();
    Run().brainsUI->SetRootActive(true);
    co_await Present(Run().refLevelInfoOpener->Parent(), Say("brains_bar"), Arrow::Below);
    ReleaseBoard();
    Run().SetBrainsDropActive(true);
    while (!Run().LevelBoostAvailable()) co_await Raised(Run().BrainsCollected);
  }

  Routine TeachLevels() {
    co_await Interrupt();
    manager->SpeakOf({Run().refLevelInfoOpener->Parent()});
    manager->TextBoxGoSuperUp();
    Ask("level_open");
    co_await Highlight(Run().refLevelInfoOpener, Raised(Levels().UIOpened), Arrow::Below);
    manager->SpeakOf(Sheet(Levels().node));
    co_await Say("level_page");
    manager->SpeakOf(Sheet(*Levels().btnLevelUpAttackOne->node.Parent()));
    Ask("level_attack");
    co_await Highlight(Levels().btnLevelUpAttackOne->node, Raised(Levels().btnLevelUpAttackOne->Clicked), Arrow::Below);
    co_await Seconds(0.5);
    manager->SetTextBoxState(false);
    co_await Highlight(Levels().btnClose->node, Raised(Levels().btnClose->Clicked), Arrow::Below);
    Run().SetDisableIndexIncrementOnNewWave(false);
    Run().Progression().SetProgressTopUIState(true);
    manager->TextBoxReset();
    manager->SpeakOf({Run().Progression().node, WaveBar});
    manager->TextBoxGoUp();
    co_await Say("stages");
    manager->SpeakOf({});
    manager->TextBoxReset();
    ReleaseBoard();
    Run().SetBossTimerMinIndex(NoBossTimerBefore);
    Run().customStatsFactor = nullptr;
  }

  Routine TeachDog() {
    co_await WaveReached(DogIndex);
    AdsDawg& dog = *Run().adsDawg;
    dog.SetReadyState(true);
    dog.ComeOut();
    dog.SetClickable(false);
    while (dog.node.position.x < DogCaughtAt) co_await NextFrame();
    co_await Interrupt();  // The dog waits in view, however long a dialog keeps the player.
    dog.SetClickable(true);
    Run().refLevelInfoOpener->Hide();
    Hand().playerDeck->SetDeckPressable(false);
    Ask("ad_dog");
    co_await Highlight(dog.node, Raised(dog.Clicked));
    manager->EndCurrentRuntimeData();
    ReleaseBoard();
    Run().refLevelInfoOpener->Show();
    Hand().playerDeck->SetDeckPressable(true);
  }

  Routine LoseToBoss() {
    co_await WaveReached(BossIndex);
    HoldBoard();
    Run().StartBossTimer();
    Run().GetEnemyPlateController().AddGlobalBuff(CardBuffType::Health, UnbeatableHealth, BonusType::Other);
    co_await Seconds(0.2);
    Run().SetBossTimerActive(false);
    co_await Interrupt();
    manager->SpeakOf(Board());
    co_await Highlight(Run().bossTimerUI->refTimerVisual, Say("boss_timer"), Arrow::Below);
    ReleaseBoard();
    Run().SetBossTimerActive(true);
    Run().overrideBossTimerEnd = [] { Run().SetBossTimerActive(false); };
    while (Run().BossSecondsLeft() > 0 && Run().Index() == BossIndex) co_await NextFrame();

    co_await Interrupt();
    manager->SetPotrait(speaker::KerisGor);
    co_await Say("boss_gloats");
    manager->SetPotrait(speaker::MainChar);
    manager->SpeakOf({});
    co_await Say("retreat");
    co_await Say("prestige_idea");
  }

  Routine TeachPrestige() {
    Button& opener = *Run().bottomOpenCloser->refOpener;
    Run().refBottomNavOpener->Show();
    Ask("show_tabs");
    co_await Highlight(opener.node, Raised(opener.Clicked));
    co_await OpenDrawerAt(drawer::PrestigePanel, "prestige_tab");
    manager->TextBoxGoSuperUp();
    manager->SpeakOf(DrawerPage(Prestige().node));
    co_await Say("prestige_page");
    co_await Present(Prestige().milestoneUI->itemParent->Parent(), Say("milestones"));

    EndlessReward reward;
    reward.SetCompletedStages(StagesPaidFor);
    Prestige().InitializeReward(reward);
    Ask("prestige_press");
    co_await Highlight(Prestige().btnPrestige->node, Raised(Prestige().btnPrestige->Clicked), Arrow::Below);
    manager->SetTextBoxState(false);
    PrestigePopup& popup = *Prestige().popup;
    manager->SpeakOf({popup.root});
    co_await Highlight(popup.btnConfirm->node, Raised(popup.Confirmed), Arrow::Below);
    Player().AddCard(CardId::FrdChef, 1);
    manager->SpeakOf({});
    manager->SetRootState(false);
    Player().SetTutorialIndex(TutorialProgress::FirstRunDone);
  }

  int timesDone = 0;
};

}  // namespace

Tutorial_Resolver& lessons::AddFirstRun(Node& node) { return node.Add<Tutorial_Core_2>(); }
