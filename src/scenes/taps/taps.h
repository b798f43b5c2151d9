#pragma once

#include "engine/base/callback.h"

class Node;
namespace hub {
struct Doorway;
}

// The hub's book of the tap challenges and their research.
Callback<> BuildTaps(const hub::Doorway& doorway);

// Its two pages, each as large as the paper. Their dialogs go into the scene.
void BuildTapChallengeList(Node& page, Node& scene);
void BuildResearchTree(Node& page, Node& scene);
