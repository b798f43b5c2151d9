#pragma once

#include <vector>

#include "sheet.h"

// Buttons, panels, bars, card frames: all that parts.json lists.
std::vector<SheetPlan> PartSheets();
