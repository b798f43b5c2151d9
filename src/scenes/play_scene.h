#pragma once

class Node;

// What the hub and every battle have: the message box and the gift popup. Call it first, so that the rest of the scene
// finds them awake.
void AddPlaySceneServices(Node& scene);

// Effects, notices and shakes for a scene without a battlefield, which brings its own. `shaken` must lie at the origin.
void AddMenuEffects(Node& scene, Node& shaken);
