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

// When a character looks different from usual.
enum class Occasion {
  Usual,
  Mirrored,  // Whoever looks to the left is drawn mirrored, and what is `legible` turned round again.
  Entering,  // Some get a thing only when their entrance is over.
};

// Dresses characters: puts their layers together from shapes, outfits and the things they wear and carry.
class Wardrobe {
 public:
  explicit Wardrobe(const IconSets& icons);

  // From back to front; empty layers are left out.
  std::vector<Layer> Dress(const TableRow& character, Occasion occasion = Occasion::Usual) const;

  // The head with all that it wears, unscaled, its chin at 0,0.
  std::string Head(const TableRow& character) const;

 private:
  const IconSets& icons;
  Table file;
};
