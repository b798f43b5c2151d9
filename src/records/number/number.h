#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Three decimal digits of a Number: value x 1000^thousand.
struct Thousand {
  int value = 0;
  int thousand = 0;
};

// Every large quantity of the game: damage, health, brains, costs. A plain value that starts at zero and never
// allocates. Sums are exact; products and quotients keep 15 digits.
class Number {
 public:
  enum class LerpMode { Linear, EaseInCubic, EaseOutQuadratic };

  Number() = default;
  Number(int value);  // Not explicit: whole numbers mix freely with Numbers.
  explicit Number(float value);
  explicit Number(double value);

  // Reads "1234567.89", "1,234,567" and "1.5E3".
  static std::optional<Number> TryParse(std::string_view text);
  // Reads what ToShortString has written. A broken text is logged and reads as zero.
  static Number FromShortString(std::string_view text);
  static Number MaxInteger();
  static Number FromThousands(std::span<const Thousand> thousands, bool isNegative);

  // Ask this rather than comparing with 0: zero times -1 keeps a sign.
  bool IsZero() const { return count == 0; }

  bool IsNegative() const { return isNegative; }
  std::vector<Thousand> Thousands() const;  // Of its size, from the top, without the empty ones.

  // These answer 0 when the type cannot hold the value.
  int ToInt() const;
  float ToFloat() const;
  double ToDouble() const;

  std::string ToString() const;       // For the player: "1.234M".
  std::string ToShortString() const;  // For storage: "1t2n234t1n567t0".

  friend Number operator+(const Number& a, const Number& b);
  friend Number operator-(const Number& a, const Number& b);
  friend Number operator*(const Number& a, const Number& b);
  friend Number operator*(const Number& a, int factor);
  friend Number operator*(const Number& a, float factor);   // Uses 7 digits and 9 decimals of the factor.
  friend Number operator*(const Number& a, double factor);  // Uses 15 digits and 9 decimals of the factor.

  // Dividing by zero gives zero. Only the first form keeps 15 digits; the others multiply by the reciprocal.
  friend Number operator/(const Number& a, const Number& b);
  friend Number operator/(const Number& a, int divisor);
  friend Number operator/(const Number& a, float divisor);
  friend Number operator/(const Number& a, double divisor);

  Number& operator+=(const Number& other) { return *this = *this + other; }
  Number& operator-=(const Number& other) { return *this = *this - other; }

  friend bool operator==(const Number& a, const Number& b) { return (a <=> b) == 0; }
  friend std::strong_ordering operator<=>(const Number& a, const Number& b);

  static Number Pow(const Number& base, double exponent);
  static Number Lerp(const Number& origin, const Number& target, float time, LerpMode mode);

 private:
  static constexpr int Capacity = 6;
  static constexpr int BlockDigits = 15;
  static constexpr int BlockThousands = 5;
  static constexpr int MaxThousands = Capacity * BlockThousands;
  static constexpr int LowestPlace = -1;

  // The most significant digits as one double, in units of 1000^low.
  struct Head {
    double value = 0;
    int low = 0;
  };

  static Number FromDigits(int64_t digits, int zeros, bool negative);
  static Number Rebuilt(double size, int zeros, bool negative);
  static Number SumOfSizes(const Number& a, const Number& b, int signOfB, bool negative);
  static std::strong_ordering CompareSizes(const Number& a, const Number& b);

  static std::optional<Number> ParseCommaForm(std::string_view text);
  static std::optional<Number> ParseExponentForm(std::string_view mantissa, std::string_view exponent);
  static std::optional<Number> ParseDecimalForm(std::string_view text);

  Number Times(double factor, int significantDigits) const;
  Number WithSign(bool negative) const;
  Head TakeHead() const;
  Head TakeHeadWithGaps() const;
  // Writes the thousands from the top, without the empty ones, as far as there is room. Answers how many.
  int ReadThousands(std::span<Thousand> thousands) const;
  void PushBlock(int64_t block, int place);

  // The size is the sum of block x 10^(15 x place): all decimals are in place -1. Empty blocks are left out, the lowest
  // comes first. That is one cache line for 76 digits or more; a sum that spans more loses its lowest block.
  std::array<int64_t, Capacity> blocks = {};
  std::array<int16_t, Capacity> places = {};
  int16_t count = 0;
  bool isNegative = false;
};
