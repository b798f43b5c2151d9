#include "engine/scene/routine.h"

#include <algorithm>

#include "engine/scene/world.h"
#include "engine/system/clock.h"

// A started routine with all the routines that it waits for.
struct Task {
  RoutineId id;
  Component* owner;
  Routine routine;
  std::coroutine_handle<> current;  // The innermost one, which goes on next.
  Routine::Wait wait;
  bool isRunning = false;
  bool isEnded = false;
};

using Promise = Routine::promise_type;

std::coroutine_handle<> Promise::FinalAwaiter::await_suspend(Handle ended) noexcept {
  const std::coroutine_handle<> outer = ended.promise().outer;
  if (!outer) return std::noop_coroutine();
  ended.promise().task->current = outer;
  return outer;
}

std::coroutine_handle<> Promise::InnerAwaiter::await_suspend(Handle outer) noexcept {
  Promise& promise = inner.handle.promise();
  promise.task = outer.promise().task;
  promise.outer = outer;
  promise.task->current = inner.handle;
  return inner.handle;
}

Promise::Suspend Promise::await_transform(NextFrame) { return {false}; }

Promise::Suspend Promise::await_transform(Seconds wait) {
  // A hair less, so that sixty frames of a sixtieth make a second.
  const double end = World::Get().Now() + wait.seconds - 1e-6;
  task->wait = [end] { return World::Get().Now() >= end; };
  return {false};
}

Promise::Suspend Promise::await_transform(RealSeconds wait) {
  const double end = Clock::Get().Monotonic() + wait.seconds - 1e-6;
  task->wait = [end] { return Clock::Get().Monotonic() >= end; };
  return {false};
}

Promise::Suspend Promise::await_transform(Until wait) {
  if (wait.condition()) return {true};
  task->wait = std::move(wait.condition);
  return {false};
}

Promise::Suspend Promise::await_transform(Ended wait) {
  return await_transform(Until([id = wait.routine] { return !World::Get().routines.IsRunning(id); }));
}

Promise::InnerAwaiter Promise::await_transform(Routine inner) { return {std::move(inner)}; }

RoutineRunner::RoutineRunner() = default;
RoutineRunner::~RoutineRunner() = default;

RoutineId RoutineRunner::Start(Component& owner, Routine routine) {
  if (!owner.node.IsShown()) return 0;
  const std::coroutine_handle<> first = routine.handle;
  Task& task = *tasks.emplace_back(new Task{++lastId, &owner, std::move(routine), first, {}});
  const RoutineId id = task.id;
  task.routine.handle.promise().task = &task;
  ++owner.routineCount;
  ++depth;
  Resume(task);
  --depth;
  return id;
}

void RoutineRunner::Resume(Task& task) {
  task.wait = nullptr;
  task.isRunning = true;
  task.current.resume();
  task.isRunning = false;
  if (task.isEnded) {  // Stopped from inside of its own step.
    task.routine = Routine(nullptr);
  } else if (task.routine.handle.done()) {
    End(task);
  }
}

void RoutineRunner::End(Task& task) {
  task.isEnded = true;
  --task.owner->routineCount;
  if (!task.isRunning) task.routine = Routine(nullptr);
}

void RoutineRunner::Stop(RoutineId id) {
  for (const auto& task : tasks) {
    if (task->id == id && !task->isEnded) return End(*task);
  }
}

void RoutineRunner::StopAllOf(Component& owner) {
  for (size_t i = 0; i < tasks.size() && owner.routineCount > 0; ++i) {
    if (tasks[i]->owner == &owner && !tasks[i]->isEnded) End(*tasks[i]);
  }
}

bool RoutineRunner::IsRunning(RoutineId id) const {
  const auto place =
      std::lower_bound(tasks.begin(), tasks.end(), id, [](const auto& t, RoutineId i) { return t->id < i; });
  return place != tasks.end() && (*place)->id == id && !(*place)->isEnded;
}

void RoutineRunner::Frame() {
  ++depth;
  const size_t count = tasks.size();  // One that starts now has had its first step.
  for (size_t i = 0; i < count; ++i) {
    Task& task = *tasks[i];
    if (task.isEnded || (task.wait && !task.wait())) continue;
    Resume(task);
  }
  --depth;
  if (depth == 0) std::erase_if(tasks, [](const auto& task) { return task->isEnded; });
}
