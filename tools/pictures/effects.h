#pragma once

#include <vector>

#include "icon_sets.h"
#include "sheet.h"

// The sprites of the battle's effects, small and large ones apart.
std::vector<SheetPlan> EffectSheets(const IconSets& icons);
