#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TableRow;

// The names by which a table may refer to things outside it: pictures, texts, the rows of another table. An unknown one
// is reported with file, row and field, and kept as it is: whoever looks it up later does without the thing.
class KnownNames {
 public:
  using Lookup = std::function<bool(const std::string& name)>;

  // The noun is for the complaint. The prefix goes before each name when it is looked up.
  KnownNames(std::string noun, Lookup exists, std::string prefix = {});
  static KnownNames RowsOf(const std::string& tablePath);

  // For nothing a field is left out: an empty name is an unknown one.
  std::string Read(const TableRow& row, std::string_view field, std::optional<std::string> fallback = {}) const;
  std::vector<std::string> ReadList(const TableRow& row, std::string_view field) const;
  // For a name that is made from the field, as that of an icon from an id.
  void Check(const TableRow& row, std::string_view field, const std::string& name) const;

 private:
  std::string noun;
  Lookup exists;
  std::string prefix;
};
