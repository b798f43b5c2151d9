/*
 * Reads typed fields out of one JSON object and puts a usable value in place of what is missing,
 * of the wrong kind or out of range. Single values go through Value, which looks the field up,
 * converts it with As and falls back; getters with limits pass the result on to Within, and lists
 * go through List entry by entry. Row and Rows lead down to nested objects and lengthen the place
 * that complaints begin with. A row only points to the JSON and the document, so both must outlive
 * it.
 */
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <limits>
#include <sstream>

#include "engine/tables/table_document.h"

namespace {

using Json = TableDocument::Json;

// What a field must hold, in the words of a complaint.
template <class T>
constexpr const char* Wanted = "a number";
template <>
constexpr const char* Wanted<int> = "a whole number";
template <>
constexpr const char* Wanted<bool> = "true or false";
template <>
constexpr const char* Wanted<std::string> = "a text";
template <>
constexpr const char* Wanted<Colour> = "a colour such as \"FFC02E\"";

// Empty when the JSON value is of another kind or doesn't fit, so the text "5" is no number and 1
// is no bool.
template <class T>
std::optional<T> As(const Json& value) {
  if constexpr (std::is_same_v<T, bool>) {
    if (value.is_boolean()) return value.get<bool>();
  } else if constexpr (std::is_same_v<T, std::string>) {
    if (value.is_string()) return value.get<std::string>();
  } else if constexpr (std::is_same_v<T, Colour>) {
    if (value.is_string()) return Colour::Read(value.get_ref<const std::string&>());
  } else if (value.is_number()) {
    const double number = value.get<double>();
    if constexpr (std::is_same_v<T, int>) {
      // 3.0 passes as 3, while 3.5 is refused and not rounded.
      if (number != std::trunc(number)) return {};
    }
    // A cast of a number beyond T's range would be undefined. Comparing the size without its sign
    // also refuses the lowest int, -2147483648, since 2147483648 is above the largest.
    if (std::abs(number) > static_cast<double>(std::numeric_limits<T>::max())) return {};
    return static_cast<T>(number);
  }
  return {};
}

std::string Shown(bool value) { return value ? "true" : "false"; }
std::string Shown(const std::string& value) { return '"' + value + '"'; }
std::string Shown(Colour value) {
  char digits[7];
  std::snprintf(digits, sizeof digits, "%06X", value.Rgb());
  return digits;
}
template <class T>
std::string Shown(T value) {
  std::ostringstream text;
  text << value;
  return text.str();
}

}  // namespace

TableRow::TableRow(TableDocument* document, const Json& json, std::string place, std::string name)
    : document(document), json(&json), place(std::move(place)), name(std::move(name)) {}

bool TableRow::Has(std::string_view field) const { return document->Find(*json, field) != nullptr; }

bool TableRow::HasText(std::string_view field) const {
  const Json* value = document->Find(*json, field);
  return value && value->is_string();
}

// The answers are dropped: the lookup is made only for what Find does on the way.
void TableRow::Leave(std::initializer_list<std::string_view> fields) const {
  for (const std::string_view field : fields) Has(field);
}

void TableRow::LeaveRest() const {
  for (const Json& field : *json) document->asked.insert(&field);
}

std::vector<std::string> TableRow::FieldNames() const {
  LeaveRest();
  std::vector<std::string> names;
  for (const auto& [key, value] : json->items()) names.push_back(key);
  return names;
}

// Only a missing field takes the fallback in silence. With a fallback of 5, a missing field gives
// 5 without a word, and "abc" read as an int gives 5 with a complaint; without a fallback both
// give 0 and a complaint.
template <class T>
T TableRow::Value(std::string_view field, const std::optional<T>& fallback) const {
  const Json* value = document->Find(*json, field);
  if (!value && fallback) return *fallback;
  if (value) {
    if (const std::optional<T> read = As<T>(*value)) return *read;
  }
  const T safe = fallback.value_or(T{});
  // Without a text, such as its id, a row is often left out.
  if constexpr (std::is_same_v<T, std::string>) document->blamed.insert(json);
  Complain(field, (value ? std::string("is not ") + Wanted<T> : "is missing") + ", using " + Shown(safe));
  return safe;
}

std::string TableRow::Text(std::string_view field, std::optional<std::string> fallback) const {
  return Value(field, fallback);
}
int TableRow::Int(std::string_view field, std::optional<int> fallback) const { return Value(field, fallback); }
float TableRow::Float(std::string_view field, std::optional<float> fallback) const { return Value(field, fallback); }
double TableRow::Double(std::string_view field, std::optional<double> fallback) const { return Value(field, fallback); }
bool TableRow::Bool(std::string_view field, std::optional<bool> fallback) const { return Value(field, fallback); }
// In the class, Colour means this method, so the type is written with its leading colons.
Colour TableRow::Colour(std::string_view field, std::optional<::Colour> fallback) const {
  return Value(field, fallback);
}

// The least limit must not be above the most, as std::clamp requires. With limits of 0 and 10, a
// value of 12 is above its nearest 10, so 10 is returned and the complaint says too large.
template <class T>
T TableRow::Within(Limits limits, std::string_view field, T value) const {
  // As a T, like the value: a limit of 0.1 lets the float 0.1 pass.
  const auto fitted = [](double limit) {
    // Limits beyond T's range are drawn in before the cast, which would otherwise be undefined.
    return static_cast<T>(std::clamp<double>(limit, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max()));
  };
  const T nearest = std::clamp(value, fitted(limits.least), fitted(limits.most));
  if (nearest == value) return value;
  Complain(field, "is " + Shown(value) + ", which is too " + (value < nearest ? "small" : "large") + ", using " +
                      Shown(nearest));
  return nearest;
}

// The fallback is held to the limits, too, and complained of when it is outside them.
int TableRow::Int(std::string_view field, Limits limits, std::optional<int> fallback) const {
  return Within(limits, field, Value(field, fallback));
}
float TableRow::Float(std::string_view field, Limits limits, std::optional<float> fallback) const {
  return Within(limits, field, Value(field, fallback));
}
double TableRow::Double(std::string_view field, Limits limits, std::optional<double> fallback) const {
  return Within(limits, field, Value(field, fallback));
}

std::vector<double> TableRow::Numbers(std::string_view field, Limits limits) const {
  std::vector<double> numbers = Numbers(field);
  for (double& number : numbers) number = Within(limits, field, number);
  return numbers;
}

Vec2 TableRow::Point(std::string_view field, std::optional<Vec2> fallback) const {
  if (fallback && !Has(field)) return *fallback;
  constexpr double Farthest = 100'000;  // Many screens away.
  const std::vector<double> numbers = Numbers(field, {.least = -Farthest, .most = Farthest});
  // The fallback stands in only for a missing field, not for a malformed one: [3] gives 0, 0, and
  // [3, 200000] gives 3, 100000.
  if (numbers.size() == 2) return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
  Complain(field, "is no point of two numbers, using 0, 0");
  return {};
}

template <class T>
std::vector<T> TableRow::List(std::string_view field) const {
  const Json* list = document->Find(*json, field);
  std::vector<T> values;
  if (!list || !list->is_array()) {
    Complain(field, list ? "is no list, using an empty one" : "is missing, using an empty list");
    return values;
  }
  for (const Json& value : *list) {
    const std::optional<T> read = As<T>(value);
    if (!read) Complain(field, "holds " + value.dump() + ", which is not " + Wanted<T>);
    // An unreadable entry stays in the list as an empty value, so that later entries keep their
    // index.
    values.push_back(read.value_or(T{}));
  }
  return values;
}

std::vector<double> TableRow::Numbers(std::string_view field) const { return List<double>(field); }
std::vector<std::string> TableRow::Texts(std::string_view field) const { return List<std::string>(field); }
std::vector<Colour> TableRow::Colours(std::string_view field) const { return List<::Colour>(field); }

TableRow TableRow::Row(std::string_view field) const {
  // The returned row keeps a pointer to its JSON, so the empty object must be static. Reading from
  // it finds no fields.
  static const Json nothing = Json::object();
  const Json* row = document->Find(*json, field);
  const bool isRow = row && row->is_object();
  if (!isRow) Complain(field, row ? "is no row of fields" : "is missing");
  return {document, isRow ? *row : nothing, place + ", " + std::string(field), std::string(field)};
}

std::vector<TableRow> TableRow::Rows(std::string_view field) const {
  const Json* list = document->Find(*json, field);
  if (list && list->is_structured()) return document->RowsOf(*list, place + ", " + std::string(field), {});
  Complain(field, list ? "is no list of rows, using an empty one" : "is missing, using an empty list");
  return {};
}

void TableRow::Complain(std::string_view field, std::string_view trouble) const {
  // What is missing may be there under a misspelt name, and only a row without blame has those named.
  if (Has(field)) document->blamed.insert(json);
  ReportOfTable(place + ": \"" + std::string(field) + "\" " + std::string(trouble));
}

void TableRow::Refuse(std::string_view field, std::string_view trouble) const {
  // Blamed whether or not the field is there, unlike in Complain.
  document->blamed.insert(json);
  RefuseTable(place + ": \"" + std::string(field) + "\" " + std::string(trouble));
}
