#include <algorithm>
#include <set>

#include "engine/base/log.h"
#include "engine/base/troubles.h"
#include "engine/tables/table_document.h"

namespace {
TableComplaints* collector = nullptr;
}  // namespace

void ReportOfTable(const std::string& line) {
  if (collector) {
    collector->lines.push_back(line);
  } else {
    LogWarning(line);
    troubles::Add({Trouble::Kind::WrongTable, line});
  }
}

void ComplainOfTableOnce(const std::string& line) {
  static std::set<std::string> reported;
  const bool isNew = collector ? std::ranges::count(collector->lines, line) == 0 : reported.insert(line).second;
  if (isNew) ReportOfTable(line);
}

void RefuseTable(const std::string& line) {
  if (!collector) throw TableError(line);
  collector->lines.push_back(line);
}

TableComplaints::TableComplaints() : outer(collector) { collector = this; }
TableComplaints::~TableComplaints() { collector = outer; }
