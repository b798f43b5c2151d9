#pragma once

#include <string>
#include <string_view>

#include "engine/base/format.h"

// The numbers of a skill are sums and quotients of floats. Its texts show no more than two decimals.
namespace skill {

double Shown(float value);
inline int Shown(int value) { return value; }
inline const std::string& Shown(const std::string& text) { return text; }

template <class... Numbers>
std::string Text(std::string_view format, Numbers... numbers) {
  return Format(format, Shown(numbers)...);
}

}  // namespace skill
