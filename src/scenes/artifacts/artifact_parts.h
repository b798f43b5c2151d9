#pragma once

#include "artifacts/screen/artifact_details.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/boxes.h"

// What the artifacts' pages in the hub and in the drawer are both made of.

struct ArtifactGridFields {
  GridRules cells{};
  int count = 0;
  Vec2 cellSize{};
  float medalSize = 0;
  Vec2 turner{};  // The middle between the arrows.
  float arrowSize = 44;
};
void AddArtifactGrid(Node& panel, ArtifactUI& page, const ArtifactGridFields& fields);

// A green arrow: the next level can be paid.
Node& AddUpgradeMark(Node& parent, Vec2 at);

Label& AddTotalLevel(Node& parent, const parts::BoxFields& fields);
// Where nothing is left to craft, a note takes its place.
void AddCraftButton(Node& parent, ArtifactUI& page, const parts::BoxFields& fields);

// Paper that asks for a press on an artifact. The details go into the root of what is returned.
ArtifactDetails& AddDetailsPaper(Node& parent, ArtifactUI& page, const parts::BoxFields& fields);
// On slate, in the middle, and as large as it fits.
Label& AddArtifactText(Node& parent, const parts::BoxFields& fields);
void AddUpgradeButton(ArtifactUI& page, const parts::BoxFields& fields);
void AddSalvageBox(ArtifactUI& page, const parts::BoxFields& fields);

// The details by themselves, for other screens.
ArtifactDetails& AddArtifactDialog(Node& scene);
