#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/colour.h"
#include "engine/base/geometry.h"

// How a floating text moves: lists over its life.
struct TextMotion {
  Vec2 at;
  float life = 1;
  std::vector<float> scale, rise, alpha;
};

struct FloatingTextLook {
  float size = 20;
  Colour colour;
  const TextMotion* motion = nullptr;
  bool isNotice = false;            // On a pill of its own.
  std::optional<Colour> outline{};  // Instead of ink.
  std::optional<Colour> burst{};
  std::optional<float> widest{};  // Longer texts are written smaller.
};

// One row of "texts" in content/looks/effects.json.
struct FloatingTextRow {
  std::string text;  // A key of the game's texts, for a row that always says the same.
  std::vector<std::string> icons;
  FloatingTextLook normal, critical, blocked;

  static const FloatingTextRow& Find(int id);
};
