/*
 * Plays the lessons, the deck screen and the endless run by looking at the screen and pressing
 * what fits. TakeOneStep lets Act make at most one move and then waits, so every decision rests on
 * a fresh reading and a press without effect is tried again. FollowLessonsUntil repeats this until
 * a condition holds or the time is up, and DrawLessons takes its pictures from within that
 * condition. SkipLessons goes another way and writes the finished state straight into the player's
 * data.
 */
#include "robot/pupil.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "cards/decks/deck_editor_panel.h"
#include "cards/decks/deck_screen.h"
#include "cards/lists/card_inventory_panel_controller.h"
#include "cards/rewards/gift_popup.h"
#include "core/texts/wx_localization.h"
#include "core/ui/layers.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"
#include "engine/system/app.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/endless/running_dawg.h"
#include "modes/hud/level_info.h"
#include "records/ids/card_ids.h"
#include "robot/hand.h"
#include "robot/sight.h"
#include "tutorials/backstory.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_manager.h"

namespace robot {
namespace {

constexpr float SecondsAStep = 0.4f;

void Click(const Node& node) { Input::Get().ClickAt(node.WorldBox().Centre()); }

// Seven moves, from 0/6 to 6/6 of the way with 0.04 s after each, make a drag of about 0.28 s. The
// last move already lies on the end point, so the release comes where the pointer is.
void DragBetween(Vec2 from, Vec2 to) {
  constexpr int Moves = 6;
  Input::Get().PressAt(from);
  for (int move = 0; move <= Moves; ++move) {
    Input::Get().MoveTo(Lerp(from, to, static_cast<float>(move) / Moves));
    Wait(0.04f);
  }
  Input::Get().ReleaseAt(to);
}

// False means that nothing was pressed, so attempts can be chained with || and end at the first
// that worked. The default argument reads the screen anew at each call.
bool ClickIfReady(const char* name, const std::vector<Control>& among = Controls()) {
  const std::optional<Control> control = FindReadyControl(name, among);
  if (!control) return false;
  Input::Get().ClickAt(control->place);
  return true;
}

bool PickLanguage() {
  const bool isAtGates = !PlayerDataController::Instance();
  return isAtGates && std::ranges::any_of(WxLocalization::Languages(),
                                          [](const auto& one) { return ClickIfReady(one.name.c_str()); });
}

// Whatever only wants to be acknowledged.
bool ReadOn() {
  // The order is the priority: the first name with a ready control is pressed, and the rest wait
  // for a later step.
  constexpr const char* Names[] = {"Generic/g_agree", "Tutorial/next",   "Generic/g_gift_collect",
                                   "Artifacts/keep",  "Shop/take_cards", "Battle/thank_you",
                                   "Generic/g_stay",  "AdDog/decline",   "OK"};
  const std::vector<Control> controls = Controls();
  return std::ranges::any_of(Names, [&](const char* name) { return ClickIfReady(name, controls); });
}

// Plays one card at most: the first pair, in hand order and then plate order, that the hand
// accepts. False if there is none.
bool PlayACard(const GameplayPVE& battle) {
  const HandController& hand = *battle.Parts().hand;
  for (const Card* card : hand.Hand()) {
    for (const Plate* plate : battle.GetPlayerPlateController().ActivePlates()) {
      if (!card->cardSelectable || !hand.CanPlace(*card, *plate)) continue;
      DragBetween(card->node.WorldPosition(), plate->node.WorldPosition());
      return true;
    }
  }
  return false;
}

// Takes several steps: one opens the page, the next ones buy while a boost is available, and the
// last closes it. The open page is looked at first, so that it is also closed when nothing is left
// to buy.
bool BuyALevel(const EndlessGameplay& run) {
  const LevelInfo& page = *run.levelInfo;
  if (page.btnClose->node.IsShown()) {
    Click(run.LevelBoostAvailable() ? page.btnLevelUpAttackOne->node : page.btnClose->node);
    return true;
  }
  if (!run.LevelBoostAvailable() || !run.refLevelInfoOpener->IsShown()) return false;
  Click(run.refLevelInfoOpener->GetInChildren<Button>()->node);
  return true;
}

void PlayRun(const EndlessGameplay& run) {
  if (PanelsController::Instance()->AnyPanelActive()) {
    return Click(PanelsController::Instance()->CurrentPanel()->switcher->node);
  }
  if (!run.IsStarted() && run.runningDawg->node.IsShown())
    return Click(run.runningDawg->node.GetInChildren<Button>()->node);
  if (BuyALevel(run) || PlayACard(run)) return;
  const HandController& hand = *run.Parts().hand;
  if (hand.refDeck->IsShown() && run.Parts().drawLimit->CanDraw() && !hand.HandIsFull()) {
    return Click(*hand.playerDeck->deckRoot);
  }
  // The draw is made only when the boss can be reached, and succeeds about once in a hundred such
  // steps. Otherwise the run goes on with the click below.
  const bool feelsReady = run.Escape() == BossEscape::GoToBoss && Random::Game().Int(0, 100) == 0;
  if (feelsReady && ClickIfReady("Battle/go_to_boss")) return;
  Input::Get().ClickAt({850, 330});  // Among the enemies.
}

// Drags one card a call, the first that is not yet in the deck; the next step finds the next.
void FillDeck(const DeckScreen& hub) {
  for (const Ref<CardInventorySlot>& slot : hub.cardInventoryController->cardInventorySlots) {
    if (slot->Card() == NoCard || slot->IsInDeck()) continue;
    return DragBetween(slot->node.WorldBox().Centre(), hub.deckEditorPanel->deckArea->WorldBox().Centre());
  }
  ClickIfReady("Reset");  // A filter hides the rest.
}

void Act() {
  if (ReadOn() || PickLanguage()) return;
  const TutorialManager* lesson = TutorialManager::Instance();
  // The cast gives null for a null pointer as well as for a battle of another kind, so `run`
  // stands for the endless run alone.
  const auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (!lesson) return;
  const bool isFree = !lesson->refRoot->IsShown();
  // While the level page is on top, "close" is left to BuyALevel, or the page would be shut before
  // anything is bought.
  const bool isBuying = run && Input::Get().IsOnTop(run->levelInfo->btnClose->node);
  if (isFree && (ClickIfReady("Choose") || (!isBuying && ClickIfReady("close")))) return;
  if (const std::optional<Rect> target = lesson->PointedAt()) {
    const bool isAtHand = run && run->refBattlefield->LiftedTo() == layer::LessonFront;
    if (isAtHand) {
      PlayACard(*run);
    } else {
      Input::Get().ClickAt(target->Centre());
    }
    return;
  }
  // A lesson that is shown but points at nothing is waited out.
  if (!isFree) return;
  if (run) return PlayRun(*run);
  if (DeckScreen::Instance() && lesson->refObjective->IsShown()) return FillDeck(*DeckScreen::Instance());
  ClickIfReady("Generic/g_start");
}

// Tells one step of a lesson from the next. Empty between them.
std::string StepOnScreen() {
  const TutorialManager* lesson = TutorialManager::Instance();
  if (!lesson) return {};
  std::string step;
  // The backstory is told apart by the number of texts on the screen, so one text more makes a new
  // step.
  if (lesson->backstoryHandler && lesson->backstoryHandler->refCanvas->IsShown())
    step += std::to_string(Texts().size());
  if (lesson->refTextBox->IsShown()) step += lesson->CurrentText();
  if (lesson->refObjective->IsShown()) step += lesson->txtObjectiveLabel->Text();
  if (lesson->PointedAt()) step += "arrow";
  if (GiftPopup::Instance() && GiftPopup::Instance()->IsOpen()) step += "gift";
  return step;
}

}  // namespace

// Returns at once when the lessons are done, so a deck chosen since then is not overwritten.
void SkipLessons() {
  using enum CardId;
  PlayerDataController& player = Player();
  if (player.Data().tutorialIndex == TutorialProgress::EndIndex) return;
  player.SetTutorialIndex(TutorialProgress::EndIndex);
  for (const auto& [value, name] : EnumNames(TutorialShownLockId{})) {
    const auto lock = static_cast<TutorialShownLockId>(value);
    // The warper's introduction stays: it says nothing, and hides the warper until it is due.
    if (lock != TutorialShownLockId::ClockWarperIntro) player.SetTutorialShownLock(lock, 1);
  }
  player.CurrentDeck() = {FrdRichman,          FrdChef,        FrdFisherman,      FrdNurse,     NeuPizzaBoy,
                          MsiaNasiLemakTosser, MsiaTehTariker, MsiaSlipperAuntie, MsiaDurianBoy};
  for (const CardId card : player.CurrentDeck()) {
    if (!player.CardOwned(card)) player.AddCard(card, 1);
  }
  player.Save(player.Data().decksList);
}

// The gates come first because Player() is only asked once its controller exists.
bool HasLessons() {
  if (!PlayerDataController::Instance()) return true;  // He stands at the gates.
  const TutorialManager* lesson = TutorialManager::Instance();
  return Player().Data().tutorialIndex != TutorialProgress::EndIndex || (lesson && lesson->refRoot->IsShown());
}

void TakeOneStep() {
  Act();
  Wait(SecondsAStep);
}

float FollowLessonsUntil(const std::function<bool()>& isDone, float atMostSeconds) {
  const double start = World::Get().Now();
  const auto played = [start] { return static_cast<float>(World::Get().Now() - start); };
  while (!isDone()) {
    // The condition is asked before the time, so a goal reached in the last step counts even when
    // that step ran over.
    if (played() > atMostSeconds) throw std::runtime_error("The lesson does not go on. Controls:\n" + ListControls());
    TakeOneStep();
  }
  return played();
}

void DrawLessons(const std::string& folder) {
  constexpr float TypingSeconds = 3.5f;
  std::filesystem::create_directories(folder);
  std::string drawn;
  // Raised before use, so the first picture is 101 and names of three digits sort in the order
  // drawn.
  int count = 100;
  FollowLessonsUntil([&] {
    if (const std::string step = StepOnScreen(); !step.empty() && step != drawn) {
      Wait(TypingSeconds);
      // Read again after the wait: what changed meanwhile is in the picture too, and must not
      // count as a new step.
      drawn = StepOnScreen();
      App::Get().SavePicture(Format("{0}/{1}-at-{2}s.png", folder, ++count, static_cast<int>(World::Get().Now())));
    }
    const bool isAtGates = !PlayerDataController::Instance();
    return !isAtGates && Player().Data().tutorialIndex == TutorialProgress::EndIndex;
  });
}

}  // namespace robot
