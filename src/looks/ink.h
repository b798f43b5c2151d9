#pragma once

#include "engine/base/colour.h"

namespace tint {

constexpr Colour Ink{0x2E1B3C};  // Outlines, and text on paper.
constexpr Colour White{0xFFFFFF};
constexpr Colour Sun{0xFFC02E};  // What is chosen, or at its best.

}  // namespace tint
