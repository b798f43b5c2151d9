#pragma once

#include <string>
#include <vector>

#include "sheet.h"
#include "wardrobe.h"

// The layers of each character, and their rims: one sheet a character, in the order of the cast. Then those of the
// characters that look different on some occasion, and the shadow.
std::vector<SheetPlan> CharacterSheets(const Wardrobe& wardrobe, const Table& cast);

// The shadow under a figure of normal size, round 0,0.
std::string FigureShadow();

// A card's id as it stands in picture names.
std::string SixDigits(const std::string& id);
