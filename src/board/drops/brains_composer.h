#pragma once

#include "records/number/number.h"

// What brains are worth: how many an enemy drops, and how many the next share level costs.
namespace BrainsComposer {
Number GetBrainsValue(int waveIndex);
Number GetTargetValue(int level);
}  // namespace BrainsComposer
