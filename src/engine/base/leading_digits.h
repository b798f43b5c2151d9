#pragma once

#include <string>

// A value as its written text begins: 1250 to two digits is "12" and 3.
struct LeadingDigits {
  std::string text;
  int exponent = 0;  // Of the first one.
};

LeadingDigits FirstDigits(double value, int count);  // Of a finite one, without its sign.
