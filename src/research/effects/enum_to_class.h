#pragma once

#include <memory>

#include "records/ids/research_ids.h"
#include "research/tap_challenge_upgrade_effect.h"

namespace TapChallengClasses {

// A new effect of the node's class, without its numbers. None for an id that has no class.
std::unique_ptr<TapChallengeUpgradeEffect> EnumToClass(TapChallengeUpgradeType type, int level);

}  // namespace TapChallengClasses
