#pragma once

#include <string>
#include <vector>

#include "sheet.h"

// A picture in a box of 128 units, drawn round its centre: an icon, a medal, the sprite of an effect.
struct Sticker {
  std::string name;
  std::string shapes;
  std::string rimmed;  // Lies over the shapes and has the dark rim of a character.
  double rimScale = 1;
};

// As many sheets as it takes to keep each of them small.
std::vector<SheetPlan> StickerSheets(const std::string& name, const std::vector<double>& densities,
                                     const std::vector<Sticker>& stickers);
