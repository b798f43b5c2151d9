#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>

#include "engine/log.h"
#include "records/number.h"

namespace {

constexpr int MinThousand = -5;
constexpr int MaxDecimals = 3 * -MinThousand;

constexpr std::string_view UnitPrefix[] = {"",     "K",   "M",    "B",    "T",    "Quad",
                                           "Quin", "Sex", "Sept", "Octi", "Noni", "Dec"};
constexpr int NamedUnits = std::size(UnitPrefix);
constexpr int Letters = 26;

// After the named units come AA, AB and so on to ZZ.
std::string GetPrefix(int thousand) {
  if (thousand < NamedUnits) return std::string(UnitPrefix[thousand]);
  const int index = std::min(thousand - NamedUnits, Letters * Letters - 1);
  return {static_cast<char>('A' + index / Letters), static_cast<char>('A' + index % Letters)};
}

template <class T>
std::optional<T> Read(std::string_view text) {
  T value{};
  if (text.starts_with('+')) text.remove_prefix(1);
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

bool AreDigits(std::string_view text) {
  return std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

std::string_view Trimmed(std::string_view text) {
  constexpr const char* Blanks = " \t\r\n";
  const size_t first = text.find_first_not_of(Blanks);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

// Splits the last piece off: "1,234,567" gives "567" and leaves "1,234".
std::string_view TakeLastPiece(std::string_view& text, char separator) {
  const size_t at = text.rfind(separator);
  const std::string_view piece = at == std::string_view::npos ? text : text.substr(at + 1);
  text = at == std::string_view::npos ? std::string_view() : text.substr(0, at);
  return piece;
}

}  // namespace

std::string Number::ToString() const {
  if (IsZero() || thousands[count - 1].thousand < 0) return "0";
  const Thousand& top = thousands[count - 1];
  std::string text = (isNegative ? "-" : "") + std::to_string(top.value);
  if (top.thousand > 0 && count > 1 && thousands[count - 2].thousand == top.thousand - 1) {
    std::string decimals = std::to_string(1000 + thousands[count - 2].value);
    decimals[0] = '.';
    text += decimals.substr(0, decimals.find_last_not_of('0') + 1);
  }
  return text + GetPrefix(top.thousand);
}

std::string Number::ToShortString() const {
  if (IsZero()) return "0";
  std::string text = isNegative ? "-" : "";
  for (int i = count - 1; i >= 0; --i) {
    text += std::to_string(thousands[i].value) + 't' + std::to_string(thousands[i].thousand);
    if (i > 0) text += 'n';
  }
  return text;
}

Number Number::FromShortString(std::string_view text) {
  if (text.empty() || text == "0") return Number();
  Number result;
  std::string_view rest = text;
  result.isNegative = rest.starts_with('-');
  if (result.isNegative) rest.remove_prefix(1);
  int lastThousand = MinThousand - 1;
  do {
    const std::string_view piece = TakeLastPiece(rest, 'n');
    const size_t split = std::min(piece.find('t'), piece.size());
    const int value = Read<int16_t>(piece.substr(0, split)).value_or(0);
    const int thousand = Read<int16_t>(piece.substr(std::min(split + 1, piece.size()))).value_or(MinThousand - 1);
    if (value < 1 || value > 999 || thousand <= lastThousand) {
      LogWarning("The stored number \"" + std::string(text) + "\" is broken, using 0");
      return Number();
    }
    result.Push(value, thousand);
    lastThousand = thousand;
  } while (!rest.empty());
  return result;
}

std::optional<Number> Number::TryParse(std::string_view text) {
  text = Trimmed(text);
  const bool negative = text.starts_with('-');
  if (negative) text.remove_prefix(1);
  if (text.empty()) return std::nullopt;
  const size_t exponent = std::min(text.find('E'), text.find('e'));
  const std::optional<Number> size = text.find(',') != std::string_view::npos ? ParseCommaForm(text)
                                     : exponent != std::string_view::npos
                                         ? ParseExponentForm(text.substr(0, exponent), text.substr(exponent + 1))
                                         : ParseDecimalForm(text);
  if (!size) return std::nullopt;
  return size->WithSign(negative);
}

std::optional<Number> Number::ParseCommaForm(std::string_view text) {
  Number result;
  for (int thousand = 0; !text.empty(); ++thousand) {
    const std::optional<int> value = Read<int>(TakeLastPiece(text, ','));
    if (!value || *value < 0 || *value > 999) return std::nullopt;
    result.Push(*value, thousand);
  }
  return result;
}

// Decimals that the exponent does not reach are cut, as is what the product of doubles falls short of: 4.35E2 is 434.
std::optional<Number> Number::ParseExponentForm(std::string_view mantissa, std::string_view exponent) {
  const std::optional<double> factor = Read<double>(mantissa);
  const std::optional<int16_t> zeros = Read<int16_t>(exponent);
  if (!factor || !zeros || !(*factor >= 0) || std::isinf(*factor)) return std::nullopt;
  const size_t point = mantissa.find('.');
  const int decimals = point == std::string_view::npos ? 0 : static_cast<int>(mantissa.size() - point) - 1;
  const int reached = std::min<int>(*zeros, decimals);
  const double whole = std::trunc(*factor * std::pow(10.0, reached));
  return std::isinf(whole) ? std::nullopt : std::optional(Scaled(whole, *zeros - reached));
}

std::optional<Number> Number::ParseDecimalForm(std::string_view text) {
  const size_t point = std::min(text.find('.'), text.size());
  const std::string_view whole = text.substr(0, point);
  std::string fraction(text.substr(std::min(point + 1, text.size())));
  if (!AreDigits(whole) || !AreDigits(fraction)) return std::nullopt;
  fraction.resize(MaxDecimals, '0');
  const std::string digits = std::string(whole) + fraction;
  Number result;
  int thousand = MinThousand;
  for (size_t end = digits.size(); end > 0; end -= std::min<size_t>(end, 3)) {
    const size_t start = end - std::min<size_t>(end, 3);
    result.Push(*Read<int>(std::string_view(digits).substr(start, end - start)), thousand++);
  }
  return result;
}
