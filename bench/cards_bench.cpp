#include <benchmark/benchmark.h>

#include "cards/catalogue/card_factory.h"

namespace {

void LoadCatalogue(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(CardFactory::Load());
}
BENCHMARK(LoadCatalogue)->Unit(benchmark::kMillisecond);

}  // namespace
