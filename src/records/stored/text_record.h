#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/named_enum.h"
#include "records/stored/date_time.h"

class Number;

// Stored records are flat lists of texts. A record names its fields once, in the order in which they are written:
//
//   struct ChallengeProgress {
//     ChallengeId id = {};
//     int index = 0;
//
//     static void Fields(auto& record, auto field) {
//       field("id", record.id);
//       field("index", record.index);
//     }
//   };
//
//   ToJson(progress)                   {"id":"BC_Pele_Hard","index":"1"}
//   FromJson<ChallengeProgress>(text)  a missing or empty text leaves the field as it is; nothing when one is broken
using TextFields = std::vector<std::pair<std::string, std::string>>;

std::string ToText(bool value);  // "1" or "0"
std::string ToText(int value);
std::string ToText(double value);
std::string ToText(const std::string& value);
std::string ToText(DateTime value);
std::string ToText(TimeSpan value);
std::string ToText(const Number& value);

template <class E>
requires std::is_enum_v<E> std::string ToText(E value) { return ToName(value); }

// Joined by "|".
template <class T>
std::string ToText(const std::vector<T>& values) {
  std::string text;
  for (const T& value : values) text += (&value == values.data() ? "" : "|") + ToText(value);
  return text;
}

// False when the text is none of the type; the value is then unchanged. But any text is a bool, true only if it is "1",
// and a broken Number is zero.
bool ReadText(std::string_view text, bool& value);
bool ReadText(std::string_view text, int& value);
bool ReadText(std::string_view text, double& value);
bool ReadText(std::string_view text, std::string& value);
bool ReadText(std::string_view text, DateTime& value);
bool ReadText(std::string_view text, TimeSpan& value);
bool ReadText(std::string_view text, Number& value);

template <class E>
requires std::is_enum_v<E>
bool ReadText(std::string_view text, E& value) {
  const std::optional<E> read = FromName<E>(text);
  value = read.value_or(value);
  return read.has_value();
}

std::vector<std::string_view> SplitAtBars(std::string_view text);  // Without empty pieces.

template <class T>
bool ReadText(std::string_view text, std::vector<T>& values) {
  std::vector<T> read;
  for (const std::string_view piece : SplitAtBars(text)) {
    if (!ReadText(piece, read.emplace_back())) return false;
  }
  values = std::move(read);
  return true;
}

std::string FieldsToJson(const TextFields& fields);
std::optional<TextFields> FieldsFromJson(const std::string& json);
std::string_view FindText(const TextFields& fields, std::string_view name);  // Empty when there is none.

template <class Record>
TextFields ToFields(const Record& record) {
  TextFields fields;
  Record::Fields(record, [&](const char* name, const auto& value) { fields.emplace_back(name, ToText(value)); });
  return fields;
}

template <class Record>
std::optional<Record> FromFields(const TextFields& fields, Record record = {}) {
  bool isSound = true;
  Record::Fields(record, [&](const char* name, auto& value) {
    const std::string_view text = FindText(fields, name);
    if (!text.empty() && !ReadText(text, value)) isSound = false;
  });
  return isSound ? std::optional(std::move(record)) : std::nullopt;
}

template <class Record>
std::string ToJson(const Record& record) {
  return FieldsToJson(ToFields(record));
}

template <class Record>
std::optional<Record> FromJson(const std::string& json, Record record = {}) {
  const std::optional<TextFields> fields = FieldsFromJson(json);
  return fields ? FromFields(*fields, std::move(record)) : std::nullopt;
}
