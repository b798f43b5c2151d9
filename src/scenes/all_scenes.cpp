#include "scenes/all_scenes.h"

#include "engine/scenes.h"

void AddAllScenes(Scenes&) {}
