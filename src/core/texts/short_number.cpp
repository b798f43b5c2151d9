#include "core/texts/short_number.h"

#include <algorithm>
#include <cmath>

#include "records/number/number.h"

std::string ShortNumber(double value) {
  constexpr double Most = 1e300;
  const double size = std::min(value, Most);
  const double unit = std::pow(10, std::max(0.0, std::floor(std::log10(size)) - 2));
  return Number(std::floor(size / unit) * unit).ToString();
}

int64_t WholePart(double value) {
  constexpr double LostInFloats = 5e-7;  // Of the value.
  const double nearest = std::round(value);
  return static_cast<int64_t>(std::abs(nearest - value) < std::abs(value) * LostInFloats ? nearest : value);
}
