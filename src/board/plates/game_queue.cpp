#include "board/plates/game_queue.h"

#include <algorithm>

namespace {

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
  const auto atStart = list;  // What an action adds is first counted in the next frame.
  for (const auto& running : atStart) {
    if (std::find(list.begin(), list.end(), running) == list.end()) continue;  // Cleared by an action.
    const Entry& entry = running->entry;
    running->timer += gameSeconds;
    if (entry.TickCallback && running->timer >= running->currentTick) {
      ForEachTarget(entry.TickCallback, entry.targets);
      running->currentTick = running->timer + entry.tick;
    }
    if (running->timer >= entry.duration) {
      ForEachTarget(entry.RemoveCallback, entry.targets);
      std::erase(list, running);
    }
  }
}

void GameQueue::ClearEntries() { list.clear(); }
