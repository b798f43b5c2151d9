/*
 * Turns JSON text into rows whose fields are read by type, answering bad content with a complaint
 * and a usable default. A file passes through ReadContent, ParseDocument and, for tables of many
 * rows, RowsOf. A row keeps only a bare pointer into the document, which the Table helps to own,
 * so a row must not outlive that document. Complaints end in Report, which hands them to the
 * innermost living TableComplaints or else to the log.
 */
#include "engine/base/table.h"

#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <limits>
#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/base/log.h"
#include "engine/system/folders.h"

namespace {

using Json = nlohmann::ordered_json;

// The innermost TableComplaints alive, or null while complaints go to the log. Not owned: those
// objects put themselves in and take themselves out.
TableComplaints* collector = nullptr;

void Report(const std::string& line) {
  if (collector) {
    collector->lines.push_back(line);
  } else {
    LogWarning(line);
  }
}

const Json& At(const void* json) { return *static_cast<const Json*>(json); }

// Null means that the field is absent. A field that holds JSON null is found and counts as one of
// the wrong kind. The pointer leads into the document.
const Json* Find(const void* json, std::string_view field) {
  const auto found = At(json).find(std::string(field));
  return found == At(json).end() ? nullptr : &*found;
}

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

template <class T>
std::optional<T> As(const Json& value) {
  // No kind is turned into another: 1 is no bool and "5" is no number. An empty result leaves the
  // complaint to the caller.
  if constexpr (std::is_same_v<T, bool>) {
    if (value.is_boolean()) return value.get<bool>();
  } else if constexpr (std::is_same_v<T, std::string>) {
    if (value.is_string()) return value.get<std::string>();
  } else if constexpr (std::is_same_v<T, Colour>) {
    if (value.is_string()) return Colour::Read(value.get_ref<const std::string&>());
  } else if (value.is_number()) {
    const double number = value.get<double>();
    if constexpr (std::is_same_v<T, int>) {
      constexpr double largest = std::numeric_limits<int>::max();
      // 3.0 passes as whole, 3.5 does not. What exceeds the largest int either way is refused
      // before the cast, which would be undefined for it; the even limit also shuts out
      // -2147483648.
      if (number != std::trunc(number) || std::abs(number) > largest) return {};
    }
    return static_cast<T>(number);
  }
  return {};
}

// These plain overloads win over the template below, which would stream a bool as 1 or 0 and a
// text without quotes.
std::string Shown(bool value) { return value ? "true" : "false"; }
std::string Shown(const std::string& value) { return '"' + value + '"'; }
std::string Shown(Colour value) {
  char digits[7];
  // Padded to six digits, so 0x00C02E keeps its leading zeros as 00C02E.
  std::snprintf(digits, sizeof digits, "%06X", value.Rgb());
  return digits;
}
template <class T>
std::string Shown(T value) {
  std::ostringstream text;
  text << value;
  return text.str();
}

// A name that is no text is shown as JSON, so the number 7 gives "7". Without a name, index 0
// becomes "row 1".
std::string RowName(const Json& row, std::string_view nameField, size_t index) {
  if (const auto name = row.find(std::string(nameField)); name != row.end()) {
    return name->is_string() ? name->get<std::string>() : name->dump();
  }
  return "row " + std::to_string(index + 1);
}

std::vector<TableRow> RowsOf(const Json& list, const std::string& place, std::string_view nameField) {
  std::vector<TableRow> rows;
  rows.reserve(list.size());
  for (const auto& [key, row] : list.items()) {
    const std::string name = list.is_object() ? key : RowName(row, nameField, rows.size());
    if (row.is_object()) {
      rows.emplace_back(&row, place + ", " + name, name);
    } else {
      Report(place + ", " + name + ": is no row of fields, left out");
    }
  }
  return rows;
}

std::optional<std::string> ReadContent(const std::string& path) {
  std::ifstream file(ContentFolder() / path, std::ios::binary);
  if (!file) {
    Report(path + ": cannot be read, using an empty table");
    return {};
  }
  std::ostringstream text;
  text << file.rdbuf();
  return text.str();
}

// The result is never null: broken syntax or a lone value such as 5 is reported and leaves an
// empty object, which yields no rows.
std::shared_ptr<Json> ParseDocument(const std::string& json, const std::string& fileName) {
  auto document = std::make_shared<Json>();
  try {
    *document = Json::parse(json);
    if (document->is_structured()) return document;
    Report(fileName + ": holds no rows, using an empty table");
  } catch (const Json::parse_error& error) {
    Report(fileName + ": " + error.what() + ", using an empty table");
  }
  *document = Json::object();
  return document;
}

}  // namespace

TableRow::TableRow(const void* json, std::string place, std::string name)
    : json(json), place(std::move(place)), name(std::move(name)) {}

bool TableRow::Has(std::string_view field) const { return Find(json, field) != nullptr; }

std::vector<std::string> TableRow::FieldNames() const {
  std::vector<std::string> names;
  for (const auto& [key, value] : At(json).items()) names.push_back(key);
  return names;
}

template <class T>
T TableRow::Value(std::string_view field, const std::optional<T>& fallback) const {
  const Json* value = Find(json, field);
  // Absence with a fallback is normal and stays silent. A present field of the wrong kind draws a
  // complaint even then, and absence without a fallback gives T{}, such as 0 or an empty text.
  if (!value && fallback) return *fallback;
  if (value) {
    if (const std::optional<T> read = As<T>(*value)) return *read;
  }
  const T safe = fallback.value_or(T{});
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
Colour TableRow::Colour(std::string_view field, std::optional<::Colour> fallback) const {
  return Value(field, fallback);
}

Vec2 TableRow::Point(std::string_view field, std::optional<Vec2> fallback) const {
  // Only an absent point takes the fallback; a malformed one becomes 0, 0.
  if (fallback && !Has(field)) return *fallback;
  const std::vector<double> numbers = Numbers(field);
  if (numbers.size() == 2) return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
  Complain(field, "is no point of two numbers, using 0, 0");
  return {};
}

template <class T>
std::vector<T> TableRow::List(std::string_view field) const {
  const Json* list = Find(json, field);
  std::vector<T> values;
  if (!list || !list->is_array()) {
    Complain(field, list ? "is no list, using an empty one" : "is missing, using an empty list");
    return values;
  }
  for (const Json& value : *list) {
    const std::optional<T> read = As<T>(value);
    if (!read) Complain(field, "holds " + value.dump() + ", which is not " + Wanted<T>);
    // A bad entry still takes its place, so that later ones keep their index: as numbers, [1, "x",
    // 3] gives 1, 0, 3.
    values.push_back(read.value_or(T{}));
  }
  return values;
}

std::vector<double> TableRow::Numbers(std::string_view field) const { return List<double>(field); }
std::vector<std::string> TableRow::Texts(std::string_view field) const { return List<std::string>(field); }
std::vector<Colour> TableRow::Colours(std::string_view field) const { return List<::Colour>(field); }

TableRow TableRow::Row(std::string_view field) const {
  // Static, because the returned row keeps a pointer to it. Such a row can still be read; its
  // fields count as missing.
  static const Json nothing = Json::object();
  const Json* row = Find(json, field);
  const bool isRow = row && row->is_object();
  if (!isRow) Complain(field, row ? "is no row of fields" : "is missing");
  return {isRow ? row : &nothing, place + ", " + std::string(field), std::string(field)};
}

std::vector<TableRow> TableRow::Rows(std::string_view field) const {
  const Json* list = Find(json, field);
  if (list && list->is_structured()) return RowsOf(*list, place + ", " + std::string(field), {});
  Complain(field, list ? "is no list of rows, using an empty one" : "is missing, using an empty list");
  return {};
}

void TableRow::Complain(std::string_view field, std::string_view trouble) const {
  Report(place + ": \"" + std::string(field) + "\" " + std::string(trouble));
}

Table::Table(std::string fileName, std::shared_ptr<const void> document, std::vector<TableRow> rows)
    : fileName(std::move(fileName)), document(std::move(document)), rows(std::move(rows)) {}

void Table::Complain(std::string_view trouble) const { Report(fileName + ": " + std::string(trouble)); }

Table ReadTable(const std::string& path, std::string_view nameField) {
  const std::optional<std::string> text = ReadContent(path);
  return text ? ParseTable(*text, path, nameField) : Table(path, nullptr, {});
}

Table ParseTable(const std::string& json, const std::string& fileName, std::string_view nameField) {
  const std::shared_ptr<Json> document = ParseDocument(json, fileName);
  return {fileName, document, RowsOf(*document, fileName, nameField)};
}

Table ReadAsOneRow(const std::string& path) {
  // An unreadable file has been reported by now; "{}" parses without a second complaint, and the
  // single row exists in any case.
  const std::shared_ptr<Json> document = ParseDocument(ReadContent(path).value_or("{}"), path);
  return {path, document, {TableRow(document.get(), path, path)}};
}

// Collectors nest like a stack: the inner one takes the lines until it ends, then the outer one
// goes on. They must therefore end in reverse order of their start.
TableComplaints::TableComplaints() : outer(collector) { collector = this; }
TableComplaints::~TableComplaints() { collector = outer; }
