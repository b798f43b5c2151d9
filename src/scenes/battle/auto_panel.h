#pragma once

#include "modes/hud/auto_ui.h"

// A battle that can outlast a lost board regroups: auto play then waits for a full hand.
AutoUI& BuildAutoPanel(Node& scene, HandController& hand, AutoTap& autoTap, bool regroups);
