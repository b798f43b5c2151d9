#pragma once

#include "tap/auto_tap.h"
#include "tap/tap_controller.h"

struct Battlefield;

// The player's slingshot with its stones, and the surface that takes the taps.
struct TapParts {
  Node& slingshot;  // Sinks out of the way of open sheets.
  TapController& tap;
  AutoTap& autoTap;  // Off until somebody switches it on.
};

// Comes before the mode, which puts it to work.
TapParts BuildSlingshot(Node& scene, const Battlefield& battlefield);
