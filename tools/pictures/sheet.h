#pragma once

#include <array>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "bitmap.h"
#include "engine/base/geometry.h"

// One picture of a sheet. All measures are in canvas units.
struct BakedPicture {
  std::string name;
  Vec2 size;
  Vec2 pivot;
  // Of a nine-patch: left, top, right and bottom border, and how much of the picture is shadow below its box.
  std::optional<std::array<float, 5>> borders;
  std::vector<Bitmap> bitmaps;  // One for each density of the sheet.
};

// Pictures that are shown together and share their files, one file for each density.
struct SheetPlan {
  std::string name;
  std::vector<double> densities;  // Pixels per canvas unit, the lowest first.
  std::string recipe;             // Everything that the pictures depend on: the same recipe, the same pictures.
  std::function<std::vector<BakedPicture>()> draw;
  // For pictures that fill their boxes, such as backdrops: drawn larger, their edges would fade into the gap.
  bool repeatsEdges = false;

  // Pictures begin and end at multiples of this many units, so that they cover whole pixels at every density.
  int Grid() const;
};

// Where a picture lies in its sheet.
struct Placed {
  std::string name;
  Rect place;
  Vec2 pivot;
};

// Draws the sheets whose recipes have changed, on all cores, and returns the lines of each for the list of pictures.
// A sheet that cannot be drawn has none, and says why among the `troubles`. Throws CannotWrite when the disk is full.
std::vector<std::string> BuildSheets(const std::vector<SheetPlan>& sheets, const std::filesystem::path& folder,
                                     std::vector<std::string>& troubles);

// What the lines of a sheet say.
std::vector<Placed> PlacedPictures(const std::string& lines);

std::string SheetFile(const std::string& name, double density);
