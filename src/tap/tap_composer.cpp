#include "tap/tap_composer.h"

#include <algorithm>
#include <cmath>

namespace TapComposer {

// Each milestone multiplies all levels from there on, and does so again every time the level comes round to it.
constexpr int FirstMilestoneLevel = 10, SecondMilestoneLevel = 25, ThirdMilestoneLevel = 50;
constexpr double FirstMilestoneMultiplier = 2, SecondMilestoneMultiplier = 10, ThirdMilestoneMultiplier = 5;
constexpr double MostMultiplier = 1e300;  // Short of where a double ends.

Number GetTapDamage(int level) {
  const double multiplier = std::pow(FirstMilestoneMultiplier, level / FirstMilestoneLevel) *
                            std::pow(SecondMilestoneMultiplier, level / SecondMilestoneLevel) *
                            std::pow(ThirdMilestoneMultiplier, level / ThirdMilestoneLevel);
  return Number(level + 25) * Number(std::min(multiplier, MostMultiplier)) + Number(74);
}

}  // namespace TapComposer
