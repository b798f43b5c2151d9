/*
 * Does signed decimal arithmetic on numbers kept as blocks of several thousands, each block with
 * its place. Blocks stand from the lowest to the highest and are not zero; PushBlock keeps this as
 * long as its callers go upwards. Sums and comparisons work on the blocks directly, while products
 * and quotients take the highest thousands as a double and rebuild a number from the result. Zero
 * has no blocks and must be sorted out before TakeHead.
 */
#include "records/number/number.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "records/number/decimal.h"

namespace {

constexpr int FloatDigits = 7;
constexpr int DoubleDigits = 15;
constexpr int FactorDecimals = 9;
constexpr int HeadThousands = 6;
constexpr int MaxHeadSpan = 50;  // In thousands. The product of two heads must stay a finite double.

// Tells whether a thousand below the highest is empty: 5,000,123 loses 123, then stops at 5000 and
// gives true, while 5,123 ends at 5 and gives false.
bool HasEmptyThousand(int64_t digits) {
  while (digits >= 1000 && digits % 1000 != 0) digits /= 1000;
  return digits >= 1000;
}

}  // namespace

// std::abs needs the wider type for the lowest int.
Number::Number(int value) : Number(FromDigits(std::abs(int64_t{value}), 0, value < 0)) {}

Number::Number(double value) {
  if (std::isfinite(value) && value != 0) *this = Rebuilt(std::abs(value), 0, value < 0);
}

// A float counts as the text that a player would read: 7 digits, with an exponent from ten millions on.
Number::Number(float value) {
  if (!std::isfinite(value) || value == 0) return;
  Decimal decimal = RoundToDigits(std::abs(value), FloatDigits);
  while (decimal.digits % 10 == 0) decimal = {decimal.digits / 10, decimal.zeros + 1};
  // The digits are counted anew, since rounding may have added one and the loop above has removed
  // zeros.
  int decimals = 0;
  while (WholePowerOfTen(decimals + 1) <= decimal.digits) ++decimals;
  // 12345678 is held as 1234568 with 1 zero. Its 6 digits behind the first make the exponent 7,
  // enough for the form with an exponent.
  const int exponent = decimal.zeros + decimals;
  // Sizes below 0.0001 stay zero.
  if (exponent < -4) return;
  if (exponent >= FloatDigits) {
    const double mantissa = static_cast<double>(decimal.digits) / PowerOfTen(decimals);
    decimal.digits = static_cast<int64_t>(mantissa * PowerOfTen(decimals));  // This can fall short of the last digit.
  }
  *this = FromDigits(decimal.digits, decimal.zeros, value < 0);
}

Number Number::MaxInteger() { return std::numeric_limits<int>::max(); }

Number Number::FromThousands(std::span<const Thousand> thousands, bool isNegative) {
  Number result;
  result.isNegative = isNegative;
  for (const auto& [value, thousand] : thousands) {
    // Each thousand is added as a number of its own. The list may therefore come in either
    // direction, and equal powers add up.
    result = SumOfSizes(result, FromDigits(value, 3 * thousand, false), 1, isNegative);
  }
  return result;
}

std::vector<Thousand> Number::Thousands() const {
  // Starts at full length for ReadThousands to fill and is then cut to what was found, highest
  // thousand first.
  std::vector<Thousand> thousands(MaxThousands);
  thousands.resize(static_cast<size_t>(ReadThousands(thousands)));
  return thousands;
}

int Number::ToInt() const {
  // A highest place below 0 means a size under 1. Past the range check the highest block holds the
  // whole part, and fractions in lower blocks are cut off. The lowest int gives 0, as its size is
  // above the limit.
  if (IsZero() || places[count - 1] < 0 || CompareSizes(*this, MaxInteger()) > 0) return 0;
  const auto whole = static_cast<int>(blocks[count - 1]);
  return isNegative ? -whole : whole;
}

float Number::ToFloat() const {
  static const Number maxFloat(std::numeric_limits<float>::max());
  // Zero needs no check of its own: it yields no thousands and the sum stays 0.
  if (CompareSizes(*this, maxFloat) > 0) return 0;
  std::array<Thousand, MaxThousands> thousands;
  float result = 0;
  for (const auto& [value, thousand] : std::span(thousands).first(ReadThousands(thousands))) {
    result += static_cast<float>(value) * static_cast<float>(PowerOfThousand(thousand));
  }
  return isNegative ? -result : result;
}

double Number::ToDouble() const {
  static const Number maxDouble(std::numeric_limits<double>::max());
  // A size beyond the limit gives 0, not the limit.
  if (CompareSizes(*this, maxDouble) > 0) return 0;
  std::array<Thousand, MaxThousands> thousands;
  double result = 0;
  for (const auto& [value, thousand] : std::span(thousands).first(ReadThousands(thousands))) {
    result += PowerOfThousand(thousand) * value;
  }
  // The limit has been rounded up to 15 digits, so the last values below it would overflow.
  result = std::min(result, std::numeric_limits<double>::max());
  return isNegative ? -result : result;
}

Number operator+(const Number& a, const Number& b) {
  if (a.IsZero()) return b;
  if (b.IsZero()) return a;
  // 5 + -3 becomes 5 - 3. With equal signs operator- does not call back.
  if (a.isNegative != b.isNegative) return a - b.WithSign(a.isNegative);
  return Number::SumOfSizes(a, b, 1, a.isNegative);
}

Number operator-(const Number& a, const Number& b) {
  if (b.IsZero()) return a;
  if (a.IsZero()) return b.WithSign(!b.isNegative);
  if (a.isNegative != b.isNegative) return Number::SumOfSizes(a, b, 1, a.isNegative);
  // The larger size must come first in SumOfSizes, so 3 - 5 is taken as 5 - 3 with the sign
  // turned.
  const std::strong_ordering order = Number::CompareSizes(a, b);
  if (order == 0) return Number();
  return order > 0 ? Number::SumOfSizes(a, b, -1, a.isNegative) : Number::SumOfSizes(b, a, -1, !a.isNegative);
}

// The hottest operation of a battle; the calls below would cost a fifth of its time.
[[gnu::flatten]] Number operator*(const Number& a, const Number& b) {
  if (a.IsZero() || b.IsZero()) return Number();
  const Number::Head headA = a.TakeHead();
  const Number::Head headB = b.TakeHead();
  // Each head is value x 1000^low: the values multiply, the powers add up, and 3 zeros stand for
  // each thousand.
  return Number::Rebuilt(headA.value * headB.value, 3 * (headA.low + headB.low), a.isNegative != b.isNegative);
}

Number operator*(const Number& a, int factor) {
  // A turned sign keeps digits that the head would cut off.
  if (factor == -1) return a.WithSign(!a.isNegative);
  if (factor == 0 || a.IsZero()) return Number();
  const Number::Head head = a.TakeHead();
  // The product with a double widens the factor before its sign goes, which the lowest int needs.
  return Number::Rebuilt(head.value * std::abs(double{1} * factor), 3 * head.low, a.isNegative != (factor < 0));
}

Number operator*(const Number& a, float factor) { return a.Times(factor, FloatDigits); }
Number operator*(const Number& a, double factor) { return a.Times(factor, DoubleDigits); }

Number operator/(const Number& a, const Number& b) {
  if (a.IsZero() || b.IsZero()) return Number();
  // Raising the value by 1000 while low falls by one leaves the head equal. For 1 / 1,234,567 the
  // value grows to 1,000,000 and low falls to -2, so the quotient is 0.81 x 10^-6.
  Number::Head headA = a.TakeHead();
  const Number::Head headB = b.TakeHead();
  // A round number by one with many digits: the quotient of the heads would lie below the decimals that are kept.
  for (; headA.value * 1000 < headB.value; headA.value *= 1000) --headA.low;
  return Number::Rebuilt(headA.value / headB.value, 3 * (headA.low - headB.low), a.isNegative != b.isNegative);
}

// As a float the reciprocal carries just 7 digits into Times.
Number operator/(const Number& a, int divisor) { return a / static_cast<float>(divisor); }
Number operator/(const Number& a, float divisor) { return divisor == 0 ? Number() : a * (1 / divisor); }
Number operator/(const Number& a, double divisor) { return divisor == 0 ? Number() : a * (1 / divisor); }

std::strong_ordering operator<=>(const Number& a, const Number& b) {
  // Of two different signs, the negative one is smaller; for two negative numbers the larger size
  // is the smaller number, hence the swap below.
  if (a.isNegative != b.isNegative) return b.isNegative <=> a.isNegative;
  return a.isNegative ? Number::CompareSizes(b, a) : Number::CompareSizes(a, b);
}

// A result that is infinite or NaN becomes zero in the constructor.
Number Number::Pow(const Number& base, double exponent) { return Number(std::pow(base.ToDouble(), exponent)); }

// Time 0.5 becomes 0.125 with EaseInCubic and 0.75 with EaseOutQuadratic. Both cap it at 1 and
// leave the lower end open; other modes use it unchanged.
Number Number::Lerp(const Number& origin, const Number& target, float time, LerpMode mode) {
  if (mode == LerpMode::EaseInCubic) time = std::min(time * time * time, 1.0f);
  if (mode == LerpMode::EaseOutQuadratic) time = std::min(time * (2 - time), 1.0f);
  return origin + (target - origin) * time;
}

// digits x 10^zeros. There may be 16 digits.
Number Number::FromDigits(int64_t digits, int zeros, bool negative) {
  // Rounds down for negative zeros as well: -1 belongs to place -1, where plain division would
  // give 0. The shift that remains is thus not negative.
  const int place = zeros >= 0 ? zeros / BlockDigits : (zeros + 1) / BlockDigits - 1;
  const int shift = zeros - place * BlockDigits;
  // Digits below the split still fit this block once they are moved up by the shift; the rest goes
  // to the next place. Pushing the lower part first keeps the order.
  const int64_t split = WholePowerOfTen(BlockDigits - shift);
  Number result;
  result.isNegative = negative;
  result.PushBlock(digits % split * WholePowerOfTen(shift), place);
  result.PushBlock(digits / split, place + 1);
  return result;
}

// size x 10^zeros, with 15 digits of the whole part and 15 decimals.
Number Number::Rebuilt(double size, int zeros, bool negative) {
  const double whole = std::trunc(size);
  const Decimal decimal =
      whole < PowerOfTen(DoubleDigits) ? Decimal{static_cast<int64_t>(whole), 0} : RoundToDigits(whole, DoubleDigits);
  Number result = FromDigits(decimal.digits, decimal.zeros + zeros, negative);
  if (whole != size) {
    // The fraction can share a block with the whole part, so the two are summed and not pushed in
    // turn. For 3.25 this adds 250000000000000 x 10^-15 to 3.
    result = SumOfSizes(result, FromDigits(Decimals(size, whole), zeros - DoubleDigits, false), 1, negative);
  }
  return result;
}

// For a difference, a must be the larger one.
Number Number::SumOfSizes(const Number& a, const Number& b, int signOfB, bool negative) {
  constexpr int None = std::numeric_limits<int>::max();
  constexpr int64_t BlockSize = WholePowerOfTen(BlockDigits);
  Number result;
  result.isNegative = negative;
  int i = 0;
  int j = 0;
  int place = 0;
  int carry = 0;
  // A last carry still needs a block of its own. With a smaller than b in a difference, the borrow
  // would run on without end.
  while (i < a.count || j < b.count || carry != 0) {
    const int placeOfA = i < a.count ? a.places[i] : None;
    const int placeOfB = j < b.count ? b.places[j] : None;
    // A carry goes to the next place even where both numbers have a gap; otherwise the gap is
    // skipped.
    if (carry == 0) place = std::min(placeOfA, placeOfB);
    int64_t block = carry;
    if (placeOfA == place) block += a.blocks[i++];
    if (placeOfB == place) block += signOfB * b.blocks[j++];
    // Yields 1 when the block is full and -1 when it went below zero; the push then brings the
    // block back into range.
    carry = (block >= BlockSize) - (block < 0);
    result.PushBlock(block - carry * BlockSize, place++);
  }
  return result;
}

// The highest place that differs decides, then the block in it. If all shared blocks agree, the
// number with blocks left is larger.
std::strong_ordering Number::CompareSizes(const Number& a, const Number& b) {
  int i = a.count;
  int j = b.count;
  while (i > 0 && j > 0) {
    --i;
    --j;
    if (a.places[i] != b.places[j]) return a.places[i] <=> b.places[j];
    if (a.blocks[i] != b.blocks[j]) return a.blocks[i] <=> b.blocks[j];
  }
  return i <=> j;
}

// The factor acts through its decimal text: so many digits, at most 9 decimals and at most 15 characters.
Number Number::Times(double factor, int significantDigits) const {
  if (factor == -1) return WithSign(!isNegative);
  if (factor == 0 || !std::isfinite(factor) || IsZero()) return Number();
  const Decimal decimal = RoundToDigits(std::abs(factor), significantDigits);
  // 12.5 with 7 digits is 1250000 x 10^-5, which leaves 9 decimals and the digits 12500000000.
  // Very large factors make decimals negative, and the last line then adds zeros back.
  const int decimals = std::min(FactorDecimals, DoubleDigits - significantDigits - decimal.zeros);
  auto digits = static_cast<double>(ShiftDigits(decimal.digits, decimal.zeros + decimals));
  // Rounds the whole number to float again, so 333333300 acts as 333333312.
  if (significantDigits == FloatDigits) digits = static_cast<float>(digits);
  const Head head = TakeHead();
  return Rebuilt(head.value * digits, 3 * head.low - decimals, isNegative != (factor < 0));
}

Number Number::WithSign(bool negative) const {
  Number result = *this;
  result.isNegative = negative;
  return result;
}

// The first six thousands that are not empty. Mostly they lie side by side in the two highest blocks.
Number::Head Number::TakeHead() const {
  const int place = places[count - 1];
  const int64_t top = blocks[count - 1];
  // The next block counts just when its place directly follows; otherwise its thousands are taken
  // as empty.
  const bool hasNext = count > 1 && places[count - 2] == place - 1;
  const int64_t next = hasNext ? blocks[count - 2] : 0;

  // How many thousands the highest block fills, from 1 to 5. The next block supplies what is
  // missing to six, and split cuts off the rest of it.
  const int inTop = 1 + (top >= 1'000) + (top >= 1'000'000) + (top >= 1'000'000'000) + (top >= 1'000'000'000'000);
  const int64_t split = WholePowerOfTen(3 * (inTop - 1));
  int64_t digits = top * WholePowerOfTen(3 * (HeadThousands - inTop)) + next / split;
  const bool hasMore = count > 1 + hasNext || next % split != 0;
  // An empty thousand takes up one of the six, so a lower one that is not empty has to move up. If
  // nothing lies below, there is nothing to move up and the digits stand as they are.
  if (hasMore && HasEmptyThousand(digits)) return TakeHeadWithGaps();

  int low = place * BlockThousands + inTop - HeadThousands;
  // Strips empty thousands at the end: 5,000,000 starts as 5 x 10^15 with low -3 and ends as 5
  // with low 2. The digits are not zero, so this ends.
  for (; digits % 1000 == 0; digits /= 1000) ++low;
  return {static_cast<double>(digits), low};
}

Number::Head Number::TakeHeadWithGaps() const {
  std::array<Thousand, HeadThousands> thousands;
  // The lowest thousands are dropped until the span is allowed; the last one left becomes the unit
  // of the head.
  int last = ReadThousands(thousands) - 1;
  while (thousands[0].thousand - thousands[last].thousand > MaxHeadSpan) --last;
  Head head{.low = thousands[last].thousand};
  for (; last >= 0; --last) {
    head.value += thousands[last].value * PowerOfThousand(thousands[last].thousand - head.low);
  }
  return head;
}

// Fills the span from the highest thousand down, skips empty ones and stops when it is full, so a
// short span gets the leading ones. Returns how many were written.
int Number::ReadThousands(std::span<Thousand> thousands) const {
  size_t found = 0;
  for (int i = count - 1; i >= 0; --i) {
    for (int k = BlockThousands - 1; k >= 0 && found < thousands.size(); --k) {
      const auto value = static_cast<int>(blocks[i] / WholePowerOfTen(3 * k) % 1000);
      if (value != 0) thousands[found++] = {value, places[i] * BlockThousands + k};
    }
  }
  return static_cast<int>(found);
}

void Number::PushBlock(int64_t block, int place) {
  // Zero blocks are left out, since comparison treats a block that is present as size. Those below
  // the lowest place are cut off without rounding.
  if (block == 0 || place < LowestPlace) return;
  // A full number gives up its lowest block, so the highest digits survive.
  if (count == Capacity) {
    std::shift_left(blocks.begin(), blocks.end(), 1);
    std::shift_left(places.begin(), places.end(), 1);
    --count;
  }
  blocks[count] = block;
  places[count++] = static_cast<int16_t>(place);
}
