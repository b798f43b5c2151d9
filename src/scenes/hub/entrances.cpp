#include "scenes/hub/entrances.h"

#include "data/player_data_controller.h"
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

ProfileDoor BehindProfile() { return nullptr; }

const std::vector<Counter>& Counters() {
  using Data = PlayerRuntimeData;
  using Player = PlayerDataController;
  static const std::vector<Counter> counters = {
      {"icon/currencies/gems", &Data::gem, &Player::RuntimeGemChanged, Counter::Everywhere, ShopPanel},
      {"icon/currencies/ideas", &Data::idea, &Player::RuntimeIdeaChanged, Counter::Elsewhere},
      {"icon/currencies/bossTickets", &Data::bossTicket, &Player::RuntimeBossTicketChanged, Counter::Elsewhere},
      {"icon/currencies/pizzaSlices", &Data::pizzaSlice, &Player::RuntimePizzaSliceChanged, Counter::Elsewhere},
      {"icon/currencies/tapStones", &Data::stone, &Player::RuntimeStoneChanged, Counter::Elsewhere},
      {"icon/books/neutral", &Data::bookNeutral, &Player::RuntimeBookNeutralChanged, Counter::Upgrades},
      {"icon/books/epic", &Data::bookEpic, &Player::RuntimeBookEpicChanged, Counter::Upgrades},
      {"icon/books/legendary", &Data::bookLegendary, &Player::RuntimeBookLegendaryChanged, Counter::Upgrades},
      {"icon/books/top", &Data::bookZhuangBi, &Player::RuntimeBookZhuangBiChanged, Counter::Upgrades},
  };
  return counters;
}

}  // namespace hub
