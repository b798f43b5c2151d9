#include "board/plates/game_queue.h"

#include <algorithm>

namespace {

constexpr float Rounding = 0.001f;  // Ten times 0.1 s is a little more than a second.

void ForEachTarget(const GameQueue::PlateAction& action, const std::vector<Plate*>& targets) {
  if (!action) return;
  for (Plate* plate : targets) action(*plate);
}

}  // namespace

void GameQueue::AddEntry(Entry entry) {
  const auto running = std::make_shared<Running>();
  running->entry = std::move(entry);
  running->currentTick = running->entry.tick;
  list.push_back(running);
  ForEachTarget(running->entry.AddCallback, running->entry.targets);
}

void GameQueue::AddLasting(const std::vector<Plate*>& targets, float seconds,
                           const std::function<Undo(Plate&)>& begin) {
  for (Plate* plate : targets) {
    AddEntry({.targets = {plate}, .duration = seconds, .RemoveCallback = [undo = begin(*plate)](Plate&) { undo(); }});
  }
}

void GameQueue::Update(float seconds) {
  const float gameSeconds = seconds * updateSpeed;
  const size_t count = list.size();  // What an action adds is first counted in the next frame.
  for (size_t i = 0; i < count; ++i) {
    const std::shared_ptr<Running> running = list[i];  // Its action may clear the queue, or make it grow.
    if (!running) continue;
    const Entry& entry = running->entry;
    running->timer += gameSeconds;
    if (entry.TickCallback && std::min(running->timer, entry.duration) + Rounding >= running->currentTick) {
      ForEachTarget(entry.TickCallback, entry.targets);
      running->currentTick += entry.tick;
    }
    if (list[i] && running->timer >= entry.duration) {
      ForEachTarget(entry.RemoveCallback, entry.targets);
      list[i] = nullptr;
    }
  }
  std::erase(list, nullptr);
}

// Their places go after the next pass, which may be under way.
void GameQueue::ClearEntries() { std::ranges::fill(list, nullptr); }
