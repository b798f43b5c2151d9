#include <benchmark/benchmark.h>

#include "engine/motion/animator.h"
#include "engine/scene/world.h"
#include "looks/figure.h"

// A frame of a scene in which 300 characters strike without a pause. Nobody looks.
static void Frame300Characters(benchmark::State& state) {
  World world;
  int hits = 0;
  for (int i = 0; i < 300; ++i) {
    Node& node = world.SceneRoot().AddChild();
    auto& animator = node.Add<Animator>(Figure::Clips(0), "char_duva");
    node.Add<Figure>(0);
    animator.Reached.Add([&animator, &hits](int id) {
      if (id == Figure::ActionDone) animator.Play("char_attk");
      ++hits;
    });
    animator.Play("char_attk");
  }
  for (auto _ : state) world.Frame(1 / 60.f);
  state.counters["frames/s"] = benchmark::Counter(static_cast<double>(state.iterations()), benchmark::Counter::kIsRate);
  state.counters["hits"] = hits;
}
BENCHMARK(Frame300Characters);
