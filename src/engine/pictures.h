#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry.h"

struct Sheet;

// A picture of the built sheets, measured in canvas units. Which density of its sheet is used is decided when it is
// drawn, so that it is sharp at any size.
struct Picture {
  struct Borders {
    float left = 0, top = 0, right = 0, bottom = 0;
    float shadow = 0;  // How far the picture reaches below its box.
  };

  std::string name;
  Sheet* sheet = nullptr;
  Rect area;                       // Within the sheet.
  Vec2 pivot;                      // The point that sits on the place where it is drawn.
  std::optional<Borders> borders;  // Nine-patches only.
};

// All pictures by their path. Textures are loaded when something needs them.
class Pictures {
 public:
  static Pictures& Get();

  // None for an unknown name, said once in the log.
  const Picture* Find(std::string_view name);
  bool Has(std::string_view name) const;

  // Starts to load what these pictures need, beside the game; IsReady tells when nothing is left to do.
  void Prepare(const std::vector<std::string>& names);
  bool IsReady() const;
};
