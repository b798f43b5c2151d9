/*
 * Checks arithmetic, order, conversions and texts of Number against exact expected values. Most
 * results are compared as stored text, in which each group of three digits carries its power of a
 * thousand, so a wrong digit shows at once. TextRules works out products and floats a second, slow
 * way through decimal strings, and a long run of random values has to agree with it. The log
 * listener is state shared with the rest of the program, so the test that sets it also clears it.
 */
#include "records/number/number.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <random>
#include <sstream>
#include <vector>

#include "engine/base/log.h"
#include "records/number/notations.h"

namespace {

// Groups run from large to small, joined by n, with the sign on the first: 12t1n345t0 is 12 * 1000
// + 345, and 500t-1 is a half.
Number Stored(const char* groups) { return Number::FromShortString(groups); }

TEST(Number, CalculatesToTheDigit) {
  // One group more than a product uses. The first six make 7007007007007007, 16 digits, which
  // round at the 15th to 7007007007007010; so the product with 1 ends in 10t1 and has no group at
  // 0.
  const Number seven = Stored("7t6n7t5n7t4n7t3n7t2n7t1n7t0");
  const Number half(0.5);
  const struct {
    const char* name;
    Number result;
    const char* groups;
  } cases[] = {
      {"a carry opens a new group", Number(999) + 1, "1t1"},
      {"a carry runs through full groups", Number(999999999) + 1, "1t3"},
      {"a borrow runs through empty groups", Number(1000000) - 1, "999t1n999t0"},
      {"a borrow reaches down to the decimals", Number(1000000000) - Number(0.001), "999t2n999t1n999t0n999t-1"},
      {"opposite values meet at zero", Number(5) + -5, "0"},
      {"equal negative values meet at zero", Number(-5) - -5, "0"},
      {"a difference can fall below zero", Number(3) - 5, "-2t0"},
      {"a negative value takes away", Number(-1500) + 2000, "500t0"},
      {"zero less something", Number() - 1500, "-1t1n500t0"},
      {"the smallest int keeps its size", std::numeric_limits<int>::min(), "-2t3n147t2n483t1n648t0"},

      {"a half", half, "500t-1"},
      {"whole part and decimals", Number(1.4), "1t0n400t-1"},
      {"decimals carry the rounding of doubles", Number(123456.789), "123t1n456t0n789t-1n12t-4n287t-5"},
      {"a double counts with 15 digits", Number(123456789012345678.0), "123t5n456t4n789t3n12t2n346t1"},
      {"a half beyond the 15 digits", Number(2000000000000000.5), "2t5n562t-1n949t-2n953t-3n421t-4n311t-5"},
      {"the largest double", Number(std::numeric_limits<double>::max()), "179t102n769t101n313t100n486t99n232t98"},
      {"infinity is no value", Number(HUGE_VAL), "0"},
      {"a float counts with 7 digits", Number(123.4567f), "123t0n456t-1n700t-2"},
      {"the largest float", Number(std::numeric_limits<float>::max()), "340t12n282t11n300t10"},

      {"only six groups take part in a product", seven * 1, "7t6n7t5n7t4n7t3n7t2n10t1"},
      {"digits beyond a double are lost", Stored("1t6n1t0") * 1, "1t6"},
      {"far groups do not lift a product over the largest double", Stored("2t300n5t0") * Stored("3t300"), "6t600"},
      {"times a double uses 9 decimals", Number(1) * (1.0 / 3), "333t-1n333t-2n333t-3"},
      {"times almost nothing", Number(1) * 1e-10, "0"},
      {"times a float is what the player reads", Number(200) * 0.05f, "10t0"},
      {"times a large double", Number(3) * 12345678.5, "37t2n37t1n35t0n500t-1"},
      {"minus times minus", Number(-1500) * Number(-2), "3t1"},
      {"minus times plus", Number(1500) * -2.5, "-3t1n750t0"},

      {"a quotient keeps 15 digits", Number(22) / Number(7), "3t0n142t-1n857t-2n142t-3n857t-4n142t-5"},
      {"a round one by a long one", Number(7) / Stored("14t0n689t-1n866t-2n395t-3n686t-4n200t-5"),
       "476t-1n518t-2n969t-3n706t-4n600t-5"},
      {"by an int it keeps the 7 digits of a float", Number(22) / 7, "3t0n142t-1n856t-2n288t-3"},
      {"by zero", Number(5) / 0, "0"},
      {"by a zero float", Number(5) / 0.0f, "0"},
      {"by a zero double", Number(5) / 0.0, "0"},
      {"by a zero Number", Number(5) / Number(), "0"},

      {"a power", Number::Pow(2, 40), "1t4n99t3n511t2n627t1n776t0"},
      {"a power of a Number", Pow(Number(9), Number(0.5)), "3t0"},
      {"a text adds what it reads as", Number(1) + "1,500", "1t1n501t0"},
      {"a text takes away", Number(1) - std::string("1.5E3"), "-1t1n499t0"},
      {"a text that is no number adds nothing", Number(7) + "many", "7t0"},
      {"linear goes on past the target", Number::Lerp(100, 300, 2, Number::LerpMode::Linear), "500t0"},
      {"easing in starts slowly", Number::Lerp(0, 1000, 0.5f, Number::LerpMode::EaseInCubic), "125t0"},
      {"easing out ends at the target", Number::Lerp(100, 300, 1, Number::LerpMode::EaseOutQuadratic), "300t0"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    // Comparing texts also pins down which groups are kept, and prints both values in full on a
    // mismatch.
    EXPECT_EQ(c.result.ToShortString(), c.groups);
  }
}

TEST(Number, SumsKeepEveryDigitOfALongRun) {
  Number total;
  // 999 in all 30 groups from -5 to 24, so that one unit in the lowest carries through the whole
  // number to 1t25.
  for (int thousand = -5; thousand <= 24; ++thousand) total += Stored(("999t" + std::to_string(thousand)).c_str());
  EXPECT_EQ((total + Stored("1t-5")).ToShortString(), "1t25");
  // Adding 1t30 pushes the decimals out, and taking it away again does not bring them back. What
  // is left ends at 999t0, so now a whole 1 starts the carry where 1t-5 did before.
  EXPECT_EQ((total + Stored("1t30") - Stored("1t30") + Stored("1t0")).ToShortString(), "1t25")
      << "the decimals made room";
}

TEST(Number, OrdersBySignThenSize) {
  // Zero times -1 keeps its sign: it sorts below 0 and is not equal to it, although IsZero holds
  // for both. Code that asks for zero should use IsZero and not compare with 0.
  const Number ascending[] = {-2000,         -1999, Number(-0.001), Number() * -1,      0,
                              Number(0.001), 999,   1000,           Stored("1t1n1t-1"), 1001,
                              Stored("1t5")};
  for (size_t i = 0; i < std::size(ascending); ++i) {
    // Takes each pair in both directions, and each value with itself.
    for (size_t j = 0; j < std::size(ascending); ++j) {
      EXPECT_EQ(ascending[i] <=> ascending[j], i <=> j) << i << " and " << j;
      EXPECT_EQ(ascending[i] == ascending[j], i == j) << i << " and " << j;
    }
  }
  EXPECT_TRUE((Number() * -1).IsZero());
}

// Conversion cuts decimals off and gives 0 for what does not fit. The int range is symmetric, so
// -2147483648 gives 0 although a Number can be made from it.
TEST(Number, ConvertsOnlyWhatFits) {
  EXPECT_EQ(Number(5.999).ToInt(), 5);
  EXPECT_EQ(Number(-2147483647).ToInt(), -2147483647);
  EXPECT_EQ(Number(2147483648.0).ToInt(), 0);
  EXPECT_EQ(Number(-2147483648.0).ToInt(), 0);
  EXPECT_EQ(MinInteger().ToInt(), -2147483647);
  EXPECT_EQ(MinFloat().ToShortString(), "-340t12n282t11n300t10");
  EXPECT_EQ(MinDouble() * -1, MaxDouble());
  EXPECT_FLOAT_EQ(Number(-1234.5).ToFloat(), -1234.5f);
  // 3.41e38 is just above the largest float, about 3.4028e38.
  EXPECT_EQ(Stored("341t12").ToFloat(), 0);
  EXPECT_DOUBLE_EQ(Number(0.1).ToDouble(), 0.1);
  // With its 15 digits the Number holds 1.79769313486232e308, slightly more than the largest
  // double, and still has to come back as exactly that double.
  EXPECT_EQ(Number(std::numeric_limits<double>::max()).ToDouble(), std::numeric_limits<double>::max());
  EXPECT_EQ(Stored("180t102").ToDouble(), 0);
}

// Decimals are cut, not rounded, and dropped below 1000: 1234567 shows as 1.234M and 5.999 as 5.
// Trailing zeros go too, so 1000005 is 1M. From 1t12 on the units are letter pairs, one per group:
// 25 groups after AA comes AZ, then BA. ZZ is reached at 12 + 675 = 687 and stays for all that is
// larger.
TEST(Number, ShowsAtMostThreeDecimalsAndAUnit) {
  const struct {
    Number value;
    const char* text;
  } cases[] = {
      {0, "0"},
      {Number(0.75), "0"},
      {Number(-0.5), "0"},
      {Number(5.999), "5"},
      {999, "999"},
      {1000, "1K"},
      {1500, "1.5K"},
      {1050, "1.05K"},
      {1005, "1.005K"},
      {12345, "12.345K"},
      {999999, "999.999K"},
      {1000005, "1M"},
      {1234567, "1.234M"},
      {-2500, "-2.5K"},
      {Stored("1t3"), "1B"},
      {Stored("1t4"), "1T"},
      {Stored("1t5"), "1Quad"},
      {Stored("1t6"), "1Quin"},
      {Stored("1t7"), "1Sex"},
      {Stored("1t8"), "1Sept"},
      {Stored("1t9"), "1Octi"},
      {Stored("1t10"), "1Noni"},
      {Stored("1t11"), "1Dec"},
      {Stored("1t12"), "1AA"},
      {Stored("1t37"), "1AZ"},
      {Stored("1t38"), "1BA"},
      {Stored("1t687"), "1ZZ"},
      {Stored("1t9000"), "1ZZ"},
  };
  for (const auto& c : cases) EXPECT_EQ(c.value.ToString(), c.text);
}

// Plain texts keep up to 15 decimals, the rest is cut. A text with an exponent goes through a
// double and loses its decimals: 4.35E2 becomes 434, because 4.35 * 100 falls just short of 435
// there.
TEST(Number, ReadsTexts) {
  const struct {
    const char* text;
    const char* groups;
  } cases[] = {
      {"0", "0"},
      {"1,234,567", "1t2n234t1n567t0"},
      {"1, 234", "1t1n234t0"},
      {"+5", "5t0"},
      {"-1,000", "-1t1"},
      {"1234567890123", "1t4n234t3n567t2n890t1n123t0"},
      {"0.001", "1t-1"},
      {"12.5", "12t0n500t-1"},
      {"1.0000000000000019", "1t0n1t-5"},
      {"1.5E3", "1t1n500t0"},
      {"1.5e30", "1t10n500t9"},
      {"1.23456E2", "123t0"},
      {"4.35E2", "434t0"},
      {"125E-1", "12t0"},
      {"1E-05", "0"},
  };
  for (const auto& c : cases) {
    const std::optional<Number> number = Number::TryParse(c.text);
    // Must stop the test here, as an empty optional is not to be dereferenced below.
    ASSERT_TRUE(number) << c.text;
    EXPECT_EQ(number->ToShortString(), c.groups) << c.text;
  }
  for (const char* broken : {"", "-", "many", "1E2E3", "12x4567890", "1,x", "1,-5", "1.2.3", "1E", "nanE2"}) {
    EXPECT_FALSE(Number::TryParse(broken)) << broken;
  }
}

TEST(Number, ABrokenStoredTextIsLoggedAndReadsAsZero) {
  std::vector<std::string> lines;
  SetLogListener([&](LogLevel, const std::string& line) { lines.push_back(line); });
  // Together these give the rules of the format: groups of 1 to 999, powers strictly falling and
  // not below -5, no open end after t or n, and a limit on the power.
  const char* const broken[] = {"5t", "x", "-", "5t0n", "1000t0", "0t0", "-5t-6", "1t0n1t1", "1t1n1t1", "1t40000"};
  for (const char* text : broken) {
    lines.clear();
    EXPECT_TRUE(Stored(text).IsZero()) << text;
    // One line per broken text, so a bad save does not fill the log with repeats.
    EXPECT_EQ(lines.size(), 1u) << text;
  }
  lines.clear();
  EXPECT_TRUE(Stored("").IsZero());
  EXPECT_TRUE(lines.empty()) << "nothing stored yet is no fault";
  // The listener refers to the local lines, so it has to be gone before they are.
  SetLogListener({});
}

// The rules for products and floats speak of decimal texts. Here they are with real texts, to compare with.
class TextRules {
 public:
  static Number Product(const Number& a, const Number& b) {
    // Collects the power of ten that both heads leave out. 1500 gives head 1500 and no zeros, 2t5
    // gives head 2 and 15 zeros, so the product is 3000 with 15 zeros behind it.
    int zeros = 0;
    const double head = Head(a, zeros) * Head(b, zeros);
    return Rebuilt(head, zeros);
  }

  static Number Product(const Number& a, double factor, int significant) {
    // Rounds twice, first to the significant digits and then to 9 decimals, in this order, since
    // one rounding can tip the next.
    std::string text = Rounded(factor, significant);
    const size_t point = text.find('.');
    RoundAfter(text, point + 9);
    std::string digits = text.substr(0, text.find('.')) + text.substr(text.find('.') + 1, 9);
    // Drops leading zeros but leaves ten digits, enough for one whole digit and nine decimals.
    // Thus 2.5 becomes 2500000000.
    digits.erase(0, std::min(digits.find_first_not_of('0'), digits.size() - 10));
    const int cut = std::max(0, static_cast<int>(digits.size()) - 15);
    digits = digits.substr(0, 15);
    // Nine decimals were taken as whole digits, and each digit cut beyond 15 gives one zero back.
    // For 1500 * 2.5 the head is 1500 * 2500000000 with zeros at -9, which is 3750.
    int zeros = cut - 9;
    // A float factor is read back as a float, so its binary rounding enters the product too.
    const double multiplier = significant == 7 ? std::stof(digits) : std::stod(digits);
    const double head = Head(a, zeros);
    return Rebuilt(head * multiplier, zeros);
  }

  static Number FromFloat(float value) {
    std::string text = Rounded(value, 7);
    const size_t point = text.find('.');
    const size_t first = text.find_first_not_of("0.");
    // The power of ten of the first digit. For "0123.4" it is 4 - 1 - 1 = 2, for "00.05" it is 2 -
    // 4 = -2. Zero has no such digit; the cast of npos makes it -1, and the small result leads to
    // the plain text below.
    const int exponent = static_cast<int>(point) - static_cast<int>(first) - (first < point);
    // The point and 15 decimals.
    if (exponent > -5 && exponent < 7) return *Number::TryParse(text.substr(0, point + 16));
    text.erase(point, 1);
    // Outside that range the value goes through the exponent form, which loses decimals: 12345678
    // is rounded to 12345680, keeps 1234568 and is read as 1.234568E7.
    std::string mantissa = text.substr(text.find_first_not_of('0'), 7);
    mantissa.erase(mantissa.find_last_not_of('0') + 1);
    if (mantissa.size() > 1) mantissa.insert(1, ".");
    return *Number::TryParse(mantissa + "E" + std::to_string(exponent));
  }

 private:
  // The first six groups of the stored text, in units of the last.
  static double Head(const Number& number, int& zeros) {
    std::stringstream groups(number.ToShortString());
    std::vector<std::pair<int, int>> head;
    int value = 0;
    int thousand = 0;
    char separator = 0;
    // Needs a number other than zero, whose text "0" has no group and would leave head empty.
    // Reading stops by itself after the last group, when no separator follows.
    while (head.size() < 6 && groups >> value >> separator >> thousand) {
      head.emplace_back(value, thousand);
      groups >> separator;
    }
    const int low = head.back().second;
    zeros += 3 * low;
    double sum = 0;
    // Adds from the smallest group up. Six groups can have 18 digits, more than a double holds, so
    // the order decides how the last bits round.
    for (size_t i = head.size(); i-- > 0;) sum += head[i].first * std::pow(1000.0, head[i].second - low);
    return sum;
  }

  // The whole text of the value, 15 digits and then zeros, with its point moved.
  static Number Rebuilt(double value, int zeros) {
    std::string text = Rounded(value, 15);
    text.resize(text.find('.'));
    if (zeros >= 0) return *Number::TryParse(text + std::string(static_cast<size_t>(zeros), '0'));
    // Enough zeros in front that the point finds its place even in a value below 1.
    text.insert(0, static_cast<size_t>(-zeros), '0');
    return *Number::TryParse(text.insert(text.size() - static_cast<size_t>(-zeros), "."));
  }

  // The exact decimal text, rounded half up to so many digits.
  static std::string Rounded(double value, int significant) {
    char exact[600];
    // The leading 0 is a spare digit for a carry, as in 9.96 becoming 10.0. Values must not be
    // negative, or the sign would stand behind it. The longest double needs 462 characters with
    // the end mark, so the buffer is large enough.
    std::snprintf(exact, sizeof exact, "0%.150f", value);
    std::string text = exact;
    size_t last = text.find_first_not_of("0.");
    if (last == std::string::npos) return text;
    // Steps from digit to digit and jumps over the point, which is not counted.
    for (int i = 1; i < significant; ++i) last += text[last + 1] == '.' ? 2 : 1;
    RoundAfter(text, last);
    return text;
  }

  static void RoundAfter(std::string& text, size_t last) {
    size_t next = last + 1 + (text[last + 1] == '.');
    const bool up = text[next] >= '5';
    for (; next < text.size(); ++next) text[next] = text[next] == '.' ? '.' : '0';
    // Carries to the left through nines. "09.96" rounded after the first decimal becomes "09.90",
    // then "09.00", "00.00" and at last "10.00". The loop has no bound of its own and relies on
    // the spare 0 in front.
    for (size_t i = last; up; --i) {
      if (text[i] == '.') continue;
      if (text[i] != '9') return void(++text[i]);
      text[i] = '0';
    }
  }
};

TEST(Number, FastArithmeticEqualsTheDecimalTexts) {
  // A fixed seed, so a failure comes back on the next run.
  std::mt19937 random(20240422);
  const auto upTo = [&](int limit) { return std::uniform_int_distribution(0, limit)(random); };
  const auto anyNumber = [&] {
    Number number;
    const int top = upTo(30) - 4;
    for (int thousand = top; thousand > top - 8 && thousand >= -5; --thousand) {
      // The top group is set in any case, so the number is not zero, as Head requires. Each of up
      // to seven lower ones is left out one time in four, which gives numbers with gaps.
      if (thousand == top || upTo(3) > 0) {
        number += Stored((std::to_string(1 + upTo(998)) + "t" + std::to_string(thousand)).c_str());
      }
    }
    return number;
  };
  for (int i = 0; i < 20000; ++i) {
    const Number a = anyNumber();
    const Number b = anyNumber();
    ASSERT_EQ(a * b, TextRules::Product(a, b)) << a.ToShortString() << " * " << b.ToShortString();

    // Short decimal factors meet the half way cases that rounding is about.
    const double whole = upTo(2000000000);
    const double factor = (i % 2 ? whole + 1 : whole / 3 + 1e-9) * std::pow(10.0, upTo(20) - 12);
    ASSERT_EQ(a * factor, TextRules::Product(a, factor, 15)) << a.ToShortString() << " * " << factor;
    // Each fourth value is a multiple of one half instead, from 0.5 to 10000000.5, around the 7
    // digits where a float has to round.
    const auto single = static_cast<float>(i % 4 ? factor : upTo(20000000) / 2.0 + 0.5);
    ASSERT_EQ(a * single, TextRules::Product(a, single, 7)) << a.ToShortString() << " * " << single;
    ASSERT_EQ(Number(single), TextRules::FromFloat(single)) << single;
    ASSERT_EQ(Stored(a.ToShortString().c_str()), a);
  }
}

// The comma form drops decimals and the raw form keeps all digits. The two exponent forms show
// just the leading group and the place right below it: 1234567 loses its 567, and 1000005000
// becomes 1e9.
TEST(Number, IsWrittenInEveryNotation) {
  const struct {
    const char *groups, *commas, *scientific, *engineering, *raw;
  } cases[] = {
      {"0", "0", "0", "0", "0"},
      {"10t0", "10", "10e0", "10e0", "10"},
      {"500t-1", "0", "5e-1", "500e-3", "0.5"},
      {"1t2n234t1n567t0", "1,234,567", "1.234e6", "1.234e6", "1234567"},
      {"-12t1n345t0n50t-1", "-12,345", "-1.2345e4", "-12.345e3", "-12345.05"},
      {"1t3n5t1", "1,000,005,000", "1e9", "1e9", "1000005000"},
  };
  for (const auto& c : cases) {
    const Number number = Stored(c.groups);
    EXPECT_EQ(ToThousandString(number), c.commas);
    EXPECT_EQ(ToScientificNotation(number), c.scientific);
    EXPECT_EQ(ToENGString(number), c.engineering);
    EXPECT_EQ(ToRawString(number), c.raw);
  }
}

// The count of zeros works by its size, so -17 adds 17 zeros just as 17 would. Digits that fall
// below the smallest group are cut. RoundDown keeps the first three stored groups, gaps or not.
// RemoveDigit counts from the front, starting at 0: taking two digits from place 1 turns 1234567
// into 14567. A negative place, or a cut that would leave nothing, changes nothing.
TEST(Number, GainsAndLosesDigits) {
  const Number longOne = Stored("123t6n456t5n789t4n12t3n345t2n678t1n901t0");
  const std::pair<Number, const char*> cases[] = {
      {AddZero(Number(-12.345), 1), "-123t0n450t-1"},
      {AddZero(longOne, -17), "12t12n345t11n678t10n901t9n234t8n567t7n890t6n100t5"},
      {RemoveZero(Number(-12.345), 3), "-12t-1n345t-2"},
      {RemoveZero(longOne, 17), "1t1n234t0n567t-1n890t-2n123t-3n456t-4n789t-5"},
      {NumberWithZeros(1234, 4), "12t2n340t1"},
      {NumberWithZeros(-5, -20), "-500t6"},
      {NumberWithZeros(0, 9), "0"},
      {RoundDown(Stored("-7t6n7t5n7t2n7t1n7t0")), "-7t6n7t5n7t2"},
      {RemoveDigit(-1234567, 1, 2), "-14t1n567t0"},
      {RemoveDigit(1234, -1, 2), "1t1n234t0"},
      {RemoveDigit(1234, 0, 4), "1t1n234t0"},
  };
  for (const auto& [number, groups] : cases) EXPECT_EQ(number.ToShortString(), groups);
}

}  // namespace
