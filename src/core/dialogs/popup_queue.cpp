#include "core/dialogs/popup_queue.h"

#include <algorithm>

#include "core/shell/scene_transition_controller.h"
#include "engine/scene/world.h"

namespace {

constexpr double RestSeconds = 0.2;

}  // namespace

void PopupQueue::Enqueue(Component& popup, Callback<> open, PopupKind kind) {
  PopupQueue* queue = Instance();
  if (!queue) return open();
  queue->waiting.push_back({popup, std::move(open), kind});
  queue->OpenNext();
}

void PopupQueue::Finish(const Component& popup) {
  PopupQueue* queue = Instance();
  if (!queue) return;
  const auto isIts = [&popup](const Turn& turn) { return turn.popup == &popup; };
  if (std::erase_if(queue->current, isIts) > 0) queue->lastCovered = World::Get().Now();
}

bool PopupQueue::IsShowing() { return Instance() && !Instance()->current.empty(); }

bool PopupQueue::IsEmpty() { return !IsShowing() && (!Instance() || Instance()->waiting.empty()); }

void PopupQueue::WaitWhileShown(Node& cover) {
  PopupQueue* queue = Instance();
  if (!queue) return;
  std::erase_if(queue->inTheWay, [](const Ref<Node>& known) { return !known; });
  queue->inTheWay.emplace_back(cover);
}

void PopupQueue::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void PopupQueue::Update(float) {
  if (IsCovered()) lastCovered = World::Get().Now();
  if (!waiting.empty() || !current.empty()) OpenNext();
}

bool PopupQueue::IsCovered() const {
  return std::ranges::any_of(inTheWay, [](const Ref<Node>& cover) { return cover && cover->IsShown(); });
}

bool PopupQueue::MayOpen(const Turn& turn) const {
  const bool isFading = World::Get().Now() - lastCovered < RestSeconds;
  if (isFading && turn.kind != PopupKind::Warning) return false;
  if (current.empty()) return true;
  return turn.kind == PopupKind::Gift && current.back().kind == PopupKind::GivesGifts;
}

void PopupQueue::OpenNext() {
  for (auto* turns : {&waiting, &current}) std::erase_if(*turns, [](const Turn& turn) { return !turn.popup; });
  const auto* transition = SceneTransitionController::Instance();
  if (transition && transition->IsSwitching()) return;
  const auto next = std::ranges::find_if(waiting, [this](const Turn& turn) { return MayOpen(turn); });
  if (next == waiting.end()) return;
  current.push_back(*next);
  waiting.erase(next);
  current.back().open();
}
