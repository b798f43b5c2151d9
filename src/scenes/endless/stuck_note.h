#pragma once

#include "scenes/endless/endless_scene.h"

// Tells what helps against a wave that the cards cannot beat: it would stand for ever.
void AddStuckNote(const EndlessScene& scene);
