#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The members of one enumeration with their names, read from the text of its declaration.
class EnumNames {
 public:
  explicit EnumNames(std::string_view declaration);

  std::string NameOf(int value) const;
  std::optional<int> ValueOf(std::string_view name) const;
  const std::vector<int>& Values() const { return values; }

 private:
  std::vector<std::string_view> names;
  std::vector<int> values;
};

// Declares an `enum class` of ints whose members know their names. Members are written as usual, but only plain
// decimal numbers may stand behind "=".
#define NAMED_ENUM(Type, ...)                   \
  enum class Type : int { __VA_ARGS__ };        \
  inline const EnumNames& NamesOf(Type) {       \
    static const EnumNames names(#__VA_ARGS__); \
    return names;                               \
  }

template <typename E>
concept NamedEnum = requires(E value) {
  NamesOf(value).Values();
};

template <NamedEnum E>
constexpr int ToInt(E value) {
  return static_cast<int>(value);
}

// The member's name; the decimal number of a value that has none.
template <NamedEnum E>
std::string ToName(E value) {
  return NamesOf(value).NameOf(ToInt(value));
}

// Takes a name, case-sensitive, or any decimal number.
template <NamedEnum E>
std::optional<E> FromName(std::string_view text) {
  const std::optional<int> value = NamesOf(E{}).ValueOf(text);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

// Every member in the order of declaration, markers such as `Count` and `Undefined` included.
template <NamedEnum E>
std::vector<E> MembersOf() {
  std::vector<E> members;
  for (const int value : NamesOf(E{}).Values()) members.push_back(static_cast<E>(value));
  return members;
}
