#pragma once

#include <list>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"

// Pictures that share their files: one file for each density.
struct Sheet {
  std::string file;              // Without the density and what follows it.
  std::vector<float> densities;  // Pixels per canvas unit, the lowest first.
};

// A picture of the built sheets, measured in canvas units. Which density of its sheet is used is decided when it is
// drawn, so that it is sharp at any size.
struct Picture {
  struct Borders {
    float left = 0, top = 0, right = 0, bottom = 0;
    float shadow = 0;  // How far the picture reaches below its box.
  };

  std::string name;
  const Sheet* sheet = nullptr;
  Rect area;                       // Within the sheet.
  Vec2 pivot;                      // The point that sits on the place where it is drawn.
  std::optional<Borders> borders;  // Nine-patches only.
};

// All pictures by their path. Textures are loaded when something needs them.
class Pictures {
 public:
  // Reads the list of the built pictures when first asked.
  static Pictures& Get();
  explicit Pictures(const std::string& folder);

  // None for an empty name, and for an unknown one, which is said once in the log.
  const Picture* Find(std::string_view name);
  bool Has(std::string_view name) const { return pictures.contains(name); }

  // Starts to load what these pictures need, beside the game; IsReady tells when nothing is left to do.
  void Prepare(const std::vector<std::string>& names);
  bool IsReady() const;

 private:
  bool ReadLine(std::string_view line, const std::string& folder);

  std::list<Sheet> sheets;  // Their addresses stay.
  std::map<std::string, Picture, std::less<>> pictures;
};
