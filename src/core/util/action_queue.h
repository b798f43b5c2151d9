#pragma once

#include <deque>
#include <functional>
#include <mutex>

// Actions that wait for the game's own thread. Any thread may add one; their owner runs one a frame, the oldest first.
class ActionQueue {
 public:
  void AddEntry(std::function<void()> action);
  void UpdateQueue();

 private:
  std::mutex mutex;
  std::deque<std::function<void()>> actions;
};
