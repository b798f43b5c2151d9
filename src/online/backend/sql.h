#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <optional>
#include <string>

// Statements with their values bound: what a player has typed never becomes part of the SQL.
namespace sql {

SQLite::Statement Prepare(SQLite::Database& db, const char* statement, const auto&... values) {
  SQLite::Statement prepared(db, statement);
  [[maybe_unused]] int place = 0;
  (prepared.bind(++place, values), ...);
  return prepared;
}

// How many rows it has changed.
int Change(SQLite::Database& db, const char* statement, const auto&... values) {
  return Prepare(db, statement, values...).exec();
}

// The first value of the first row, unless there is none or it is NULL.
std::optional<std::string> Find(SQLite::Database& db, const char* statement, const auto&... values) {
  SQLite::Statement query = Prepare(db, statement, values...);
  if (!query.executeStep() || query.isColumnNull(0)) return std::nullopt;
  return query.getColumn(0).getString();
}

}  // namespace sql
