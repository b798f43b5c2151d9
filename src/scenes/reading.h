#pragma once

#include "engine/node.h"

// A page to read, over the screen. Hidden until it is shown.
Node& AddReading(Node& root, const char* title, const char* text);
