#pragma once

#include "cards/rewards/reward.h"
#include "scenes/parts/marks.h"

namespace parts {

// A Counter of what the player has of this kind, with its icon. It counts along by itself.
Label& BalanceCounter(Node& parent, RewardKind kind, CounterFields fields);

}  // namespace parts
