#pragma once

#include <string>

#include "engine/scene/node.h"

// What drifts over a world's background, by its name in content/looks/drift.json. None for an empty name.
Node::Builder WorldDrift(const std::string& name);
