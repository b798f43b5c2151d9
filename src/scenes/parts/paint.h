#pragma once

#include "core/constants/game_constants.h"
#include "looks/ink.h"

// The colours that blocks are made in. Leaf: go on, free. Sun: costs something. Sky: open, choose, turn a page. Coral:
// leave, destroy. Plum: the rest.
enum class Paint { Leaf, Sun, Sky, Coral, Plum, Lilac };

// Colours by what they are for.
namespace tint {

constexpr Colour Slate{0x352048};    // Dark wells: coloured words stand only there.
constexpr Colour OnPaper{0x6F5470};  // Second text on paper.
constexpr Colour OnPlum{0xE9DAF5};   // Second text on plum.
constexpr Colour OnGrey{0x6A5E72};   // Text of disabled buttons.
constexpr Colour Rule{0xDDC393};     // Lines on paper.
constexpr Colour Sand{0xF3E2BD};     // Quiet boxes on paper.
constexpr Colour Enough = GameConstants::SufficientColor;
constexpr Colour TooFew = GameConstants::InsufficientColor;
constexpr Colour Shade{0x2E1B3C, 158};  // Behind dialogs.

}  // namespace tint
