#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/tables/table.h"
#include "sheet.h"

// The figures as they stand on cards and look out of small pictures: one sheet a card set. They are put together from
// the finished layers in `folder`; `layers` and `lines` hold the sheet and its lines for each character of the cast.
std::vector<SheetPlan> PortraitSheets(const Table& cast, const std::vector<SheetPlan>& layers,
                                      const std::vector<std::string>& lines, const std::filesystem::path& folder);
