#pragma once

#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/tables/table.h"
#include "icon_sets.h"

// One layer of a puppet as SVG. The point between the feet is 0,0, and the character's scale is already applied.
struct Layer {
  std::string name;
  std::string shapes;
};

// Dresses characters: puts their layers together from shapes, outfits and the things they wear and carry.
class Wardrobe {
 public:
  explicit Wardrobe(const IconSets& icons);

  // From back to front; empty layers are left out.
  std::vector<Layer> Dress(const TableRow& character) const;

  // The head with all that it wears, unscaled, its chin at 0,0.
  std::string Head(const TableRow& character) const;

 private:
  const IconSets& icons;
  Table file;
};
