#include "passives/skill_text.h"

#include <cmath>

double skill::Shown(float value) {
  constexpr int Digits = 5;
  if (value == 0 || !std::isfinite(value)) return value;
  const double scale = std::pow(10.0, Digits - 1 - std::floor(std::log10(std::abs(value))));
  return std::round(value * scale) / scale;
}
