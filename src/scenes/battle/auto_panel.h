#pragma once

#include "modes/hud/auto_ui.h"

AutoUI& BuildAutoPanel(Node& scene, HandController& hand, AutoTap& autoTap);
