/*
 * Takes doubles apart into decimal digits and a power of ten. RoundToDigits scales by exact powers
 * where the table allows it and goes through FirstDigits otherwise; the other functions move
 * digits or take out decimals for callers that build numbers from them.
 */
#include "records/number/decimal.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/base/leading_digits.h"

namespace {

Decimal RoundThroughText(double value, int count) {
  const LeadingDigits first = FirstDigits(value, count);
  return {std::stoll(first.text), first.exponent - (count - 1)};
}

}  // namespace

double PowerOfThousand(int power) {
  return 3 * std::abs(power) <= MaxExactPower ? PowerOfTen(3 * power) : std::pow(1000.0, power);
}

Decimal RoundToDigits(double value, int count) {
  const int binaryExponent = static_cast<int>(std::bit_cast<uint64_t>(value) >> 52) - 1023;
  const int power = binaryExponent * 1233 >> 12;  // 1233 / 4096 is the logarithm of 2.
  // The margins keep the scaling within exact powers, also when the estimate proves one too low.
  if (power <= count - MaxExactPower || power >= count + MaxExactPower - 2) return RoundThroughText(value, count);

  // The comparison corrects that estimate: 10 is estimated as power 0 but reaches 10^1, so 7
  // digits need zeros = -5.
  const int zeros = power + (value >= PowerOfTen(power + 1)) + 1 - count;
  const double scaled = zeros > 0 ? value / PowerOfTen(zeros) : value * PowerOfTen(-zeros);
  const auto digits = static_cast<int64_t>(scaled);
  const double rest = scaled - static_cast<double>(digits);
  if (rest != 0.5) return {digits + (rest > 0.5), zeros};
  // The scaling may have been rounded to the half: look at what it lost.
  const double lost =
      zeros > 0 ? std::fma(-scaled, PowerOfTen(zeros), value) : std::fma(value, PowerOfTen(-zeros), -scaled);
  return {digits + (lost >= 0), zeros};
}

int64_t ShiftDigits(int64_t digits, int places) {
  if (places >= 0) return digits * WholePowerOfTen(places);
  // Beyond 18 places the table has no entry.
  if (places < -18) return 0;
  const int64_t power = WholePowerOfTen(-places);
  return (digits + power / 2) / power;
}

// For 3.25 the first round gives 250 and the other four 0, which makes 250000000000000.
int64_t Decimals(double value, double whole) {
  constexpr double Precision = 1e15;
  double rest = (value * Precision - whole * Precision) / Precision;
  int64_t digits = 0;
  for (int i = 0; i < 5; ++i) {
    rest *= 1000;
    const int thousand = std::min(static_cast<int>(rest), 999);  // The rounding can reach 1000.
    rest -= thousand;
    digits = digits * 1000 + thousand;
  }
  return digits;
}
