#include <benchmark/benchmark.h>

#include "engine/scene/node.h"
#include "engine/system/app.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/parts.h"

namespace {

// A hundred rows with a name, a toggle and a button each: three hundred controls, as in the longest lists.
void BuildLongList(Node& root) {
  ::ScrollView& list = parts::ScrollList(root, {.at = {16, 16}, .size = {800, 600}});
  list.Content().Add<Grid>(GridRules{.step = {0, 64}});
  for (int i = 0; i < 100; ++i) {
    Node& row = parts::Row(list.Content(), {.size = {760, 56}, .text = parts::Fixed("Row"), .onClick = [] {}});
    parts::Toggle(row, {500, 12});
    parts::Button(row, {.at = {600, 8}, .size = {120, 36}, .text = parts::Fixed("Open")});
  }
}

void OpenScreenOf300Controls(benchmark::State& state) {
  App app({.hasWindow = false, .preferences = {}});
  app.scenes.Add("list", BuildLongList);
  for (auto _ : state) {
    app.scenes.Load("list");
    app.Step();  // Builds and wakes it.
    app.Step();  // Its first frame.
  }
}
BENCHMARK(OpenScreenOf300Controls)->Unit(benchmark::kMillisecond);

}  // namespace
