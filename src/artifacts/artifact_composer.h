#pragma once

#include <vector>

#include "records/ids/artifact_ids.h"
#include "records/ids/card_kinds.h"

// Which artifacts there are, which one a craft gives, and what it costs.
namespace ArtifactComposer {

using Ids = std::vector<ArtifactId>;

// What can be crafted once the faction's world is open; the factionless ones always.
const Ids& GetFactionArtifacts(CardFaction faction);
const Ids& AllArtifacts();          // Those of all factions.
const Ids& FourFactionArtifacts();  // Can be crafted as soon as there is a second world.
const Ids& UniqueArtifacts();       // Never crafted or salvaged: rewards on the way, and boosts for sale.
Ids CraftableArtifacts();           // At the player's best stage, owned ones included.

int TotalCraftableArtifactsCount();
int TotalMilestoneArtifactsCount();
int TotalUniqueArtifactsCount();
int TotalArtifactsCount();

bool IsMilestoneArtifact(ArtifactId id);
bool IsUniqueArtifact(ArtifactId id);
bool IsUpgradableArtifact(ArtifactId id);  // With ideas.

ArtifactId CraftNewArtifact(const Ids& owned);  // `Undefined` when none is left.
// One of the starters, which help every deck; `Undefined` once more of them are owned than required.
ArtifactId CheckArtifactPityTimer(const Ids& owned);
ArtifactId CheckStarterArtifactPityTimer(const Ids& owned, int minRequirement);

int GetCraftCost(int index);                // Ideas, for who has crafted so many.
int GetActualCraftCount(const Ids& owned);  // Unique ones do not count.
int GetActualCraftCost(const Ids& owned);

}  // namespace ArtifactComposer
