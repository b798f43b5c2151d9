#pragma once

#include "engine/base/colour.h"

namespace tint {

constexpr Colour Ink{0x2E1B3C};  // Outlines, and text on paper.

}  // namespace tint
