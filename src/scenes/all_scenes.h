#pragma once

#include <string_view>

class Scenes;

// The game begins with this one.
inline constexpr std::string_view FirstScene = "start";

// Makes every scene of the game known by its name, and the skills of its cards. Each scene is built by a function of
// its own file here.
void AddAllScenes(Scenes& scenes);

// Names what is wrong, before a scene needs it and without waiting for one that does.
void CheckTables();
