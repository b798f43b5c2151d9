#include <benchmark/benchmark.h>

#include "engine/base/event.h"
#include "engine/scene/world.h"
#include "engine/system/app.h"
#include "preview/gallery.h"

namespace {

class Waiter : public Component {
 public:
  Routine Wait() {
    while (true) co_await NextFrame();
  }
};

void Resume10000Routines(benchmark::State& state) {
  World world;
  Waiter& waiter = world.SceneRoot().AddChild().Add<Waiter>();
  for (int i = 0; i < 10'000; ++i) waiter.StartRoutine(waiter.Wait());
  for (auto _ : state) world.Frame(FrameSeconds);
}
BENCHMARK(Resume10000Routines)->Unit(benchmark::kMicrosecond);

class Listener : public Component {
 public:
  void Hear(int value) { sum += value; }
  int64_t sum = 0;
};

void RaiseEventWithTenHandlers(benchmark::State& state) {
  World world;
  Listener& listener = world.SceneRoot().AddChild().Add<Listener>();
  Event<int> event;
  for (int i = 0; i < 10; ++i) event.Add(Bind(listener, &Listener::Hear));
  for (auto _ : state) event.Raise(1);
  state.counters["calls"] = static_cast<double>(listener.sum) / static_cast<double>(state.iterations());
}
BENCHMARK(RaiseEventWithTenHandlers);

// The whole cast at once. Nobody looks.
void FrameOfTheGallery(benchmark::State& state) {
  App app({.hasWindow = false, .preferences = {}});
  AddGallery(app.scenes);
  app.scenes.Load("gallery-cast");
  app.Step();
  for (auto _ : state) app.Step();
}
BENCHMARK(FrameOfTheGallery)->Unit(benchmark::kMicrosecond);

}  // namespace
