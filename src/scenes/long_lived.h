#pragma once

#include <vector>

#include "core/boot/initial_load.h"

// The objects that live as long as the program, in the order in which they are made: each may rely on those before it.
const std::vector<InitialLoadPair>& LongLivedObjects();

// All at once, for a scene that is not reached through the loader.
void MakeLongLivedObjects();

void BuildSceneTransitionController(Node& node);
