#pragma once

#include <string_view>

#include "engine/base/map.h"
#include "records/ids/player_ids.h"

namespace DateTimeAndValueConstants {

// Not the stored names: those are the ids' own.
inline const Map<DateTimeAndValueEnum, std::string_view> Pair = {
    {DateTimeAndValueEnum::daily_login, "dailyLogin"},
    {DateTimeAndValueEnum::daily_draw, "dailyDraw"},
    {DateTimeAndValueEnum::tcu_tries, "tapChallengeTries"}};

}  // namespace DateTimeAndValueConstants
