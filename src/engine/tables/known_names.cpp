#include "engine/tables/known_names.h"

#include <set>

#include "engine/tables/table.h"

KnownNames::KnownNames(std::string noun, Lookup exists, std::string prefix)
    : noun(std::move(noun)), exists(std::move(exists)), prefix(std::move(prefix)) {}

KnownNames KnownNames::RowsOf(const std::string& tablePath) {
  std::set<std::string> names;
  for (const TableRow& row : ReadTable(tablePath)) names.insert(row.Name());
  return {"row of " + tablePath, [names](const std::string& name) { return names.contains(name); }};
}

std::string KnownNames::Read(const TableRow& row, std::string_view field, std::optional<std::string> fallback) const {
  std::string name = row.Text(field, std::move(fallback));
  if (row.HasText(field)) Check(row, field, name);
  return name;
}

std::vector<std::string> KnownNames::ReadList(const TableRow& row, std::string_view field) const {
  std::vector<std::string> names = row.Texts(field);
  for (const std::string& name : names) Check(row, field, name);
  return names;
}

void KnownNames::Check(const TableRow& row, std::string_view field, const std::string& name) const {
  if (!name.empty() && exists(prefix + name)) return;
  row.Complain(field, "leads to \"" + prefix + name + "\", which is no " + noun);
}
