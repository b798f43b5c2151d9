#include "engine/tables/table.h"

#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/system/folders.h"
#include "engine/tables/table_document.h"
#include "engine/tables/table_text.h"

namespace {

using Json = TableDocument::Json;

std::optional<std::string> ReadContent(const std::filesystem::path& path, const std::string& fileName) {
  std::ifstream file(path, std::ios::binary);
  if (!file) {
    RefuseTable(fileName + ": cannot be read (" + std::strerror(errno) + ")");
    return {};
  }
  std::ostringstream text;
  text << file.rdbuf();
  return text.str();
}

void CheckText(const std::string& json, const std::string& fileName) {
  const TableTextFaults faults = FindFaultsInText(json, fileName);
  if (!faults.refusal.empty()) return RefuseTable(faults.refusal);
  for (const std::string& line : faults.repeated) ReportOfTable(line);
}

Json ParseDocument(const std::string& json, const std::string& fileName) {
  Json document = Json::parse(json, nullptr, false);
  if (document.is_structured() && !document.empty()) return document;
  CheckText(json, fileName);  // Which refuses it, with the reason.
  return Json::object();
}

}  // namespace

Table::Table(std::string fileName, std::shared_ptr<TableDocument> document, std::vector<TableRow> rows)
    : fileName(std::move(fileName)), document(std::move(document)), rows(std::move(rows)) {}

void Table::Complain(std::string_view trouble) const { ReportOfTable(fileName + ": " + std::string(trouble)); }
void Table::Refuse(std::string_view trouble) const { RefuseTable(fileName + ": " + std::string(trouble)); }

Table ReadTable(const std::string& path, std::string_view nameField) {
  const std::optional<std::string> text = ReadContent(ContentFolder() / path, path);
  return text ? ParseTable(*text, path, nameField) : Table(path, nullptr, {});
}

Table ParseTable(const std::string& json, const std::string& fileName, std::string_view nameField) {
  const auto document = std::make_shared<TableDocument>(ParseDocument(json, fileName), fileName, nameField);
  return {fileName, document, document->RowsOf(document->json, fileName, nameField)};
}

Table ReadAsOneRow(const std::string& path) {
  const std::optional<std::string> text = ReadContent(ContentFolder() / path, path);
  Table table = AsOneRow(text ? ParseDocument(*text, path) : Json::object(), path);
  table[0].LeaveRest();
  return table;
}

Table AsOneRow(Json json, const std::string& place) {
  const auto document = std::make_shared<TableDocument>(std::move(json), place);
  return {place, document, {TableRow(document.get(), document->json, place, place)}};
}

bool IsTableFile(const std::string& path) {
  const std::string name = std::filesystem::path(path).filename();
  return name.ends_with(".json") && !name.starts_with('.');
}

void CheckTableFiles(const std::string& folder) {
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    if (!IsTableFile(file.path())) continue;
    const std::string name = file.path().lexically_relative(folder).string();
    if (const std::optional<std::string> text = ReadContent(file.path(), name)) CheckText(*text, name);
  }
}
