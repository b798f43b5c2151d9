#pragma once

#include <cstdint>
#include <optional>

// Rolls for loot and drops. They come from the secure source, so that nobody can foresee them.
namespace RNGsus {

int RandomInteger(int min, int max);  // `max` is left out; `min` when there is nothing between.
double GetRandomFromHundred();        // A percentage from 0.00 to 99.99.

// For tools and tests: rolls that are the same every time. None: the secure source again.
void UseSeed(std::optional<uint64_t> seed);

}  // namespace RNGsus
