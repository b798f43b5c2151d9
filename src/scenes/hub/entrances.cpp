#include "scenes/hub/entrances.h"

#include "scenes/arena/arena_screens.h"
#include "scenes/artifacts/artifact_pages.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/hub/screens.h"
#include "scenes/missions/mission_book.h"
#include "scenes/online/online_screens.h"
#include "scenes/progress/career_dialog.h"
#include "scenes/shops/shop_pages.h"
#include "scenes/taps/taps.h"

namespace hub {

const std::vector<Page>& Pages() {
  static const std::vector<Page> pages = {
      {ArtifactsPanel, "Generic/g_artifacts", "icon/ui/artifacts", AddArtifacts},
      {DecksPanel, "Generic/g_decks", "icon/ui/decks", AddDeckEditor},
      {UpgradesPanel, "Generic/g_upgrades", "icon/ui/upgrades", AddUpgrades},
      {HomePanelId, "Generic/g_home", "icon/ui/home", AddHome},
      {ShopPanel, "Shop/title", "icon/ui/shop", AddShop},
  };
  return pages;
}

const std::vector<Door>& Doors() {
  static const std::vector<Door> doors = {
      {Door::Side, "Missions/missions", "icon/ui/missions", Paint::Sky, BuildMissionsDoor},
      {Door::Side, "Inbox/title", "icon/ui/inbox", Paint::Sky, BuildInbox},
      {Door::Side, "Career/career", "icon/ui/career", Paint::Sky, BuildCareerDoor},
      {Door::Side, "Generic/g_collection", "icon/ui/collection", Paint::Sky, BuildCollection},
      {Door::Mode, "Challenges/bosses", "icon/ui/bosses", Paint::Coral, challenges::BuildPage},
      {Door::Mode, "Taps/door", "icon/ui/taps", Paint::Sky, BuildTaps},
      {Door::Mode, "Arena/title", "icon/ui/arena", Paint::Sun, BuildArena},
  };
  return doors;
}

const std::vector<Counter>& Counters() {
  static const std::vector<Counter> counters = {
      {.kind = RewardKind::Gem, .where = Counter::Everywhere, .more = ShopPanel},
      {.kind = RewardKind::Idea, .where = Counter::Elsewhere, .spent = ArtifactsPanel},
      {RewardKind::BossTicket, Counter::Elsewhere},
      {RewardKind::PizzaSlice, Counter::Elsewhere},
      {RewardKind::Stone, Counter::Elsewhere},
      {RewardKind::BookNeutral, Counter::Upgrades},
      {RewardKind::BookEpic, Counter::Upgrades},
      {RewardKind::BookLegendary, Counter::Upgrades},
      {RewardKind::BookZhuangBi, Counter::Upgrades},
  };
  return counters;
}

}  // namespace hub
