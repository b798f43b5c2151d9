#pragma once

#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

class Component;
class Routine;

// Identifies a started routine. 0 is none.
using RoutineId = uint64_t;

// What a routine waits for.
struct NextFrame {};
struct Seconds {  // Frame time.
  explicit Seconds(double n) : seconds(n) {}
  double seconds;
};
struct RealSeconds {  // Time that goes on whatever the frames do.
  explicit RealSeconds(double n) : seconds(n) {}
  double seconds;
};
struct Until {  // Asked once a frame, and at once.
  explicit Until(std::function<bool()> f) : condition(std::move(f)) {}
  std::function<bool()> condition;
};
struct Ended {  // Another routine that runs by itself.
  explicit Ended(RoutineId r) : routine(r) {}
  RoutineId routine;
};

// Things that happen one after the other, written as one member function. It takes its parameters by value and asks
// again after every wait: anything may be gone. Waits: co_await NextFrame(), Seconds(n), RealSeconds(n), Until(f),
// Ended(id), or another Routine. Start it with Component::StartRoutine.
class Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  // Returns true when the wait is over.
  using Wait = std::function<bool()>;

  struct promise_type {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct FinalAwaiter {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(Handle ended) noexcept;
      void await_resume() noexcept {}
    };
    FinalAwaiter final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }

    struct Suspend {
      bool ready;
      bool await_ready() const noexcept { return ready; }
      void await_suspend(std::coroutine_handle<>) const noexcept {}
      void await_resume() const noexcept {}
    };
    struct InnerAwaiter;

    Suspend await_transform(NextFrame);
    Suspend await_transform(Seconds wait);
    Suspend await_transform(RealSeconds wait);
    Suspend await_transform(Until wait);
    Suspend await_transform(Ended wait);
    InnerAwaiter await_transform(Routine inner);

    struct Task* task = nullptr;    // The started routine that this one is a part of.
    std::coroutine_handle<> outer;  // Who waits for the end of this one.
  };

  Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(handle, other.handle);
    return *this;
  }
  ~Routine() {
    if (handle) handle.destroy();
  }

 private:
  friend class RoutineRunner;
  explicit Routine(Handle h) : handle(h) {}
  Handle handle;
};

struct Routine::promise_type::InnerAwaiter {
  Routine inner;
  bool await_ready() const noexcept { return false; }
  std::coroutine_handle<> await_suspend(Handle outer) noexcept;
  void await_resume() const noexcept {}
};

// Resumes all routines, in the order in which they were started.
class RoutineRunner {
 public:
  RoutineRunner();
  ~RoutineRunner();

  RoutineId Start(Component& owner, Routine routine);
  void Stop(RoutineId id);
  void StopAllOf(Component& owner);
  bool IsRunning(RoutineId id) const;
  void Frame();

 private:
  void Resume(struct Task& task);
  void End(struct Task& task);

  std::vector<std::unique_ptr<struct Task>> tasks;
  RoutineId lastId = 0;
  int depth = 0;
};
