#pragma once

#include <vector>

#include "records/ids/artifact_ids.h"
#include "records/ids/card_ids.h"

// Which artifacts there are.
namespace ArtifactComposer {

// What can be crafted once the faction's world is open; the factionless ones always.
const std::vector<ArtifactId>& GetFactionArtifacts(CardFaction faction);
const std::vector<ArtifactId>& AllArtifacts();     // Those of all factions.
const std::vector<ArtifactId>& UniqueArtifacts();  // Never crafted: rewards on the way, and boosts for sale.

}  // namespace ArtifactComposer
