#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "records/number/number.h"

// What few ask of a Number: other ways to write it than the player's, work on its digits, its limits.
std::string ToThousandString(const Number& number);      // "1,234,567"
std::string ToScientificNotation(const Number& number);  // "1.234e6"
std::string ToENGString(const Number& number);           // "12.345e3"
std::string ToRawString(const Number& number);           // "1234567.89"

Number NumberWithZeros(int value, int zeroBehind);  // value x 10^|zeroBehind|
// Times 10^|zero|, and divided by it. A product would keep 15 digits, these keep all down to the 15th decimal.
Number AddZero(const Number& number, int zero);
Number RemoveZero(const Number& number, int zero);
// Its five thousands from the top one down.
Number RoundDown(const Number& number);
// Without these characters of its raw text, counted after the sign. The same number when the rest is none.
Number RemoveDigit(const Number& number, int startDigit, int removeCount);

Number Pow(const Number& base, const Number& exponent);

// A text counts as what Number::TryParse makes of it, and as zero when that is nothing.
template <std::convertible_to<std::string_view> Text>
Number operator+(const Number& number, const Text& text) {
  return number + Number::TryParse(text).value_or(0);
}
template <std::convertible_to<std::string_view> Text>
Number operator-(const Number& number, const Text& text) {
  return number - Number::TryParse(text).value_or(0);
}

// The limits of ToInt, ToFloat and ToDouble, beside Number::MaxInteger.
Number MinInteger();
Number MaxFloat();
Number MinFloat();
Number MaxDouble();
Number MinDouble();
