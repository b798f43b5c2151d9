/*
 * Does arithmetic on signed decimal numbers of great size, kept as groups of three digits, each
 * with its power of a thousand. The groups stand from the lowest to the highest with no zero group
 * between, and comparison, sums and heads rely on this; Push appends, so its callers must hand
 * over groups in rising order. Sums merge groups exactly, while products and quotients turn the
 * highest groups into a double, the head, and let Scaled cut the result into groups again. Zero
 * has no groups, so the operators deal with it before they take a head.
 */
#include "records/number.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <limits>

namespace {

constexpr int OneThousand = 1000;
// Fifteen decimals: Push drops groups below this power.
constexpr int MinThousand = -5;
constexpr int HeadGroups = 6;
constexpr int MaxHeadSpan = 50;  // The product of two heads must stay a finite double.
constexpr int FloatDigits = 7;
constexpr int DoubleDigits = 15;
constexpr int FactorDecimals = 9;

constexpr double PowersOfTen[] = {1e0,  1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8,  1e9,  1e10, 1e11,
                                  1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19, 1e20, 1e21, 1e22};
constexpr int MaxExactPower = 22;

// Up to 1000^7 the table gives the exact power; higher and negative ones come from std::pow.
double PowerOfThousand(int power) {
  return power >= 0 && 3 * power <= MaxExactPower ? PowersOfTen[3 * power] : std::pow(1000.0, power);
}

// digits x 10^zeros
struct Decimal {
  uint64_t digits = 0;
  int zeros = 0;
};

// 1234.5 with a count of 3 is written as 1.23e+03. That gives the digits 123, and the exponent 3
// less the 2 digits behind the point leaves 1 zero.
Decimal RoundThroughText(double value, int count) {
  char text[40];
  const char* end = std::to_chars(text, std::end(text), value, std::chars_format::scientific, count - 1).ptr;
  const char* exponent = std::find<const char*>(text, end, 'e') + 1;
  Decimal result;
  for (const char* c = text; c != exponent - 1; ++c) {
    if (*c != '.') result.digits = result.digits * 10 + static_cast<uint64_t>(*c - '0');
  }
  // std::from_chars takes a minus but no plus, so the plus is skipped.
  std::from_chars(*exponent == '+' ? exponent + 1 : exponent, end, result.zeros);
  result.zeros -= count - 1;
  return result;
}

// The first digits of a positive value, rounded half up from its exact decimal text.
Decimal RoundToDigits(double value, int count) {
  // The exponent is read from the bits of the double. This needs a positive value, as the sign bit
  // would count as part of it.
  const int binaryExponent = static_cast<int>(std::bit_cast<uint64_t>(value) >> 52) - 1023;
  // For 1234 and 7 digits the binary exponent 10 gives 12330 >> 12 = 3, so zeros is -3 and the
  // scaled value 1234000. The estimate can be one too low, as for 10, which the check after the
  // scaling corrects.
  int zeros = (binaryExponent * 1233 >> 12) + 1 - count;  // 1233 / 4096 is the logarithm of 2.
  // Within the table the powers are exact, so the scaling rounds just once. The limit itself is
  // left out because zeros may still grow by one.
  if (std::abs(zeros) >= MaxExactPower) return RoundThroughText(value, count);

  const auto scale = [&] { return zeros > 0 ? value / PowersOfTen[zeros] : value * PowersOfTen[-zeros]; };
  double scaled = scale();
  if (scaled >= PowersOfTen[count]) {
    ++zeros;
    scaled = scale();
  }
  auto digits = static_cast<uint64_t>(scaled);
  const double rest = scaled - static_cast<double>(digits);
  if (rest == 0.5) {
    // The scaling may have been rounded to the half: look at what it lost.
    const double lost =
        zeros > 0 ? std::fma(-scaled, PowersOfTen[zeros], value) : std::fma(value, PowersOfTen[-zeros], -scaled);
    // fma takes the product unrounded, so the sign of the loss is reliable. A negative one means
    // that the exact value lay below the half; zero is a true half and goes up.
    digits += lost >= 0;
  } else {
    digits += rest > 0.5;
  }
  // 9999999.6 rounds to 10000000, one digit too many for 7. It becomes 1000000 with one more zero,
  // so that callers can work out the exponent from count.
  if (static_cast<double>(digits) == PowersOfTen[count]) return {digits / 10, zeros + 1};
  return {digits, zeros};
}

// 12350 by -2 places is (12350 + 50) / 100 = 124, while 12349 gives 123. Numbers of up to 15
// digits vanish when moved down by more than 15 places.
uint64_t ShiftHalfUp(uint64_t digits, int places) {
  if (places < -DoubleDigits) return 0;
  const auto power = static_cast<uint64_t>(PowersOfTen[std::abs(places)]);
  return places >= 0 ? digits * power : (digits + power / 2) / power;
}

}  // namespace

// Widened before std::abs, because the size of the lowest int does not fit an int.
Number::Number(int value) : isNegative(value < 0) {
  PushDigits(static_cast<uint64_t>(std::abs(static_cast<int64_t>(value))), 0);
}

// Infinity and NaN become zero, just as 0 does.
Number::Number(double value) {
  if (std::isfinite(value) && value != 0) *this = Scaled(std::abs(value), 0).WithSign(value < 0);
}

// A float counts as the text that a player would read: 7 digits, with an exponent from ten millions on.
Number::Number(float value) {
  if (!std::isfinite(value) || value == 0) return;
  isNegative = value < 0;
  Decimal decimal = RoundToDigits(std::abs(value), FloatDigits);
  const int exponent = decimal.zeros + FloatDigits - 1;
  // Sizes below 0.0001 get no groups.
  if (exponent < -4) return;
  if (exponent >= FloatDigits) {
    while (decimal.digits % 10 == 0) decimal = {decimal.digits / 10, decimal.zeros + 1};
    // Passes the digits through the mantissa of the written form: 1234568 with one zero behind
    // becomes 1.234568 and is multiplied back. The cast truncates, so a product just below the
    // whole number loses one in its last digit.
    const double power = PowersOfTen[exponent - decimal.zeros];
    decimal.digits = static_cast<uint64_t>(static_cast<double>(decimal.digits) / power * power);
  }
  PushDigits(decimal.digits, decimal.zeros);
}

Number Number::MaxInteger() { return std::numeric_limits<int>::max(); }

// Cuts off the fraction, so -2.9 gives -2. A size above the highest int gives 0, and so does the
// lowest int, since the comparison leaves out the sign.
int Number::ToInt() const {
  if (IsZero() || CompareThousands(*this, MaxInteger()) > 0) return 0;
  int result = 0;
  for (const Thousand& group : Thousands()) {
    if (group.thousand >= 0) result += group.value * static_cast<int>(PowerOfThousand(group.thousand));
  }
  return isNegative ? -result : result;
}

float Number::ToFloat() const {
  static const Number maxFloat(std::numeric_limits<float>::max());
  if (IsZero() || CompareThousands(*this, maxFloat) > 0) return 0;
  float result = 0;
  // Runs from the highest group down. The order matters, as each float addition rounds.
  for (int i = count - 1; i >= 0; --i) {
    result += static_cast<float>(thousands[i].value) * static_cast<float>(PowerOfThousand(thousands[i].thousand));
  }
  return isNegative ? -result : result;
}

double Number::ToDouble() const {
  static const Number maxDouble(std::numeric_limits<double>::max());
  // A size beyond the limit gives 0 and not the limit.
  if (IsZero() || CompareThousands(*this, maxDouble) > 0) return 0;
  double result = 0;
  for (int i = count - 1; i >= 0; --i) result += PowerOfThousand(thousands[i].thousand) * thousands[i].value;
  // The limit has been rounded up to 15 digits, so the last values below it would overflow.
  result = std::min(result, std::numeric_limits<double>::max());
  return isNegative ? -result : result;
}

// Different signs turn into a difference of equal signs: 5 + -3 becomes 5 - 3. Since the signs
// then agree, operator- does not come back here.
Number operator+(const Number& a, const Number& b) {
  if (a.IsZero()) return b;
  if (b.IsZero()) return a;
  if (a.isNegative == b.isNegative) return Number::Sum(a, b, 1).WithSign(a.isNegative);
  return a - b.WithSign(a.isNegative);
}

// Sum can take away just the smaller size from the larger, so 3 - 5 is worked out as 5 - 3 with
// the sign turned. Equal sizes return a fresh zero, which carries no minus.
Number operator-(const Number& a, const Number& b) {
  if (b.IsZero()) return a;
  if (a.IsZero()) return b.WithSign(!b.isNegative);
  if (a.isNegative != b.isNegative) return Number::Sum(a, b, 1).WithSign(a.isNegative);
  const std::strong_ordering order = Number::CompareThousands(a, b);
  if (order == 0) return Number();
  return order > 0 ? Number::Sum(a, b, -1).WithSign(a.isNegative) : Number::Sum(b, a, -1).WithSign(!a.isNegative);
}

// A head stands for value x 1000^low, so the values multiply and the powers add up: 2,000,000 x
// 3,000 is 2 x 3 with low 2 + 1, which makes 6 x 10^9.
Number operator*(const Number& a, const Number& b) {
  if (a.IsZero() || b.IsZero()) return Number();
  const Number::Head headA = a.TakeHead();
  const Number::Head headB = b.TakeHead();
  return Number::Scaled(headA.value * headB.value, 3 * (headA.low + headB.low)).WithSign(a.isNegative != b.isNegative);
}

Number operator*(const Number& a, int factor) {
  // Turning the sign keeps all groups, where a product would cut them down to the head.
  if (factor == -1) return a.WithSign(!a.isNegative);
  if (factor == 0 || a.IsZero()) return Number();
  const Number::Head head = a.TakeHead();
  return Number::Scaled(head.value * std::abs(static_cast<double>(factor)), 3 * head.low)
      .WithSign(a.isNegative != (factor < 0));
}

Number operator*(const Number& a, float factor) { return a.Times(factor, FloatDigits); }
Number operator*(const Number& a, double factor) { return a.Times(factor, DoubleDigits); }

// Division by zero gives zero here and in the overloads below.
Number operator/(const Number& a, const Number& b) {
  if (a.IsZero() || b.IsZero()) return Number();
  const Number::Head headA = a.TakeHead();
  const Number::Head headB = b.TakeHead();
  return Number::Scaled(headA.value / headB.value, 3 * (headA.low - headB.low)).WithSign(a.isNegative != b.isNegative);
}

// The divisor acts as a float reciprocal with 7 digits. 1 / 3 becomes 333333312 x 10^-9 in Times,
// so 3 / 3 gives 0.999999936.
Number operator/(const Number& a, int divisor) { return a / static_cast<float>(divisor); }
Number operator/(const Number& a, float divisor) { return divisor == 0 ? Number() : a * (1 / divisor); }
Number operator/(const Number& a, double divisor) { return divisor == 0 ? Number() : a * (1 / divisor); }

bool operator==(const Number& a, const Number& b) {
  return a.isNegative == b.isNegative && std::ranges::equal(a.Thousands(), b.Thousands());
}

// With different signs the negative number is the smaller. Two negative ones swap places, because
// the larger size is then the smaller number.
std::strong_ordering operator<=>(const Number& a, const Number& b) {
  if (a.isNegative != b.isNegative) return b.isNegative <=> a.isNegative;
  return a.isNegative ? Number::CompareThousands(b, a) : Number::CompareThousands(a, b);
}

// Goes through double, so a base beyond its range counts as 0, and a result that is infinite or
// NaN becomes zero.
Number Number::Pow(const Number& base, double exponent) { return Number(std::pow(base.ToDouble(), exponent)); }

// The easing modes bend time before the blend: 0.5 becomes 0.125 with EaseInCubic and 0.75 with
// EaseOutQuadratic. They cap it at 1 but not at the lower end; in other modes it is taken as
// given.
Number Number::Lerp(const Number& origin, const Number& target, float time, LerpMode mode) {
  if (mode == LerpMode::EaseInCubic) time = std::min(time * time * time, 1.0f);
  if (mode == LerpMode::EaseOutQuadratic) time = std::min(time * (2 - time), 1.0f);
  return origin + (target - origin) * time;
}

// value x 10^zeros for a positive value. Of the whole part 15 digits count. With a fraction, zeros must be whole
// groups.
Number Number::Scaled(double value, int zeros) {
  Number result;
  const double whole =
      value < PowersOfTen[DoubleDigits] ? static_cast<double>(static_cast<int64_t>(value)) : std::trunc(value);
  // The fraction goes first because its groups are the lowest.
  if (value != whole) result.PushFraction(value, whole, zeros / 3);
  if (whole < PowersOfTen[DoubleDigits]) {
    result.PushDigits(static_cast<uint64_t>(whole), zeros);
  } else {
    // From 10^15 on the whole part is rounded: 1234567890123456789 becomes 123456789012346 with 4
    // zeros.
    const Decimal decimal = RoundToDigits(whole, DoubleDigits);
    result.PushDigits(decimal.digits, decimal.zeros + zeros);
  }
  return result;
}

// Adds or subtracts the sizes. For a difference, a must be the larger one.
Number Number::Sum(const Number& a, const Number& b, int signOfB) {
  constexpr int None = std::numeric_limits<int>::max();
  Number result;
  int i = 0;
  int j = 0;
  int carry = 0;
  int thousand = 0;
  // The loop goes on after the last group until the carry is used up. If a were the smaller one in
  // a difference, the borrow would never be paid back and the loop would not end.
  while (i < a.count || j < b.count || carry != 0) {
    const int nextOfA = i < a.count ? a.thousands[i].thousand : None;
    const int nextOfB = j < b.count ? b.thousands[j].thousand : None;
    // A carry belongs to the very next power, even if neither number has a group there; without
    // one the loop jumps over the gap.
    if (carry == 0) thousand = std::min(nextOfA, nextOfB);
    int value = carry;
    if (nextOfA == thousand) value += a.thousands[i++].value;
    if (nextOfB == thousand) value += signOfB * b.thousands[j++].value;
    // 1 for an overflow, -1 for a borrow. In 1,000 - 1 the lowest step gives -1, pushes 999 and
    // borrows 1, which then uses up the 1 above.
    carry = (value >= OneThousand) - (value < 0);
    result.Push(value - carry * OneThousand, thousand++);
  }
  return result;
}

// The highest difference decides. If one number runs out first, the other is larger, as the groups
// it has left are not zero.
std::strong_ordering Number::CompareThousands(const Number& a, const Number& b) {
  int i = a.count;
  int j = b.count;
  while (i > 0 && j > 0) {
    const Thousand& groupA = a.thousands[--i];
    const Thousand& groupB = b.thousands[--j];
    if (groupA.thousand != groupB.thousand) return groupA.thousand <=> groupB.thousand;
    if (groupA.value != groupB.value) return groupA.value <=> groupB.value;
  }
  return i <=> j;
}

// The factor acts through its decimal text: so many digits, at most 9 decimals and at most 15 characters.
Number Number::Times(double factor, int significantDigits) const {
  if (factor == -1) return WithSign(!isNegative);
  if (factor == 0 || !std::isfinite(factor) || IsZero()) return Number();
  const Decimal decimal = RoundToDigits(std::abs(factor), significantDigits);
  const int wholeDigits = significantDigits + decimal.zeros;
  // For 12.5 and 7 digits, decimal is 1250000 x 10^-5, so there are 2 whole digits and 9 decimals,
  // and the digits become 12500000000. From 16 whole digits on, decimals turns negative and stands
  // for zeros to add back.
  const int decimals = std::min(FactorDecimals, DoubleDigits - wholeDigits);
  auto digits = static_cast<double>(ShiftHalfUp(decimal.digits, decimal.zeros + decimals));
  // A float factor is rounded to float once more, now as a whole number: 333333300 becomes
  // 333333312.
  if (significantDigits == FloatDigits) digits = static_cast<float>(digits);
  const Head head = TakeHead();
  return Scaled(head.value * digits, 3 * head.low - decimals).WithSign(isNegative != (factor < 0));
}

Number Number::WithSign(bool negative) const {
  Number result = *this;
  result.isNegative = negative;
  return result;
}

// The number must not be zero, since the highest group is read unchecked. The lowest group taken
// becomes the unit: 5,000,000 gives the value 5 and low 2.
Number::Head Number::TakeHead() const {
  int first = std::max(0, count - HeadGroups);
  while (thousands[count - 1].thousand - thousands[first].thousand > MaxHeadSpan) ++first;
  Head head{.low = thousands[first].thousand};
  for (int i = first; i < count; ++i) {
    head.value += thousands[i].value * PowerOfThousand(thousands[i].thousand - head.low);
  }
  return head;
}

void Number::PushDigits(uint64_t digits, int zeros) {
  // The offset keeps the dividend positive: -7 gives 2993 / 3 - 1000 = -3. The 2 zeros left over
  // go into the digits, as 10^-7 is 100 x 10^-9.
  int thousand = (zeros + 3 * OneThousand) / 3 - OneThousand;  // Rounded down for negative zeros too.
  digits *= static_cast<uint64_t>(PowersOfTen[zeros - 3 * thousand]);
  for (; digits > 0; digits /= OneThousand) Push(static_cast<int>(digits % OneThousand), thousand++);
}

void Number::PushFraction(double value, double whole, int shift) {
  constexpr double Precision = 1e15;
  // Scaling both parts before the subtraction sets how the last decimals round.
  double rest = (value * Precision - whole * Precision) / Precision;
  int groups[-MinThousand] = {};
  for (int& group : groups) {
    rest *= OneThousand;
    group = std::min(static_cast<int>(rest), OneThousand - 1);  // Rounding can reach 1000.
    rest -= group;
  }
  // groups[0] holds the first three decimals and so the highest power; going backwards gives Push
  // the rising order.
  for (int i = -MinThousand - 1; i >= 0; --i) Push(groups[i], shift - 1 - i);
}

void Number::Push(int value, int thousand) {
  if (value == 0 || thousand < MinThousand) return;
  // When full, the lowest group makes room, so precision is lost at the bottom and the highest
  // digits stay.
  if (count == Capacity) {
    std::shift_left(thousands.begin(), thousands.end(), 1);
    --count;
  }
  thousands[count++] = {static_cast<int16_t>(value), static_cast<int16_t>(thousand)};
}
