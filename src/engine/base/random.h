#pragma once

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <utility>

// The ordinary generator of the game. A seeded one gives the same numbers on every machine.
class Random {
 public:
  explicit Random(uint64_t seed) { Seed(seed); }
  static Random& Game();
  static Random& Looks();  // For what is only seen or heard: it must not change the game's luck.

  void Seed(uint64_t seed);

  int Int(int min, int max);          // `max` is left out; `min` when there is nothing between.
  float Float(float min, float max);  // Both ends can come.
  bool Percent(int chance) { return Int(1, 101) <= chance; }

  template <class List>
  auto& Pick(List& list) {
    return *std::next(std::begin(list), Int(0, static_cast<int>(std::size(list))));
  }
  template <class List>
  void Shuffle(List& list) {
    for (int n = static_cast<int>(std::size(list)); n > 1; --n) {
      const int k = Int(0, n);
      std::swap(list[static_cast<size_t>(k)], list[static_cast<size_t>(n - 1)]);
    }
  }

 private:
  uint64_t Next();
  uint64_t state = 0;
};
