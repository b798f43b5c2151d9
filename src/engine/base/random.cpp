#include "engine/base/random.h"

#include <chrono>

Random& Random::Game() {
  static Random random(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));
  return random;
}

Random& Random::Looks() {
  static Random random(~Game().state);
  return random;
}

void Random::Seed(uint64_t seed) { state = seed; }

// SplitMix64: quick, and good for any seed.
uint64_t Random::Next() {
  uint64_t z = state += 0x9e3779b97f4a7c15;
  z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
  z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
  return z ^ (z >> 31);
}

int Random::Int(int min, int max) {
  if (max <= min) return min;
  const uint64_t range = static_cast<uint64_t>(static_cast<int64_t>(max) - min);
  return static_cast<int>(min + static_cast<int64_t>((Next() >> 32) * range >> 32));
}

float Random::Float(float min, float max) {
  const double share = static_cast<double>(Next() >> 11) / static_cast<double>((uint64_t{1} << 53) - 1);
  return static_cast<float>(min + (max - min) * share);
}
