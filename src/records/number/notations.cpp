/*
 * Writes numbers in other notations and edits their decimal digits. Most of it works on the list
 * from Thousands(), which runs from the highest thousand down and leaves out empty ones. Digits
 * fills those gaps with zeros for the texts, and changed lists go back through
 * Number::FromThousands. Digit removal takes the way over the raw text and Number::TryParse
 * instead.
 */
#include "records/number/notations.h"

#include <cmath>
#include <limits>
#include <vector>

#include "engine/base/format.h"

namespace {

constexpr int MaxRoundThousand = 5;

Number SizeOf(const Number& number) { return number.IsNegative() ? number * -1 : number; }
std::string SignOf(const Number& number) { return number.IsNegative() ? "-" : ""; }

// The thousands from `top` down to `bottom`, three digits each.
std::string Digits(const std::vector<Thousand>& groups, int top, int bottom, const char* separator) {
  std::string text;
  for (int thousand = top; thousand >= bottom; --thousand) {
    // A thousand that is not in the list is empty and is written as 000, as in 1,000,005.
    int value = 0;
    for (const Thousand& group : groups) {
      if (group.thousand == thousand) value = group.value;
    }
    text += Format("{0}{1:000}", separator, value);
  }
  return text;
}

// For sizes of 1 and more.
std::string WholePart(const Number& number, const char* separator) {
  // groups[0] exists and has no negative power just because the size is at least 1.
  const std::vector<Thousand> groups = number.Thousands();
  return SignOf(number) + std::to_string(groups[0].value) + Digits(groups, groups[0].thousand - 1, 0, separator);
}

// By sums, which keep every digit.
Number TenTimes(const Number& number) {
  // A product would go through the head and lose digits.
  const Number twice = number + number;
  return twice + twice + twice + twice + twice;
}

// number x 10^zeros
Number Shifted(Number number, int zeros) {
  // Zeros that make no whole thousand are made up by tenfold steps downwards, for negative counts
  // too: -1 becomes 100 times the number with -3 zeros, so 5 turns into 500 and then 0.5.
  for (; zeros % 3 != 0; --zeros) number = TenTimes(number);
  std::vector<Thousand> groups = number.Thousands();
  for (Thousand& group : groups) group.thousand += zeros / 3;
  return Number::FromThousands(groups, number.IsNegative());
}

std::string WithExponent(const Number& number, float step, int zerosOfStep) {
  const std::vector<Thousand> groups = number.Thousands();
  if (groups.empty()) return "0";
  // The second thousand counts just when it directly follows the first; behind a gap, the first
  // stands alone.
  const bool takesTwo = groups.size() > 1 && groups[1].thousand == groups[0].thousand - 1;
  auto mantissa = static_cast<float>(takesTwo ? groups[0].value * 1000 + groups[1].value : groups[0].value);
  int exponent = 3 * groups[takesTwo ? 1 : 0].thousand;
  // 1234567 starts as 1234 with exponent 3 and ends as 1.234 with 6. A mantissa equal to the step
  // stays, so 10 is written as 10e0.
  for (; mantissa > step; mantissa /= step) exponent += zerosOfStep;
  return Format("{0}{1}e{2}", SignOf(number), mantissa, exponent);
}

}  // namespace

std::string ToThousandString(const Number& number) { return SizeOf(number) < 1 ? "0" : WholePart(number, ","); }
std::string ToScientificNotation(const Number& number) { return WithExponent(number, 10, 1); }
std::string ToENGString(const Number& number) { return WithExponent(number, 1000, 3); }

std::string ToRawString(const Number& number) {
  if (SizeOf(number) < 1000) return Format("{0}", number.ToDouble());
  const std::vector<Thousand> groups = number.Thousands();
  // Without a fraction the lowest thousand lies above -1, and the text stays empty.
  const std::string decimals = Digits(groups, -1, groups.back().thousand, "");
  if (decimals.empty()) return WholePart(number, "");
  return WholePart(number, "") + '.' + decimals.substr(0, decimals.find_last_not_of('0') + 1);
}

// Widened before std::abs, so the lowest int has a size as well.
Number NumberWithZeros(int value, int zeroBehind) {
  return Number::TryParse(Format("{0}E{1}", value, std::abs(int64_t{zeroBehind}))).value_or(0);
}

Number AddZero(const Number& number, int zero) { return Shifted(number, std::abs(zero)); }
Number RemoveZero(const Number& number, int zero) { return Shifted(number, -std::abs(zero)); }

Number RoundDown(const Number& number) {
  std::vector<Thousand> groups = number.Thousands();
  const auto isTooSmall = [top = groups.empty() ? 0 : groups[0].thousand](const Thousand& group) {
    // Measured by power and not by position in the list, so empty thousands count among the five.
    return top - group.thousand >= MaxRoundThousand;
  };
  std::erase_if(groups, isTooSmall);
  return Number::FromThousands(groups, number.IsNegative());
}

Number RemoveDigit(const Number& number, int startDigit, int removeCount) {
  std::string digits = ToRawString(SizeOf(number));
  // A negative start turns into a huge size_t and returns the number unchanged. Removing 2
  // characters from place 1 of 1234.5 leaves 14.5.
  if (static_cast<size_t>(startDigit) >= digits.size() || removeCount < 0) return number;
  return Number::TryParse(SignOf(number) + digits.erase(startDigit, removeCount)).value_or(number);
}

Number Pow(const Number& base, const Number& exponent) { return Number::Pow(base, exponent.ToDouble()); }

Number MinInteger() { return Number::MaxInteger() * -1; }
Number MaxFloat() { return Number(std::numeric_limits<float>::max()); }
Number MinFloat() { return Number(std::numeric_limits<float>::lowest()); }
Number MaxDouble() { return Number(std::numeric_limits<double>::max()); }
Number MinDouble() { return Number(std::numeric_limits<double>::lowest()); }
