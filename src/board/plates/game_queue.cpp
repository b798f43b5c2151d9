#include "board/plates/game_queue.h"

#include <algorithm>

namespace {

void ForEachTarget(const GameQueue::PlateAction& action, const std::vector<Plate*>& targets) {
  if (!action) return;
  for (Plate* plate : targets) action(*plate);
}

// Ticks keep their own beat, whatever the length of a frame: the last one comes with the end.
int TicksDue(const GameQueue::Entry& entry, float timer) {
  constexpr float ShortestTick = 0.02f;  // Tables can ask for less, even for none at all.
  constexpr float Rounding = 0.001f;     // Ten times 0.1 s is a little more than a second.
  return static_cast<int>(std::min(timer, entry.duration) / std::max(entry.tick, ShortestTick) + Rounding);
}

}  // namespace

void GameQueue::AddEntry(Entry entry) {
  const auto running = std::make_shared<Running>();
  running->entry = std::move(entry);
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
    const int ticksDue = entry.TickCallback ? TicksDue(entry, running->timer) : 0;
    for (; running->ticks < ticksDue && list[i]; ++running->ticks) ForEachTarget(entry.TickCallback, entry.targets);
    if (list[i] && running->timer >= entry.duration) {
      ForEachTarget(entry.RemoveCallback, entry.targets);
      list[i] = nullptr;
    }
  }
  std::erase(list, nullptr);
}

// Their places go after the next pass, which may be under way.
void GameQueue::ClearEntries() { std::ranges::fill(list, nullptr); }
