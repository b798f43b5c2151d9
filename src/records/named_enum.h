#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// The members of an enumeration in the order of declaration, markers such as `Count` and `Undefined` included.
template <typename E>
using EnumNameList = std::vector<std::pair<E, std::string_view>>;

EnumNameList<int> ReadEnumNames(std::string_view declaration);

template <typename E>
EnumNameList<E> ReadEnumNames(std::string_view declaration) {
  EnumNameList<E> names;
  for (const auto& [value, name] : ReadEnumNames(declaration)) names.emplace_back(static_cast<E>(value), name);
  return names;
}

// Declares an `enum class` of ints whose members know their names. Members are written as usual, but only plain
// decimal numbers may stand behind "=".
#define NAMED_ENUM(Type, ...)                                                  \
  enum class Type : int { __VA_ARGS__ };                                       \
  inline const EnumNameList<Type>& EnumNames(Type) {                           \
    static const EnumNameList<Type> names = ReadEnumNames<Type>(#__VA_ARGS__); \
    return names;                                                              \
  }

template <typename E>
constexpr int ToInt(E value) {
  static_assert(std::is_enum_v<E>);
  return static_cast<int>(value);
}

// A whole decimal number within the range of int, and nothing else.
std::optional<int> ReadInt(std::string_view text);

template <typename E>
bool HasName(E value) {
  return std::ranges::count(EnumNames(value), value, &std::pair<E, std::string_view>::first) > 0;
}

// The member's name; the decimal number of a value that has none.
template <typename E>
std::string ToName(E value) {
  for (const auto& [member, name] : EnumNames(value))
    if (member == value) return std::string(name);
  return std::to_string(ToInt(value));
}

// Takes a name, case-sensitive, or any decimal number.
template <typename E>
std::optional<E> FromName(std::string_view text) {
  for (const auto& [member, name] : EnumNames(E{}))
    if (name == text) return member;
  const std::optional<int> value = ReadInt(text);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}
