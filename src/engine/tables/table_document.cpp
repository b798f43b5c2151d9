#include "engine/tables/table_document.h"

#include <algorithm>
#include <exception>

namespace {

std::string RowName(const TableDocument::Json& row, std::string_view nameField, size_t index) {
  if (const auto name = row.find(std::string(nameField)); name != row.end() && *name != "") {
    return name->is_string() ? name->get<std::string>() : name->dump();
  }
  return "row " + std::to_string(index + 1);
}

}  // namespace

TableDocument::~TableDocument() {
  const bool isReadToTheEnd = std::uncaught_exceptions() == 0;
  if (isReadToTheEnd) NameUnasked(json, fileName, nameField);
}

const TableDocument::Json* TableDocument::Find(const Json& row, std::string_view field) {
  const auto found = row.find(std::string(field));
  if (found == row.end()) return nullptr;
  asked.insert(&*found);
  return &*found;
}

std::vector<TableRow> TableDocument::RowsOf(const Json& list, const std::string& place, std::string_view rowNames) {
  std::vector<TableRow> rows;
  rows.reserve(list.size());
  for (const auto& [key, row] : list.items()) {
    const std::string name = list.is_object() ? key : RowName(row, rowNames, rows.size());
    if (list.is_object()) asked.insert(&row);
    if (row.is_object()) {
      rows.emplace_back(this, row, place + ", " + name, name);
    } else {
      ReportOfTable(place + ", " + name + ": is no row of fields, left out");
    }
  }
  return rows;
}

void TableDocument::NameUnasked(const Json& value, const std::string& place, std::string_view rowNames) const {
  size_t index = 0;
  if (value.is_array()) {
    for (const Json& row : value) {
      if (row.is_structured()) NameUnasked(row, place + ", " + RowName(row, rowNames, index++), {});
    }
  }
  if (!value.is_object()) return;
  const auto isAsked = [this](const Json& field) { return asked.contains(&field); };
  const bool isRead = std::any_of(value.begin(), value.end(), isAsked) && !blamed.contains(&value);
  for (const auto& [name, field] : value.items()) {
    if (isAsked(field)) {
      if (field.is_structured()) NameUnasked(field, place + ", " + name, {});
    } else if (isRead && name != nameField) {
      ReportOfTable(place + ": \"" + name + "\" is no field that anything reads");
    }
  }
}
