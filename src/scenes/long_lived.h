#pragma once

#include <vector>

#include "engine/scene/node.h"

// An object that lives as long as the program.
struct LongLived {
  const char* label;  // What the loader says meanwhile.
  Node::Builder build;
};

// In the order in which they are made: each may rely on those before it.
const std::vector<LongLived>& LongLivedObjects();

// All at once, for a scene that is not reached through the loader.
void MakeLongLivedObjects();

void BuildSceneTransitionController(Node& node);
