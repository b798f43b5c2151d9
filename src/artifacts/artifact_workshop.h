#pragma once

#include "records/ids/artifact_ids.h"

// What the player pays for with ideas and gems. Each deal is made whole or not at all.
namespace ArtifactWorkshop {

// --- Ideas, but for the salvage
int CraftPrice();
int RerollPrice();  // What the last craft has cost.
int UpgradePrice(ArtifactId id);
int SalvagePrice();                // Gems.
int SalvageRefund(ArtifactId id);  // Its upgrades and the last craft.

// --- Whatever it costs
bool HasCraftsLeft();
bool CanUpgrade(ArtifactId id);
bool CanSalvage(ArtifactId id);
bool CanReroll(ArtifactId crafted);  // As long as it is what the craft gave: a milestone may have raised it since.

// --- With the ideas that the player has
bool CanPayCraft();
bool CanPayUpgrade(ArtifactId id);

// --- These two return the new artifact, or `Undefined` when nothing has happened
ArtifactId Craft(ArtifactId wanted = ArtifactId::Undefined);  // By chance, unless one is wanted that is not owned.
ArtifactId Reroll(ArtifactId crafted);                        // The same one may come again.

[[nodiscard]] bool Upgrade(ArtifactId id);
[[nodiscard]] bool Salvage(ArtifactId id);

}  // namespace ArtifactWorkshop
