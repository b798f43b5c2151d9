#pragma once

class Scenes;

// Makes every scene of the game known by its name. Each is built by a function of its own file here.
void AddAllScenes(Scenes& scenes);
