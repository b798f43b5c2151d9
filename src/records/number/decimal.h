#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

// Doubles as decimal digits, exactly as their written text would show them, but without writing it.

// digits x 10^zeros
struct Decimal {
  int64_t digits = 0;
  int zeros = 0;
};

inline constexpr int MaxExactPower = 22;  // Higher powers of ten are no exact doubles.
inline constexpr int MaxPower = 40;

inline constexpr auto WholePowersOfTen = [] {
  std::array<int64_t, 19> powers = {1};
  for (size_t i = 1; i < powers.size(); ++i) powers[i] = powers[i - 1] * 10;
  return powers;
}();

inline constexpr auto PowersOfTen = [] {
  std::array<double, MaxExactPower + MaxPower + 1> powers = {};
  double power = 1;
  for (size_t i = 0; i <= MaxPower; ++i, power *= 10) {
    powers[MaxExactPower + i] = power;
    if (i <= MaxExactPower) powers[MaxExactPower - i] = 1 / power;
  }
  return powers;
}();

constexpr int64_t WholePowerOfTen(int power) { return WholePowersOfTen[static_cast<size_t>(power)]; }

// From -22 to 40.
constexpr double PowerOfTen(int power) { return PowersOfTen[static_cast<size_t>(MaxExactPower + power)]; }

double PowerOfThousand(int power);

// The first digits of a positive value, rounded half up. Rounding up can leave one digit more.
Decimal RoundToDigits(double value, int count);

// digits x 10^places, rounded half up.
int64_t ShiftDigits(int64_t digits, int places);

// The first 15 decimals of value, with the rounding that comes from taking them out three at a time.
int64_t Decimals(double value, double whole);
