#pragma once

#include "modes/hud/battle_sheet.h"

// An empty sheet with its close button.
BattleSheet& AddSheet(Node& scene, SheetRoom& room, const std::string& name);
