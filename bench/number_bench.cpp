#include <benchmark/benchmark.h>

#include <boost/multiprecision/cpp_dec_float.hpp>
#include <functional>
#include <random>
#include <vector>

#include "records/number/number.h"

namespace {

namespace mp = boost::multiprecision;
// A Number holds 76 digits or more, and so does this.
using Decimal = mp::number<mp::cpp_dec_float<76>, mp::et_off>;

// Damage, health and brains as a long run meets them: 15 digits between 1 and 10^30.
template <class T>
std::vector<T> Values() {
  std::mt19937 random(1);
  std::vector<T> values;
  for (int i = 0; i < 1024; ++i) {
    const double digits = std::uniform_real_distribution(1.0, 1000.0)(random);
    values.push_back(T(digits) * T(std::pow(10.0, random() % 28)));
  }
  return values;
}

template <class T, class Operation>
void Calculate(benchmark::State& state) {
  const std::vector<T> values = Values<T>();
  size_t i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(Operation()(values[i % 1024], values[(i + 7) % 1024]));
    ++i;
  }
}

BENCHMARK(Calculate<Number, std::plus<>>)->Name("Number/Add");
BENCHMARK(Calculate<Decimal, std::plus<>>)->Name("Boost/Add");
BENCHMARK(Calculate<Number, std::minus<>>)->Name("Number/Subtract");
BENCHMARK(Calculate<Decimal, std::minus<>>)->Name("Boost/Subtract");
BENCHMARK(Calculate<Number, std::multiplies<>>)->Name("Number/Multiply");
BENCHMARK(Calculate<Decimal, std::multiplies<>>)->Name("Boost/Multiply");
BENCHMARK(Calculate<Number, std::divides<>>)->Name("Number/Divide");
BENCHMARK(Calculate<Decimal, std::divides<>>)->Name("Boost/Divide");
BENCHMARK(Calculate<Number, std::less<>>)->Name("Number/Compare");
BENCHMARK(Calculate<Decimal, std::less<>>)->Name("Boost/Compare");

void ScaleByFloat(benchmark::State& state) {
  const std::vector<Number> values = Values<Number>();
  size_t i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(values[i % 1024] * (1.05f + static_cast<float>(i % 64)));
    ++i;
  }
}
BENCHMARK(ScaleByFloat)->Name("Number/MultiplyByFloat");

void Show(benchmark::State& state) {
  const std::vector<Number> values = Values<Number>();
  size_t i = 0;
  for (auto _ : state) benchmark::DoNotOptimize(values[i++ % 1024].ToString());
}
BENCHMARK(Show)->Name("Number/ToString");

}  // namespace
