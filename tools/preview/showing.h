#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "records/ids/card_kinds.h"

// One look at the game: a call of the preview, or a row of the tour.
struct Showing {
  std::string scene, shot, steps, data;
  std::optional<uint64_t> seed;
  std::optional<int> stage, run;
  float seconds = 1;
  bool isWatched = false;
  int copies = 0;
  std::vector<CardId> deck{};
  Vec2 pixels = CanvasSize;
};

// In a window, unless there are steps or a shot and nobody watches. Throws std::runtime_error.
void Show(const Showing& showing);

// A line for each.
std::string ListScenes();
