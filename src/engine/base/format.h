#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

// A value for Format: a number, a text, or anything with a ToString.
class FormatArgument {
 public:
  FormatArgument(std::integral auto value) : value(static_cast<long long>(value)) {}
  FormatArgument(float value) : value(value) {}
  FormatArgument(double value) : value(value) {}
  FormatArgument(std::string_view text) : value(std::string(text)) {}
  FormatArgument(const std::string& text) : value(text) {}
  FormatArgument(const char* text) : value(std::string(text)) {}
  FormatArgument(const auto& object) requires requires {
    { object.ToString() } -> std::convertible_to<std::string>;
  } : value(object.ToString()) {
  }

  // `zeros` is what stands behind the colon, as "00", "0.0" or "x". Texts ignore it.
  std::string ToText(std::string_view zeros) const;

 private:
  std::variant<long long, float, double, std::string> value;
};

bool HasSoundPlaceholders(std::string_view pattern);  // Each opening brace begins one that Format can read.
std::string FormatList(std::string_view pattern, std::initializer_list<FormatArgument> arguments);

// Fills in a pattern that may come from a table or a translation: Format("{0} of {1:0.0}", 3, 4.25) is "3 of 4.3".
// Zeros are the digits to show: at least so many before the point, exactly so many after it. "#,0" sets thousands
// apart, and an x shows a percentage as a factor, 780 as 7.8x. What cannot be filled in stays as it is and is logged.
template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
  return FormatList(pattern, {FormatArgument(arguments)...});
}
