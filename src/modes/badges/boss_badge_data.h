#pragma once

#include <map>
#include <string>
#include <vector>

#include "records/ids/battle_ids.h"

class TableRow;

struct BossBadgeData {
  BossBadgeId id = BossBadgeId::Undefined;
  std::string icon;
  std::vector<double> values;  // Percent a level.
  std::string desc;            // The key of its text.
};

struct SO_BossBadgeStaticData {
  static const SO_BossBadgeStaticData& Instance();
  static SO_BossBadgeStaticData Read(const TableRow& table);  // Rows that are wrong are named and left out.

  double badgeDuration = 0;  // Seconds by the clock on the wall.
  std::map<BossBadgeId, BossBadgeData> data;
};
