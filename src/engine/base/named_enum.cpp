#include "engine/base/named_enum.h"

#include <algorithm>
#include <limits>

#include "engine/base/read_number.h"

EnumNameList ReadEnumNames(std::string_view declaration) {
  EnumNameList names;
  int next = 0;
  while (!declaration.empty()) {
    const size_t comma = std::min(declaration.find(','), declaration.size());
    const std::string_view member = declaration.substr(0, comma);
    declaration.remove_prefix(std::min(comma + 1, declaration.size()));

    const size_t equals = member.find('=');
    if (equals != member.npos) next = ReadNumber<int>(Trimmed(member.substr(equals + 1))).value();
    names.emplace_back(next, Trimmed(member.substr(0, equals)));
    if (next < std::numeric_limits<int>::max()) ++next;
  }
  return names;
}

std::string_view FindName(const EnumNameList& names, int value) {
  for (const auto& [member, name] : names) {
    if (member == value) return name;
  }
  return {};
}

std::optional<int> FindValue(const EnumNameList& names, std::string_view text) {
  for (const auto& [member, name] : names) {
    if (name == text) return member;
  }
  return ReadNumber<int>(text);
}
