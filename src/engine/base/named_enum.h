#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// The members of an enumeration with their names, in the order of declaration, markers such as `Count` and `Undefined`
// included. One plain type for all of them: headers full of enumerations compile quickly.
using EnumNameList = std::vector<std::pair<int, std::string_view>>;

EnumNameList ReadEnumNames(std::string_view declaration);

// Declares an `enum class` of ints whose members know their names. Members are written as usual, but only plain
// decimal numbers may stand behind "=".
#define NAMED_ENUM(Type, ...)                                      \
  enum class Type : int { __VA_ARGS__ };                           \
  inline const EnumNameList& EnumNames(Type) {                     \
    static const EnumNameList names = ReadEnumNames(#__VA_ARGS__); \
    return names;                                                  \
  }

template <class E>
constexpr int ToInt(E value) {
  static_assert(std::is_enum_v<E>);
  return static_cast<int>(value);
}

// Empty for a number without a name.
std::string_view FindName(const EnumNameList& names, int value);
// Takes a name, case-sensitive, or any decimal number.
std::optional<int> FindValue(const EnumNameList& names, std::string_view text);

template <class E>
bool HasName(E value) {
  return !FindName(EnumNames(value), ToInt(value)).empty();
}

// The member's name; the decimal number of a value that has none.
template <class E>
std::string ToName(E value) {
  const std::string_view name = FindName(EnumNames(value), ToInt(value));
  return name.empty() ? std::to_string(ToInt(value)) : std::string(name);
}

template <class E>
std::optional<E> FromName(std::string_view text) {
  const std::optional<int> value = FindValue(EnumNames(E{}), text);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}
