#include "scenes/hub/entrances.h"

#include "scenes/hub/screens.h"

namespace hub {

const std::vector<Page>& Pages() {
  static const std::vector<Page> pages = {
      {DecksPanel, "Generic/g_decks", "icon/ui/decks", AddDeckEditor},
      {UpgradesPanel, "Generic/g_upgrades", "icon/ui/upgrades", AddUpgrades},
      {HomePanelId, "Generic/g_home", "icon/ui/home", AddHome},
  };
  return pages;
}

const std::vector<Door>& Doors() {
  static const std::vector<Door> doors = {
      {Door::Side, "Generic/g_collection", "icon/ui/collection", Paint::Sky, BuildCollection},
  };
  return doors;
}

}  // namespace hub
