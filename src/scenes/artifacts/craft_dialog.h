#pragma once

#include "engine/base/geometry.h"

class ArtifactUI;
class Node;

// The dialog in which each craft of this page ends.
void BuildCraftDialog(Node& scene, ArtifactUI& page);

// A question mark in the place of an artifact. It turns about its middle.
Node& AddMysteryMedal(Node& parent, Vec2 middle, float size);
