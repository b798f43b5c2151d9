#pragma once

#include <string>
#include <vector>

#include "records/ids/battle_ids.h"
#include "records/stored/date_time.h"

struct BossBadgeInstanceRawData {
  BossBadgeId badgeId = BossBadgeId::Undefined;
  int level = 1;
  DateTime startTime;
};

// The badges of a saved run, in the order in which they were earned.
struct BossBadgeRawData {
  std::string ToJson() const;
  static BossBadgeRawData FromJson(const std::string& text);  // A broken badge is logged and left out.

  std::vector<BossBadgeInstanceRawData> currentInstances;
};
