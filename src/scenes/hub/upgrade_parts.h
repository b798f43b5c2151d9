#pragma once

#include "cards/upgrades/card_upgrade_ui.h"
#include "core/dialogs/standard_ui.h"

// What belongs to the page of card upgrades, each in the file of its name.
namespace hub {

void BuildUpgradeDetails(CardUpgradeUI& upgrades);
StandardUI& BuildSkillPoints(Node& scene, CardUpgradeUI& upgrades);
void BuildLevelUp(Node& scene, CardUpgradeUI& upgrades);

}  // namespace hub
