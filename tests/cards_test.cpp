#include <gmock/gmock.h>

#include "cards/card_attributes.h"
#include "cards/card_factory.h"
#include "cards/card_identity.h"
#include "cards/card_tables.h"
#include "cards/card_upgrade_composer.h"
#include "engine/table.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

std::vector<CardDataPair> ReadAllCards() {
  return ReadCards(ReadTable("cards/stats.json", "card"), ReadTable("cards/skills.json", "card"),
                   ReadTable("cards/level_steps.json", "name"));
}

}  // namespace

TEST(CardTables, AreWhole) {
  const TableComplaints complaints;
  EXPECT_THAT(ReadAllCards(), SizeIs(99));
  EXPECT_THAT(ReadDrawTables(ReadTable("cards/draw_tables.json")), SizeIs(8));
  EXPECT_THAT(complaints.lines, IsEmpty());
}

TEST(CardTables, NameAWrongRow) {
  const char* steps = R"([{"name": "Slow", "steps": [{"Attack": 10}, {"PassiveLevel": 1}, {"Luck": 3}]}])";
  const char* chef = R"({"card": "FrdChef", "faction": "Neighbourhood", "rarity": "Rare", "role": "DPS",
                         "gender": "Male", "health": 1, "attack": 1, "attackTime": 1, "critChance": 0,
                         "critDamage": 0, "steps": "Slow"})";
  const std::string stats = std::string("[") + chef + "," + chef + R"(, {"card": "FrdCook"},
      {"card": "FrdNerd", "health": 0, "steps": "Fast"}])";
  const char* skills = R"([{"card": "FrdChef", "chance": 100, "seconds": 0, "levels": 0,
                            "values": {"damage": 1}, "points": {"damage": 1, "health": 1, "seconds": 1}},
                           {"card": "NeuPizzaBoy", "chance": 1, "seconds": 1, "levels": 0, "values": {},
                            "points": {}}])";

  const TableComplaints complaints;
  const std::vector<CardDataPair> cards = ReadCards(
      ParseTable(stats, "stats", "card"), ParseTable(skills, "skills", "card"), ParseTable(steps, "steps", "name"));
  for (const char* expected : {
           R"(stats, FrdCook: "card" is "FrdCook", which is no known name)",
           R"(stats, FrdChef: "card" has two rows, using the first)",
           R"(stats, FrdNerd: "role" is missing, using "")",
           R"(stats, FrdNerd: "health" must be above 0)",
           R"(stats, FrdNerd: "steps" is no row of the level steps, using none)",
           R"(stats, FrdNerd: "card" has no row in the skills table)",
           R"(stats: no row for HawaiiPele)",
           R"(skills, FrdChef: "values" is too short, filled up with 0)",
           R"(skills, FrdChef: "seconds" must be above 0)",
           R"(skills, NeuPizzaBoy: "card" is a card without a skill)",
           R"(steps, Slow, steps, row 3: "Luck" is no known name, left out)",
       }) {
    EXPECT_THAT(complaints.lines, Contains(expected));
  }
  ASSERT_THAT(cards, SizeIs(2)) << "a wrong row does not take the others with it";
  EXPECT_THAT(cards[0].stats.passive.values, ElementsAre(1, 0, 0, 0)) << "a skill never reads beyond its values";
  EXPECT_THAT(cards[0].stats.upgrade.data, SizeIs(1)) << "the chef of this table has no skill level";
}
