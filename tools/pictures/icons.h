#pragma once

#include <vector>

#include "sheet.h"
#include "wardrobe.h"

// All icons of icons.json, in sheets by their groups: single things, medals, and the arcana's pictures.
std::vector<SheetPlan> IconSheets(const IconSets& icons, const Wardrobe& wardrobe, const Table& cast);
