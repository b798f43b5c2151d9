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
