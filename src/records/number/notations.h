#pragma once

#include <string>

#include "records/number/number.h"

// Other ways to write a Number than the player's, and work on its digits.
std::string ToThousandString(const Number& number);      // "1,234,567"
std::string ToScientificNotation(const Number& number);  // "1.234e6"
std::string ToENGString(const Number& number);           // "12.345e3"
std::string ToRawString(const Number& number);           // "1234567.89"

Number NumberWithZeros(int value, int zeroBehind);  // value x 10^|zeroBehind|
// Its five thousands from the top one down.
Number RoundDown(const Number& number);
// Without these characters of its raw text, counted after the sign. The same number when the rest is none.
Number RemoveDigit(const Number& number, int startDigit, int removeCount);
