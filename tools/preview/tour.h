#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/geometry.h"

// Draws the screens of the tables in tools/tour/ into FOLDER/NAME.png: all, or those whose name or table is named. Each
// is played in a process of its own. False when one could not be reached, or the log warned on the way.
bool Tour(const std::filesystem::path& folder, const std::vector<std::string>& names, Vec2 pixels);
