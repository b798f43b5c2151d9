#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

#include "engine/tables/table.h"

// A parsed file, and what its readers have done with it.
struct TableDocument {
  using Json = nlohmann::ordered_json;

  TableDocument(Json json, std::string fileName, std::string_view nameField = {})
      : json(std::move(json)), fileName(std::move(fileName)), nameField(nameField) {}
  ~TableDocument();  // Names the fields that nobody has asked for.

  const Json* Find(const Json& row, std::string_view field);
  // Those of a list in it.
  std::vector<TableRow> RowsOf(const Json& list, const std::string& place, std::string_view rowNames);

  const Json json;
  const std::string fileName, nameField;
  std::unordered_set<const Json*> asked;   // Values of fields.
  std::unordered_set<const Json*> blamed;  // Rows with another mistake. They may not have been read to their end.

 private:
  void NameUnasked(const Json& value, const std::string& place, std::string_view rowNames) const;
};

void ReportOfTable(const std::string& line);  // To the log and to the player, or to the TableComplaints that live.
