#pragma once

#include <memory>
#include <vector>

#include "records/ids/mission_ids.h"

class MissionRuntime;

namespace MissionConstants {

// A fresh mission of the kind that the id belongs to. Throws std::logic_error for an id of none.
std::shared_ptr<MissionRuntime> EnumToClass(MissionId id);

// What daily missions are drawn from.
const std::vector<MissionId>& DailyMissionPool();

}  // namespace MissionConstants
