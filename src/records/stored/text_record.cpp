#include "records/stored/text_record.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/base/read_number.h"
#include "records/number/number.h"
#include "records/stored/json_depth.h"

namespace {

// False, and the value stays, when nothing was read.
template <class T>
bool Take(const std::optional<T>& read, T& value) {
  value = read.value_or(value);
  return read.has_value();
}

}  // namespace

std::string ToText(bool value) { return value ? "1" : "0"; }
std::string ToText(int value) { return std::to_string(value); }
std::string ToText(const std::string& value) { return value; }
std::string ToText(DateTime value) { return PackDateTime(value); }
std::string ToText(TimeSpan value) { return std::to_string(value.count()); }
std::string ToText(const Number& value) { return value.ToShortString(); }

std::string ToText(double value) {
  std::array<char, 1100> text;  // The smallest double has this many digits when written out.
  const auto [end, error] = std::to_chars(text.begin(), text.end(), value, std::chars_format::fixed);
  return {text.begin(), end};
}

bool ReadText(std::string_view text, bool& value) {
  value = text == "1";
  return true;
}

bool ReadText(std::string_view text, int& value) { return Take(ReadNumber<int>(text), value); }
bool ReadText(std::string_view text, double& value) { return Take(ReadNumber<double>(text), value); }

bool ReadText(std::string_view text, std::string& value) {
  value = text;
  return true;
}

bool ReadText(std::string_view text, DateTime& value) { return Take(UnpackDateTime(text), value); }

bool ReadText(std::string_view text, TimeSpan& value) {
  const std::optional<int64_t> ticks = ReadNumber<int64_t>(text);
  if (ticks) value = TimeSpan(*ticks);
  return ticks.has_value();
}

bool ReadText(std::string_view text, Number& value) {
  value = Number::FromShortString(text);
  return true;
}

std::vector<std::string_view> SplitAtBars(std::string_view text) {
  std::vector<std::string_view> pieces;
  while (!text.empty()) {
    const size_t bar = std::min(text.find('|'), text.size());
    if (bar > 0) pieces.push_back(text.substr(0, bar));
    text.remove_prefix(std::min(bar + 1, text.size()));
  }
  return pieces;
}

std::string FieldsToJson(const TextFields& fields) {
  nlohmann::ordered_json json = nlohmann::ordered_json::object();
  for (const auto& [name, text] : fields) json[name] = text;
  return json.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

std::optional<TextFields> FieldsFromJson(const std::string& json) {
  if (IsNestedTooDeeply(json)) return {};
  const auto object = nlohmann::ordered_json::parse(json, nullptr, false);
  if (!object.is_object()) return std::nullopt;
  TextFields fields;
  for (const auto& [name, value] : object.items()) {
    fields.emplace_back(name, value.is_string() ? value.get<std::string>() : value.dump());
  }
  return fields;
}

std::string_view FindText(const TextFields& fields, std::string_view name) {
  const auto found = std::ranges::find(fields, name, &TextFields::value_type::first);
  return found == fields.end() ? std::string_view() : found->second;
}
