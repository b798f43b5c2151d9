/*
 * Splits the text of a member list into names and values and looks them up in either direction.
 * The constructor adds one entry to both lists per member, so a position found in one list fits
 * the other, which NameOf and ValueOf rely on. Where no entry matches, both fall back on the
 * decimal number.
 */
#include "records/named_enum.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace {

std::string_view Trimmed(std::string_view text) {
  const size_t first = text.find_first_not_of(' ');
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(' ') - first + 1);
}

// The number must fill the whole text: "12a", an empty text or a number beyond int gives nothing.
std::optional<int> ReadInt(std::string_view text) {
  int value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

}  // namespace

EnumNames::EnumNames(std::string_view declaration) {
  int next = 0;
  while (!declaration.empty()) {
    const size_t comma = std::min(declaration.find(','), declaration.size());
    const std::string_view member = declaration.substr(0, comma);
    declaration.remove_prefix(std::min(comma + 1, declaration.size()));

    const size_t equals = member.find('=');
    const std::string_view name = Trimmed(member.substr(0, equals));
    if (name.empty()) continue;  // Behind a trailing comma.
    // "A = 5, B" gives 5 and 6. A text that ReadInt refuses makes value() throw.
    if (equals != member.npos) next = ReadInt(Trimmed(member.substr(equals + 1))).value();
    names.push_back(name);
    values.push_back(next);
    // Stops at the highest int, where counting on would overflow.
    if (next < std::numeric_limits<int>::max()) ++next;
  }
}

std::string EnumNames::NameOf(int value) const {
  const auto found = std::find(values.begin(), values.end(), value);
  return found == values.end() ? std::to_string(value) : std::string(names[found - values.begin()]);
}

std::optional<int> EnumNames::ValueOf(std::string_view name) const {
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? ReadInt(name) : values[found - names.begin()];
}
