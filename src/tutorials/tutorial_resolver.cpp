/*
 * Runs a lesson as one routine: Init clears the state and starts Play, whose helpers show texts,
 * gifts and pages and wait for the player. A text goes from its row in `runtimes` through
 * StartRuntime to the manager, and OnRuntimeDone runs the callback kept under the row's id.
 * Waiting for such a callback goes through a shared flag that WaitFor looks at once a frame, so a
 * callback that fires late still has something to write to.
 */
#include "tutorials/tutorial_resolver.h"

#include <algorithm>
#include <utility>

#include "cards/rewards/gift_popup.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/texts/wx_localization.h"
#include "core/ui/ui_panel.h"
#include "data/player.h"
#include "engine/base/format.h"

void Tutorial_Resolver::Init(TutorialManager& owner) {
  manager = owner;
  nextRuntime = 0;
  runtimeEndCallbackDict.clear();
  StartRoutine(Play());
}

void Tutorial_Resolver::StartRuntimeAt(int id) {
  const auto found = std::ranges::find(runtimes, id, &TutorialRuntime::id);
  if (found != runtimes.end()) StartRuntime(*found);
}

void Tutorial_Resolver::StartNextRuntime() {
  if (nextRuntime < runtimes.size()) StartRuntime(runtimes[nextRuntime]);
}

void Tutorial_Resolver::StartRuntime(const TutorialRuntime& runtime) {
  // The row's place is worked out from its address, so `runtime` must be an element of `runtimes`
  // and not a copy. Starting the row at index 2 leaves 3, and StartNextRuntime goes on from there.
  nextRuntime = static_cast<size_t>(&runtime - runtimes.data()) + 1;
  manager->SetCurrentResolver(this);
  manager->ApplyRuntime(&runtime);
}

void Tutorial_Resolver::AddRuntimeCallback(int id, Callback<> callback) {
  runtimeEndCallbackDict.try_emplace(id, std::move(callback));
}

void Tutorial_Resolver::OnRuntimeDone(int id) {
  // Cleared before the callback runs: one that starts the next text sets the resolver again, and
  // clearing afterwards would undo that.
  manager->SetCurrentResolver(nullptr);
  const auto entry = runtimeEndCallbackDict.find(id);
  // The callback is moved out of the map first, so it may register another for the same id while
  // it runs.
  if (entry != runtimeEndCallbackDict.end()) std::exchange(entry->second, {})();
}

Routine Tutorial_Resolver::WaitFor(Flag flag) {
  while (!*flag) co_await NextFrame();
}

// Where the table lacks the row, the text alone is said: only its end takes the shade away.
TutorialRuntime& Tutorial_Resolver::FindRuntime(std::string_view text) {
  const auto holdsText = [text](const TutorialRuntime& row) {
    return std::ranges::find(row.textData, text, &TextsPack::lkValue) != row.textData.end();
  };
  const auto found = std::ranges::find_if(runtimes, holdsText);
  if (found != runtimes.end()) return *found;
  ComplainOfRuntimes(node.Name(), Format("has no row with the text \"{0}\"", text));
  // Adding a row may move the others, so references to rows from earlier calls no longer hold.
  return runtimes.emplace_back(TutorialRuntime{.textData = {{std::string(text)}}});
}

// An ordinary function, not a coroutine: the text starts at the call, and only the wait is left to
// the returned routine.
Routine Tutorial_Resolver::Say(std::string_view text) {
  TutorialRuntime& runtime = FindRuntime(text);
  if (std::exchange(runtime.textData.back().noNext, false)) {
    ComplainOfRuntimes(node.Name(), Format("has \"noNext\" at \"{0}\", where the player can only read on", text));
  }
  const Flag isSaid = std::make_shared<bool>(false);
  // Replaces a callback that the id already has, unlike AddRuntimeCallback.
  runtimeEndCallbackDict[runtime.id] = Setter<>(isSaid);
  StartRuntime(runtime);
  return WaitFor(isSaid);
}

void Tutorial_Resolver::Ask(std::string_view text) { StartRuntime(FindRuntime(text)); }

Routine Tutorial_Resolver::Give(Reward reward, const char* term, bool isFake) {
  const Flag isCollected = std::make_shared<bool>(false);
  GiftPopup::Instance()->Do(reward, WxLocalization::GetValue(term), Setter<>(isCollected), isFake);
  co_await WaitFor(isCollected);
  // Other popups may still be queued behind the gift.
  co_await PopupsGone();
}

Routine Tutorial_Resolver::PopupsGone() {
  while (PopupQueue::IsShowing()) co_await NextFrame();
}

// Not the end of its entrance: until then a second click on its tab would close it again.
Routine Tutorial_Resolver::Opened(UIPanel& panel) {
  const Ref<Node> page = panel.node;
  while (!page->IsShown()) co_await NextFrame();
}

Routine Tutorial_Resolver::Highlight(Ref<Node> control, Routine wait, Arrow arrow) {
  // The arrow above a control is the one that points down.
  const auto point = arrow == Arrow::Above ? &TutorialManager::ShowerDownThis : &TutorialManager::ShowerUpThis;
  (*manager.*point)(control.Get(), true);
  BringFrontTask lift = manager->BringFrontThis(*control);
  co_await std::move(wait);
  lift.ResetBringFront();
  (*manager.*point)(nullptr, false);
}

Routine Tutorial_Resolver::Present(Ref<Node> thing, Routine wait, Arrow arrow) {
  const bool tookPointer = std::exchange(thing->takesPointer, false);
  co_await Highlight(thing, std::move(wait), arrow);
  // Gives back the earlier value, which may have been false already.
  thing->takesPointer = tookPointer;
}

void Tutorial_Resolver::ShadeWithoutText() {
  manager->SetRootState(true);
  manager->SetTextBoxState(false);
}

void Tutorial_Resolver::IgnoreBackKey(bool isIgnored) {
  if (auto* controller = StandardUIController::Instance()) controller->SetDisabledUntilSceneSwitched(isIgnored);
}
