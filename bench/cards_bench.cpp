#include <benchmark/benchmark.h>

#include "cards/catalogue/card_factory.h"
#include "passives/enum_to_class.h"

namespace {

void LoadCatalogue(benchmark::State& state) {
  AddSkills();
  for (auto _ : state) benchmark::DoNotOptimize(CardFactory::Load());
}
BENCHMARK(LoadCatalogue)->Unit(benchmark::kMillisecond);

}  // namespace
