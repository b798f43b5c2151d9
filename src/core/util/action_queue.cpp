#include "core/util/action_queue.h"

#include <utility>

void ActionQueue::AddEntry(std::function<void()> action) {
  const std::lock_guard lock(mutex);
  actions.push_back(std::move(action));
}

void ActionQueue::UpdateQueue() {
  std::function<void()> oldest;
  {
    const std::lock_guard lock(mutex);
    if (actions.empty()) return;
    oldest = std::move(actions.front());
    actions.pop_front();
  }
  // Run without the lock: the action may add others.
  if (oldest) oldest();
}
