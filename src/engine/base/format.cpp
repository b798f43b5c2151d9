#include "engine/base/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/leading_digits.h"
#include "engine/base/log.h"

namespace {

// The digits that a value shows, and where its point stands among them. "0.012" is 12 with the point at -1.
struct Digits {
  std::string text;
  int point = 0;
  bool negative = false;

  void RoundTo(int decimals) {
    const int keep = point + decimals;
    if (keep >= static_cast<int>(text.size())) return;
    const bool up = keep >= 0 && text[static_cast<size_t>(keep)] >= '5';
    text.resize(static_cast<size_t>(std::max(0, keep)));
    if (!up) return;
    size_t i = text.size();
    while (i > 0 && text[i - 1] == '9') text[--i] = '0';
    if (i > 0) {
      ++text[i - 1];
    } else {
      text.insert(0, 1, '1');
      ++point;
    }
  }

  // With at least so many digits before the point and exactly so many after it.
  std::string Fixed(int least, int decimals) const {
    std::string whole = point > 0 ? text.substr(0, static_cast<size_t>(point)) : "";
    std::string fraction = std::string(static_cast<size_t>(std::max(0, -point)), '0') + text.substr(whole.size());
    if (point > 0) whole.resize(static_cast<size_t>(point), '0');
    fraction.resize(static_cast<size_t>(decimals), '0');
    whole.insert(0, static_cast<size_t>(std::max(0, least - static_cast<int>(whole.size()))), '0');
    const std::string result = decimals > 0 ? whole + "." + fraction : whole;
    const bool isZero = result.find_first_not_of("0.") == std::string::npos;
    return negative && !isZero ? "-" + result : result;
  }
};

Digits DigitsOf(double value, int significant) {
  const LeadingDigits first = FirstDigits(value, significant);
  Digits digits{.text = first.text, .negative = value < 0};
  digits.text.erase(digits.text.find_last_not_of('0') + 1);
  digits.point = digits.text.empty() ? 0 : first.exponent + 1;
  return digits;
}

// Very large and very small values show an exponent.
std::string Plain(double value, int significant) {
  if (!std::isfinite(value)) return std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
  Digits digits = DigitsOf(value, significant);
  const int exponent = digits.point - 1;
  const auto decimals = [&] { return std::max(0, static_cast<int>(digits.text.size()) - digits.point); };
  if (exponent > -5 && exponent < significant) return digits.Fixed(1, decimals());
  digits.point = 1;
  const std::string size = std::to_string(std::abs(exponent));
  return digits.Fixed(1, decimals()) + (exponent < 0 ? "E-" : "E+") + (size.size() < 2 ? "0" : "") + size;
}

struct Zeros {
  int before = 0;
  int after = 0;
};

Zeros Count(std::string_view zeros) {
  const size_t point = std::min(zeros.find('.'), zeros.size());
  return {static_cast<int>(point), std::max(0, static_cast<int>(zeros.size() - point) - 1)};
}

std::string WithZeros(double value, int significant, Zeros zeros) {
  if (!std::isfinite(value)) return Plain(value, significant);
  Digits digits = DigitsOf(value, significant);
  digits.RoundTo(zeros.after);
  return digits.Fixed(zeros.before, zeros.after);
}

// "{0:#,0}" shows a whole number with its thousands set apart: 1,280.
constexpr std::string_view Grouped = "#,0";

std::string WithCommas(std::string whole) {
  const size_t sign = whole.starts_with('-') ? 1 : 0;
  for (size_t end = whole.size(); end > sign + 3; end -= 3) whole.insert(end - 3, 1, ',');
  return whole;
}

// "{0:x}" shows a percentage as a factor: 780 is 7.8x.
constexpr std::string_view Factor = "x";

// Fractions of a percent only matter in a small one.
double FactorOf(double percent) { return (std::abs(percent) < 10 ? percent : std::round(percent)) / 100; }

struct Placeholder {
  size_t index = 0;
  std::string_view zeros;
};

// Reads "2" or "2:00.0".
bool ReadPlaceholder(std::string_view text, Placeholder& placeholder) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), placeholder.index);
  if (error != std::errc()) return false;
  text.remove_prefix(static_cast<size_t>(end - text.data()));
  if (text.empty()) return true;
  placeholder.zeros = text.substr(1);
  const bool areZeros =
      placeholder.zeros.starts_with('0') && placeholder.zeros.find_first_not_of("0.") == std::string_view::npos;
  return text[0] == ':' && (areZeros || placeholder.zeros == Grouped || placeholder.zeros == Factor);
}

}  // namespace

std::string FormatArgument::ToText(std::string_view zeros) const {
  constexpr int FloatDigits = 7;
  constexpr int DoubleDigits = 15;
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  if (zeros == Grouped) return WithCommas(ToText("0"));
  const auto* whole = std::get_if<long long>(&value);
  if (whole && zeros != Factor) {
    if (zeros.empty()) return std::to_string(*whole);
    const std::string text = std::to_string(*whole);
    const std::string size = text.substr(*whole < 0);
    return Digits{size, static_cast<int>(size.size()), *whole < 0}.Fixed(Count(zeros).before, Count(zeros).after);
  }
  const auto* single = std::get_if<float>(&value);
  const double number = whole ? static_cast<double>(*whole) : single ? *single : std::get<double>(value);
  const int significant = single ? FloatDigits : DoubleDigits;
  if (zeros == Factor) return Plain(FactorOf(number), significant) + "x";
  return zeros.empty() ? Plain(number, significant) : WithZeros(number, significant, Count(zeros));
}

bool HasSoundPlaceholders(std::string_view pattern) {
  for (size_t start = pattern.find('{'); start != std::string_view::npos; start = pattern.find('{', start + 1)) {
    const size_t end = pattern.find('}', start);
    Placeholder placeholder;
    if (end == std::string_view::npos || !ReadPlaceholder(pattern.substr(start + 1, end - start - 1), placeholder)) {
      return false;
    }
  }
  return true;
}

std::string FormatList(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
  std::string result;
  std::string_view rest = pattern;
  while (!rest.empty()) {
    const size_t start = std::min(rest.find('{'), rest.size());
    result += rest.substr(0, start);
    rest.remove_prefix(start);
    if (rest.empty()) break;
    const size_t end = rest.find('}');
    const std::string_view whole = rest.substr(0, end == std::string_view::npos ? 1 : end + 1);
    Placeholder placeholder;
    if (whole.size() > 2 && ReadPlaceholder(whole.substr(1, whole.size() - 2), placeholder) &&
        placeholder.index < arguments.size()) {
      result += arguments.begin()[placeholder.index].ToText(placeholder.zeros);
    } else {
      LogWarningOnce("The text \"" + std::string(pattern) + "\" has nothing for " + std::string(whole));
      result += whole;
    }
    rest.remove_prefix(whole.size());
  }
  return result;
}
