#pragma once

#include "records/number/number.h"

// What brains are worth: how many an enemy drops, and how many the next share level costs.
namespace BrainsComposer {
// How many steps the worth has taken by this wave.
constexpr int GetMilestoneIndex(int waveIndex) { return waveIndex / 25; }
constexpr int GetSecondMileStoneIndex(int waveIndex) { return waveIndex / 500; }
constexpr int GetThirdMileStoneIndex(int waveIndex) { return waveIndex / 5000; }

Number GetBrainsValue(int waveIndex);
Number GetTargetValue(int level);
}  // namespace BrainsComposer
