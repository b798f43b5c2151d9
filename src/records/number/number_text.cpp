#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/log.h"
#include "engine/base/read_number.h"
#include "records/number/number.h"

namespace {

constexpr int MinThousand = -5;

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
  if (text.starts_with('+')) text.remove_prefix(1);
  return ReadNumber<T>(text);
}

bool AreDigits(std::string_view text) {
  return std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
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
  std::array<Thousand, 2> groups;
  const int found = ReadThousands(groups);
  if (found == 0 || groups[0].thousand < 0) return "0";
  std::string text = (isNegative ? "-" : "") + std::to_string(groups[0].value);
  if (groups[0].thousand > 0 && found > 1 && groups[1].thousand == groups[0].thousand - 1) {
    std::string decimals = std::to_string(1000 + groups[1].value);
    decimals[0] = '.';
    text += decimals.substr(0, decimals.find_last_not_of('0') + 1);
  }
  return text + GetPrefix(groups[0].thousand);
}

std::string Number::ToShortString() const {
  if (IsZero()) return "0";
  std::string text;
  for (const auto& [value, thousand] : Thousands()) {
    text += (text.empty() ? "" : "n") + std::to_string(value) + 't' + std::to_string(thousand);
  }
  return (isNegative ? "-" : "") + text;
}

Number Number::FromShortString(std::string_view text) {
  if (text.empty() || text == "0") return Number();
  std::string_view rest = text;
  const bool isNegative = rest.starts_with('-');
  if (isNegative) rest.remove_prefix(1);
  std::vector<Thousand> thousands;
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
    thousands.push_back({value, thousand});
    lastThousand = thousand;
  } while (!rest.empty());
  return FromThousands(thousands, isNegative);
}

std::optional<Number> Number::TryParse(std::string_view text) {
  text = Trimmed(text);
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  if (text.empty()) return std::nullopt;
  const size_t exponent = std::min(text.find('E'), text.find('e'));
  const std::optional<Number> size = text.find(',') != std::string_view::npos ? ParseCommaForm(text)
                                     : exponent != std::string_view::npos
                                         ? ParseExponentForm(text.substr(0, exponent), text.substr(exponent + 1))
                                         : ParseDecimalForm(text);
  if (!size) return std::nullopt;
  return size->WithSign(negative);
}

// Every part stands for three digits, "1,5" is 1005.
std::optional<Number> Number::ParseCommaForm(std::string_view text) {
  std::string digits;
  while (true) {
    const std::string_view part = Trimmed(TakeLastPiece(text, ','));
    if (part.empty() || part.size() > 3) return std::nullopt;
    digits.insert(0, part).insert(0, 3 - part.size(), '0');
    if (text.empty()) return ParseDecimalForm(digits);
  }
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
  return std::isinf(whole) ? std::nullopt : std::optional(Rebuilt(whole, *zeros - reached, false));
}

std::optional<Number> Number::ParseDecimalForm(std::string_view text) {
  const size_t point = std::min(text.find('.'), text.size());
  const std::string_view whole = text.substr(0, point);
  std::string fraction(text.substr(std::min(point + 1, text.size())));
  if (!AreDigits(whole) || !AreDigits(fraction)) return std::nullopt;
  fraction.resize(BlockDigits, '0');
  std::string digits = std::string(whole) + fraction;
  digits.insert(0, BlockDigits - digits.size() % BlockDigits, '0');
  Number result;
  int place = LowestPlace;
  for (size_t at = digits.size(); at > 0; ++place) {
    at -= BlockDigits;
    result.PushBlock(*Read<int64_t>(std::string_view(digits).substr(at, BlockDigits)), place);
  }
  return result;
}
