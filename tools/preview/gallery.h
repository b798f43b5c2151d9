#pragma once

class Scenes;

// Scenes that show everything the game is put together from, beside each other: a change can be judged at a glance.
void AddGallery(Scenes& scenes);
