#include "core/shell/app_debug.h"
#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

using enum CardId;
using Ids = std::multiset<int>;

Ids IdsOf(const Plates& plates) {
  Ids ids;
  for (const Plate* plate : plates) ids.insert(plate->Id());
  return ids;
}

// Ready: a hurt chef at the back (1), pizza boys in the middle (2, 5). A nerd is still on his way to the front (3).
class PlateQueries : public testing::Test {
 protected:
  PlateQueries() {
    battle.PutOwn(FrdChef, 1, 0.5f);
    battle.PutOwn(NeuPizzaBoy, 2);
    battle.PutOwn(NeuPizzaBoy, 5);
    battle.Hand().CreateCardToBoard({FrdNerd, 1, 2, 0.1f}, 1, 1, 0);
  }

  TestBattle battle;
  PlateController& side = battle.Own();
};

TEST_F(PlateQueries, TellWhoStandsReadyFromWhoIsArriving) {
  const struct {
    const char* name;
    Plates found;
    Ids expected;
  } cases[] = {
      {"occupied", side.GetOccupiedPlates(), {1, 2, 3, 5}},
      {"where a nerd may go", side.GetEmptyPlatesAlsoId(FrdNerd), {0, 3, 4, 6, 7}},
      {"ready nerds", side.GetPlatesWithCard(FrdNerd), {}},
      {"ready friends", side.GetPlatesWithType(CardType::Friend), {1}},
      {"ready but for one plate", side.GetPlatesExcept({2}, true), {1, 5}},
      {"the most hurt", {side.GetPlateWithLowestHealth()}, {1}},
      {"more than are ready", side.GetSomeReadyPlate(8), {1, 2, 5}},
      {"more than are empty", side.GetSomeEmptyPlate(8), {0, 4, 6, 7}},
      {"the closest", {side.GetClosestOccupiedPlate(side.GetPlate(3).Position(), false)}, {3}},
      {"the closest that is ready", {side.GetClosestOccupiedPlate(side.GetPlate(3).Position(), true)}, {2}},
  };
  for (const auto& c : cases) EXPECT_EQ(IdsOf(c.found), c.expected) << c.name;
}

TEST_F(PlateQueries, AttacksGoToAnyReadyCardOfTheForemostColumn) {
  std::set<int> struck;
  for (int i = 0; i < 50; ++i) struck.insert(side.GetAnyPlateSinceFront()->Id());
  EXPECT_EQ(struck, (std::set{2, 5}));
}

TEST_F(PlateQueries, OnlyAimingAtAnEmptySideIsLogged) {
  const auto lines = std::make_shared<int>(0);
  AppDebug::Logged().AddOnce([lines](const std::string&) { ++*lines; });
  EXPECT_TRUE(battle.Enemies().GetForemostLine().empty());
  EXPECT_FALSE(battle.Enemies().GetForemostRow().empty());
  EXPECT_EQ(*lines, 0);
  EXPECT_EQ(battle.Enemies().GetAnyPlateSinceFront(), nullptr);
  EXPECT_EQ(*lines, 1);
}

}  // namespace
