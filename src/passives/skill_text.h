#pragma once

#include <string>
#include <string_view>

#include "engine/base/format.h"

// The numbers of a skill are sums and quotients of floats. Its texts show no more than two decimals.
namespace skill {

double Shown(float value);
inline int Shown(int value) { return value; }
inline const std::string& Shown(const std::string& text) { return text; }
inline int Whole(float value) { return static_cast<int>(Shown(value)); }  // Cut off, but 52.99999 is 53.

template <class... Numbers>
std::string Text(std::string_view format, Numbers... numbers) {
  return Format(format, Shown(numbers)...);
}

}  // namespace skill
