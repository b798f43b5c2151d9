// The game's own tables, each with one slip of the pen: the complaint says where it is.
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "endless_cards/poker_cards_data.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "looks/effect_table.h"
#include "meta/days/daily_reward.h"
#include "meta/milestones/milestones.h"
#include "meta/missions/mission_data.h"
#include "meta/shops/shop_stock.h"
#include "modes/battle/world_progress.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "research/tap_challenge_upgrade_data.h"

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

struct TableFile {
  const char* path;
  const char* nameField;  // None for a file that is read as one row.
  void (*read)(const Table&);
};

const TableFile Bosses{"challenges/bosses.json", "id", [](const Table& table) { CustomWaveFactory{table}; }};
const TableFile Worlds{"modes/worlds.json", "worldId", [](const Table& table) { SO_WorldProgress{table}; }};
const TableFile MilestoneRows{"meta/milestones.json", "stage", [](const Table& table) { ReadMilestones(table); }};
const TableFile Achievements{"meta/achievements.json", "id", [](const Table& table) { ReadAchievements(table); }};
const TableFile Logins{"meta/daily_login.json", nullptr, [](const Table& table) { ReadDailyRewards(table[0]); }};
const TableFile Nodes{"research/nodes.json", "id", [](const Table& table) { SO_TapChallengeUpgradeStaticData{table}; }};
const TableFile Shops{"meta/shops.json", nullptr, [](const Table& table) { ShopStock::Read(table[0]); }};
const TableFile RunCards{"modes/endless_cards.json", nullptr,
                         [](const Table& table) { SO_PokerCardsStaticData{table[0]}; }};
const TableFile Effects{"looks/effects.json", nullptr, [](const Table& table) {
                          table[0].LeaveRest();
                          EffectTable{table[0]};
                        }};

// With `slip` put in behind the first `mark`.
std::vector<std::string> ComplaintsOf(const TableFile& file, const std::string& mark, const std::string& slip) {
  std::string text = (std::ostringstream() << std::ifstream(ContentFolder() / file.path).rdbuf()).str();
  text.insert(text.find(mark) + mark.size(), slip);
  const TableComplaints complaints;
  file.read(file.nameField ? ParseTable(text, file.path, file.nameField) : ParseTable("[" + text + "]", file.path));
  return complaints.lines;
}

TEST(WrongRows, AreNamedWithTableRowAndField) {
  const struct {
    const TableFile& file;
    const char *mark, *slip, *said;
  } cases[] = {
      {Bosses, R"("scenery": ")", "x", R"(, poster: "scenery" leads to "xscenery/)"},
      {Bosses, R"("lkMinorTitle": ")", "x", R"(: "lkMinorTitle" leads to "ChallengeTitle/x)"},
      {Worlds, R"("picture": ")", "x", R"(, normal: "picture" leads to "xscenery/)"},
      {Worlds, R"("drift": ")", "x", "which is no row of looks/drift.json"},
      {MilestoneRows, R"("name": "FeatureName/)", "x", R"("name" leads to "FeatureName/x)"},
      {MilestoneRows, R"("icon": "icon/)", "x", R"("icon" leads to "icon/x)"},
      {Achievements, R"("description": ")", "x", R"("description" leads to "AchievementDesc/x)"},
      {Logins, R"("icon": ")", "x", R"(, assets, row 1: "icon" leads to)"},
      {Nodes, R"("value": )", "9999999", R"(: "value" is)"},
      {Nodes, R"("maxLevel": )", "9999999", R"(: "maxLevel" is)"},
      {Nodes, R"("place": [)", "99", R"(: "place" lies outside)"},
      {Shops, R"("paidWith": "Ads)", "x", R"(: "paidWith" is no way to pay)"},
      {RunCards, R"("name": ")", "x", R"(, cards, row 1: "name" leads to "EndlessCardName/x)"},
      {RunCards, R"("values": [)", "9999999", "which is too large"},
  };
  for (const auto& c : cases) {
    EXPECT_THAT(ComplaintsOf(c.file, c.mark, c.slip), ElementsAre(AllOf(StartsWith(c.file.path), HasSubstr(c.said))));
  }
}

TEST(WrongRows, TwoNodesOfTheResearchCannotShareAPlace) {
  const TableComplaints complaints;
  SO_TapChallengeUpgradeStaticData{ParseTable(
      R"([{"id": "SlingshotResearch", "place": [0, 0], "maxLevel": 1}, {"id": "AddTapDamage", "place": [0, 0], "maxLevel": 9}])",
      "nodes.json", "id")};
  EXPECT_THAT(complaints.lines, ElementsAre(R"(nodes.json, AddTapDamage: "place" belongs to an earlier row, too)"));
}

TEST(WrongRows, OfARecipeAreNotBlamedOnTheEffectsThatUseIt) {
  for (const char* misspelt : {R"("valu)", R"("values": {"a)", R"("emitt)", R"({"spr)"}) {
    EXPECT_THAT(ComplaintsOf(Effects, misspelt, "x"),
                AllOf(Not(IsEmpty()), Each(StartsWith("looks/effects.json, row 1, recipes, hit"))));
  }
}

}  // namespace
