#pragma once

#include <limits>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/colour.h"
#include "engine/base/geometry.h"

// The game cannot go on with this table. It ends, and shows the text.
struct TableError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct TableDocument;

// What a number may be, both ends included: row.Int("stagePerWorld", {.least = 1}).
struct Limits {
  double least = std::numeric_limits<double>::lowest();
  double most = std::numeric_limits<double>::max();
};

// One row of a table in content/. A missing or wrong value is reported with file, row and field, and a safe one is
// taken: the fallback if there is one, else zero, nothing or `Undefined`. With a fallback a field may be left out.
// Rows live as long as their table. At its end it names the fields that nobody has asked for: they are misspelt.
class TableRow {
 public:
  TableRow(TableDocument* document, const nlohmann::ordered_json& json, std::string place, std::string name);

  const std::string& Name() const { return name; }
  const std::string& Place() const { return place; }  // File and row, as complaints name them.
  bool Has(std::string_view field) const;
  bool HasText(std::string_view field) const;   // Be it an empty one.
  std::vector<std::string> FieldNames() const;  // Asks for all of them.
  // What another reader asks for: these fields, or whatever this one does not.
  void Leave(std::initializer_list<std::string_view> fields) const;
  void LeaveRest() const;

  std::string Text(std::string_view field, std::optional<std::string> fallback = {}) const;
  int Int(std::string_view field, std::optional<int> fallback = {}) const;
  float Float(std::string_view field, std::optional<float> fallback = {}) const;
  double Double(std::string_view field, std::optional<double> fallback = {}) const;
  bool Bool(std::string_view field, std::optional<bool> fallback = {}) const;

  // A number outside of its limits is reported, and the nearest limit taken.
  int Int(std::string_view field, Limits limits, std::optional<int> fallback = {}) const;
  float Float(std::string_view field, Limits limits, std::optional<float> fallback = {}) const;
  double Double(std::string_view field, Limits limits, std::optional<double> fallback = {}) const;
  std::vector<double> Numbers(std::string_view field, Limits limits) const;

  ::Colour Colour(std::string_view field, std::optional<::Colour> fallback = {}) const;  // "FFC02E"
  Vec2 Point(std::string_view field, std::optional<Vec2> fallback = {}) const;           // [12, -3.5]

  std::vector<double> Numbers(std::string_view field) const;
  std::vector<std::string> Texts(std::string_view field) const;
  std::vector<::Colour> Colours(std::string_view field) const;

  // The name of a member of an enumeration that was declared with its names (NAMED_ENUM).
  template <class E>
  E Enum(std::string_view field, std::optional<E> fallback = {}) const;
  template <class E>
  std::vector<E> Enums(std::string_view field) const;

  // Rows within this one: a single object, or a list (an object counts as a list whose rows are named by their keys).
  TableRow Row(std::string_view field) const;
  std::vector<TableRow> Rows(std::string_view field) const;

  // The document's own object, for a reader that needs more than fields.
  const nlohmann::ordered_json& Raw() const { return *json; }

  // For what only the reader can judge: row.Complain("id", "stands in two rows").
  void Complain(std::string_view field, std::string_view trouble) const;
  // The same where no safe value can stand in: a TableError.
  void Refuse(std::string_view field, std::string_view trouble) const;

 private:
  template <class T>
  T Value(std::string_view field, const std::optional<T>& fallback) const;
  template <class T>
  T Within(Limits limits, std::string_view field, T value) const;
  template <class T>
  std::vector<T> List(std::string_view field) const;
  template <class E>
  E EnumFrom(const std::string& text, std::string_view field, E fallback) const;
  template <class E>
  static constexpr E SafeEnum();

  TableDocument* document;
  const nlohmann::ordered_json* json;
  std::string place;
  std::string name;
};

// A table file: a list of rows, or an object whose members are rows named by their keys.
class Table {
 public:
  Table(std::string fileName, std::shared_ptr<TableDocument> document, std::vector<TableRow> rows);

  // For what no single row is to blame for.
  void Complain(std::string_view trouble) const;
  void Refuse(std::string_view trouble) const;  // The game cannot do without what is lacking: a TableError.

  auto begin() const { return rows.begin(); }
  auto end() const { return rows.end(); }
  size_t size() const { return rows.size(); }
  const TableRow& operator[](size_t index) const { return rows[index]; }

 private:
  std::string fileName;
  std::shared_ptr<TableDocument> document;
  std::vector<TableRow> rows;
};

// The path is relative to content/. The value of `nameField` names a row in complaints; without it, its place does.
// A file that is missing, is no JSON or has no rows is a TableError, with file, line and reason.
Table ReadTable(const std::string& path, std::string_view nameField = {});
Table ParseTable(const std::string& json, const std::string& fileName, std::string_view nameField = {});

// For a file that holds several lists, which may have several readers: the whole file is the table's only row.
Table ReadAsOneRow(const std::string& path);
// A row that its reader has put together.
Table AsOneRow(nlohmann::ordered_json json, const std::string& place);

bool IsTableFile(const std::string& path);  // Not an editor's backup or lock file.
// Looks through every table in a folder and below it, so that a broken one ends the start instead of the scene that
// needs it. Names what stands twice in one row: its reader sees only the last.
void CheckTableFiles(const std::string& folder);

// For a mistake that shows only when a row is put to use, long after it was read: "clips/pack.json, Show: ...".
void ComplainOfTableOnce(const std::string& line);
void RefuseTable(const std::string& line);  // A TableError.

// Complaints go to the log and to the player. While one of these lives, it collects them instead, and also what would
// be a TableError: a test wants none, or a certain one.
class TableComplaints {
 public:
  TableComplaints();
  ~TableComplaints();
  TableComplaints(const TableComplaints&) = delete;

  std::vector<std::string> lines;

 private:
  TableComplaints* outer;
};

template <class E>
constexpr E TableRow::SafeEnum() {
  if constexpr (requires { E::Undefined; }) return E::Undefined;
  return E{};
}

template <class E>
E TableRow::EnumFrom(const std::string& text, std::string_view field, E fallback) const {
  for (const auto& [value, valueName] : EnumNames(E{})) {
    if (valueName == text) return static_cast<E>(value);
  }
  Complain(field, "is \"" + text + "\", which is no known name");
  return fallback;
}

template <class E>
E TableRow::Enum(std::string_view field, std::optional<E> fallback) const {
  if (fallback && !Has(field)) return *fallback;
  const E safe = fallback.value_or(SafeEnum<E>());
  const std::string text = Text(field);  // Complains if there is none.
  return HasText(field) ? EnumFrom(text, field, safe) : safe;
}

template <class E>
std::vector<E> TableRow::Enums(std::string_view field) const {
  std::vector<E> values;
  for (const std::string& text : Texts(field)) values.push_back(EnumFrom(text, field, SafeEnum<E>()));
  return values;
}
