#pragma once

#include <vector>

#include "engine/scene/node.h"
#include "looks/figure.h"
#include "records/ids/card_kinds.h"

// What several screens stand on.
namespace parts {

// The lawn with the big blanket and the bunting: before the game, and behind the first questions.
Node& PicnicLawn(Node& root);

// Somebody of the cast, standing there, feet at `at`.
struct StandingFields {
  CardId id{};
  Vec2 at{};
  float scale = 1;
  bool isMirrored = false;
};
Figure& Standing(Node& parent, const StandingFields& fields);

}  // namespace parts
