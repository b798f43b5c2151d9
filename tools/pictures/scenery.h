#pragma once

#include <vector>

#include "icon_sets.h"
#include "sheet.h"

// Backgrounds and props: every SVG file of the scenery folder.
std::vector<SheetPlan> ScenerySheets(const IconSets& icons);
