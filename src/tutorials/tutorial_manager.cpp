/*
 * Starts the lessons that suit the scene and the player, and runs the text box they speak through.
 * A lesson gets its texts before its Init; a set of texts then passes through ApplyRuntime and is
 * typed one by one, and its id goes back to the current resolver at the end. The textsBegun
 * counter ties these steps together: the text on show is the one before it.
 */
#include "tutorials/tutorial_manager.h"

#include <algorithm>

#include "cards/catalogue/card_texts.h"
#include "core/dialogs/popup_queue.h"
#include "core/shell/scene_transition_controller.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/motion/animator.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "looks/figure.h"
#include "looks/figure_cast.h"
#include "tutorials/backstory.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/text_auto_feed.h"
#include "tutorials/tutorial_resolver.h"

namespace {
constexpr float BossScale = 0.76f;
}

void TutorialManager::Awake() {
  // Lessons hide what the rest of the scene has set up.
  if (BecomeInstance(*this)) World::Get().StartLast(*this);
}

void TutorialManager::Start() {
  // Comes before the hooks, so that popups already wait when a lesson shows the root.
  PopupQueue::WaitWhileShown(*refRoot);
  if (!PlayerDataController::Instance()) return;
  // No hook answers to such a record: its lessons would never end, and missions and login rewards never begin.
  if (Player().Data().tutorialIndex > TutorialProgress::NewPlayer) {
    Player().SetTutorialIndex(TutorialProgress::BeforeLessons);
  }
  InitHooks(TutorialHooksOf(SceneTransitionController::CurrentScene()));
}

void TutorialManager::InitHooks(const std::vector<TutorialHook>& hooks) {
  bool hasUniqueStarted = false;
  for (const TutorialHook& hook : hooks) {
    // Ends the list even when this hook's own triggers fail. With unique A, plain B, unique C and
    // plain D, A and B may start, but D is not reached.
    if (hasUniqueStarted && hook.uniqueInstance) return;
    // A lesson that could not be built does not count as started, so the next unique hook still
    // gets its turn.
    if (!hook.ConditionMet() || !StartLesson(hook)) continue;
    hasUniqueStarted = hasUniqueStarted || hook.uniqueInstance;
    if (!hook.showStory) continue;
    backstoryHandler->LoadAssets();
    backstoryHandler->StartShow();
  }
}

bool TutorialManager::StartLesson(const TutorialHook& hook) {
  Tutorial_Resolver* lesson = AddLesson(node, hook.assetName);
  if (!lesson) return false;
  lesson->runtimes = TutorialRuntimesOf(hook.assetName);
  lesson->Init(*this);
  return true;
}

void TutorialManager::SetCurrentResolver(Tutorial_Resolver* lesson) { currentResolver = lesson; }

void TutorialManager::ApplyRuntime(const TutorialRuntime* runtime) {
  if (!runtime) return;
  SetRootState(true);
  // Copied, because the pointer may lead into a list from which GetCurrentRuntime erases.
  currentRuntime = *runtime;
  textsBegun = 0;
  IterateRuntimeData();
}

void TutorialManager::IterateRuntimeData() {
  refNextButton->Hide();
  // With two texts, the first two calls begin one each and the third ends the set.
  if (textsBegun == currentRuntime.textData.size()) {
    // Hidden before the report: a lesson may answer it with its next texts, which this would
    // otherwise hide.
    SetRootState(false);
    return EndTutorial();
  }
  SetTextBoxState(true);
  // Raised before the feed starts, since CurrentText and OnTextTyped both look one back, and an
  // empty text is reported done from within StartFeed.
  ++textsBegun;
  textAutoFeed->StartFeed(CurrentText(), *txtTextBox, Bind(*this, &TutorialManager::OnTextTyped));
}

// The first call completes a text in mid-typing, the next one clicks on. A finished text with
// noNext has no button, and Skip then does nothing.
void TutorialManager::ReadOn() {
  if (refNextButton->IsShown()) {
    refNextButton->Get<Button>()->Click();
  } else {
    textAutoFeed->Skip();
  }
}

std::string TutorialManager::CurrentText() const {
  if (textsBegun == 0) return "";
  return WxLocalization::GetValue(WxLocalization::Tutorial + currentRuntime.textData[textsBegun - 1].lkValue);
}

void TutorialManager::OnTextTyped() { refNextButton->SetShown(!currentRuntime.textData[textsBegun - 1].noNext); }

void TutorialManager::EndTutorial() {
  if (currentResolver) currentResolver->OnRuntimeDone(currentRuntime.id);
}

void TutorialManager::SetPotrait(CardId speaker) {
  if (currentPotrait) currentPotrait->Destroy();
  currentPotrait = potraitParent->Build("speaker", [speaker](Node& figure) {
    figure.Add<Animator>(Figure::Clips(ToInt(speaker)), "char_duva");
    figure.Add<Figure>(ToInt(speaker)).hasShadow = false;
    // A boss and his weapon would hide his own words.
    const float size = figure.Get<Figure>()->Member().scale;
    // A member of scale 1.9 gets 0.76 / 1.9 = 0.4; scales up to 1 are left alone.
    if (size > 1) figure.scale = Vec2{1, 1} * (BossScale / size);
  });
  txtSpeaker->SetText(CardTexts::GetTranslatedName(speaker));
}

void TutorialManager::SetCustomButtonPos(const CustomButtonArg* arg) {
  btnCustomClick->SetShown(arg != nullptr);
  btnCustomClick->SetWorldPosition(arg ? arg->pos : Vec2{});
  // Null also drops the old callback, so a hidden button keeps nothing to call.
  customButtonCallback = arg ? arg->customButtonCallback : nullptr;
}

void TutorialManager::ShowObjective(const std::string& term, int count, int target) {
  txtObjectiveLabel->SetText(Format(WxLocalization::GetValue(term), target));
  txtObjectiveValue->SetText(Format("{0} / {1}", count, target));
  refObjective->Show();
}

// Ids above the progress are behind the player and are erased. At 1420, a list of 1422, 1420 and
// 1419 loses the first and yields the second. At 1418 all three go, and the node with them. The
// pointer holds until the list next changes.
const TutorialRuntime* TutorialManager::GetCurrentRuntime() {
  const int progress = Player().Data().tutorialIndex;
  for (auto runtime = runtimes.begin(); runtime != runtimes.end();) {
    if (runtime->id == progress) return &*runtime;
    runtime = runtime->id > progress ? runtimes.erase(runtime) : runtime + 1;
  }
  if (runtimes.empty()) node.Destroy();
  return nullptr;
}

void TutorialManager::GoNext() {
  PlayerDataController& player = Player();
  // One step forward is one down: 1420 becomes 1419.
  player.SetTutorialIndex(player.Data().tutorialIndex - 1);
  RefreshState();
}
