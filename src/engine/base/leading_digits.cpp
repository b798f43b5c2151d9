#include "engine/base/leading_digits.h"

#include <algorithm>
#include <charconv>
#include <cmath>

LeadingDigits FirstDigits(double value, int count) {
  char text[40];
  const char* end = std::to_chars(text, std::end(text), std::abs(value), std::chars_format::scientific, count - 1).ptr;
  const char* exponent = std::find<const char*>(text, end, 'e');
  LeadingDigits first{.text = std::string(text, static_cast<size_t>(exponent - text))};
  std::erase(first.text, '.');
  exponent += exponent[1] == '+' ? 2 : 1;
  std::from_chars(exponent, end, first.exponent);
  return first;
}
