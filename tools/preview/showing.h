#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/geometry.h"

// One look at the game: a call of the preview, or a row of the tour.
struct Showing {
  std::string scene, shot, steps, data;
  std::optional<uint64_t> seed;
  std::optional<int> stage, run;
  float seconds = 1;
  bool isWatched = false;
  int copies = 0;
  Vec2 pixels = CanvasSize;
};

// In a window, unless there are steps or a shot and nobody watches. Throws std::runtime_error.
void Show(const Showing& showing);

// A line for each.
std::string ListScenes();
