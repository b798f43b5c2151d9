#include "core/util/rngsus.h"

#include <openssl/rand.h>

#include <limits>
#include <stdexcept>

#include "engine/base/random.h"

namespace {

std::optional<Random> seeded;

}  // namespace

// Turned over, so that it does not repeat the rolls of the game's generator under the same seed.
void RNGsus::UseSeed(std::optional<uint64_t> seed) { seeded = seed ? std::optional(Random(~*seed)) : std::nullopt; }

int RNGsus::RandomInteger(int min, int max) {
  if (seeded) return seeded->Int(min, max);
  constexpr uint32_t Highest = std::numeric_limits<uint32_t>::max();
  uint32_t roll = Highest;
  // The highest value would give `max` itself.
  while (roll == Highest) {
    if (RAND_bytes(reinterpret_cast<unsigned char*>(&roll), sizeof roll) != 1) {
      throw std::runtime_error("The secure random source does not answer");
    }
  }
  const double range = static_cast<double>(max) - min;
  return static_cast<int>(roll / double{Highest} * range + min);
}

double RNGsus::GetRandomFromHundred() { return RandomInteger(0, 10000) / 100.0; }
