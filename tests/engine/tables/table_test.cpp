#include "engine/tables/table.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/named_enum.h"
#include "engine/system/folders.h"
#include "engine/tables/known_names.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

NAMED_ENUM(Taste, Sweet = 0, Sour)

}  // namespace

TEST(Table, ReadsTypedValues) {
  const TableComplaints complaints;
  const Table table = ParseTable(R"([{"id": "Pie", "slices": 8, "price": 2.5, "taste": "Sour", "with": ["Sweet"],
                                      "steps": [{"s": 1}, {"s": 2}], "oven": {"heat": 220.5}, "fresh": true}])",
                                 "pies.json", "id");
  ASSERT_EQ(table.size(), 1u);
  const TableRow& pie = table[0];
  EXPECT_EQ(pie.Name(), "Pie");
  EXPECT_EQ(pie.Int("slices"), 8);
  EXPECT_EQ(pie.Float("slices"), 8.0f) << "a whole number is a number too";
  EXPECT_EQ(pie.Double("price"), 2.5);
  EXPECT_EQ(pie.Enum<Taste>("taste"), Taste::Sour);
  EXPECT_THAT(pie.Enums<Taste>("with"), ElementsAre(Taste::Sweet));
  EXPECT_EQ(pie.Rows("steps").at(1).Int("s"), 2);
  EXPECT_EQ(pie.Row("oven").Double("heat"), 220.5);
  EXPECT_TRUE(pie.Bool("fresh"));
  EXPECT_EQ(pie.Int("left", 3), 3) << "with a fallback a field may be left out";
  EXPECT_THAT(complaints.lines, IsEmpty());
}

TEST(Table, NamesFileRowAndFieldOfAWrongValue) {
  const Table table = ParseTable(R"([{"id": "Pie", "slices": 2.5, "size": 9e12, "taste": "Salty", "other": "1",
                                      "none": "", "values": [1, "two"], "steps": [{}, {"s": "x"}]}, {"slices": 1},
                                     {"id": ""}])",
                                 "pies.json", "id");
  const TableRow& pie = table[0];
  const struct {
    const char* complaint;
    std::function<void()> read;
  } cases[] = {
      {R"(pies.json, Pie: "price" is missing, using 0)", [&] { EXPECT_EQ(pie.Int("price"), 0); }},
      {R"(pies.json, Pie: "slices" is not a whole number, using 7)", [&] { EXPECT_EQ(pie.Int("slices", 7), 7); }},
      {R"(pies.json, Pie: "size" is not a whole number, using 0)", [&] { EXPECT_EQ(pie.Int("size"), 0); }},
      {R"(pies.json, Pie: "taste" is "Salty", which is no known name)",
       [&] { EXPECT_EQ(pie.Enum("taste", std::optional(Taste::Sour)), Taste::Sour); }},
      {R"(pies.json, Pie: "other" is "1", which is no known name)",
       [&] { EXPECT_EQ(pie.Enum<Taste>("other"), Taste::Sweet) << "tables name their values"; }},
      {R"(pies.json, Pie: "none" is "", which is no known name)",
       [&] { EXPECT_EQ(pie.Enum("none", std::optional(Taste::Sour)), Taste::Sour); }},
      {R"(pies.json, Pie: "none" leads to "", which is no pie)",
       [&] { KnownNames("pie", [](const std::string&) { return true; }).Read(pie, "none", ""); }},
      {R"(pies.json, Pie: "values" holds "two", which is not a number)",
       [&] { EXPECT_THAT(pie.Numbers("values"), ElementsAre(1, 0)) << "the other values keep their places"; }},
      {R"(pies.json, Pie, steps, row 2: "s" is not a whole number, using 0)",
       [&] { pie.Rows("steps").at(1).Int("s"); }},
      {R"(pies.json, row 2: "id" is missing, using "")", [&] { table[1].Text("id"); }},
      {R"(pies.json, row 3: "id" is "", which is no known name)", [&] { table[2].Enum<Taste>("id"); }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.complaint);
    const TableComplaints complaints;
    c.read();
    EXPECT_THAT(complaints.lines, ElementsAre(c.complaint));
  }
}

TEST(Table, ABrokenFileEndsTheGameWithFileLineAndReason) {
  const struct {
    const char *json, *error;
  } cases[] = {
      {"[\n{\"a\": 1},\n{\"a\": 2,}\n]", "pies.json, line 3: unexpected '}'; expected string literal"},
      {"[\n{\"a\": 1e999\n}]", "pies.json, line 2: number overflow parsing '1e999'"},
      {"[]", "pies.json: holds no rows"},
  };
  for (const auto& c : cases) {
    EXPECT_THAT([&] { ParseTable(c.json, "pies.json"); }, testing::ThrowsMessage<TableError>(testing::StrEq(c.error)));
  }
  EXPECT_THROW(ReadTable("no/such.json"), TableError);
  EXPECT_NO_THROW(CheckTableFiles(ContentFolder())) << "the game would not start";
}

TEST(Table, ANumberOutsideOfItsLimitsIsNamedAndBroughtBack) {
  const TableComplaints complaints;
  const Table table = ParseTable(R"({"Pie": {"slices": 0, "share": 0.1, "odds": [0.5, 2]}})", "pies.json");
  EXPECT_EQ(table[0].Int("slices", {.least = 1}), 1);
  EXPECT_EQ(table[0].Float("share", {.least = 0, .most = 0.1}), 0.1f) << "the limit itself is allowed";
  EXPECT_THAT(table[0].Numbers("odds", {.least = 0, .most = 1}), ElementsAre(0.5, 1));
  EXPECT_THAT(complaints.lines, ElementsAre(R"(pies.json, Pie: "slices" is 0, which is too small, using 1)",
                                            R"(pies.json, Pie: "odds" is 2, which is too large, using 1)"));
}

TEST(Table, NamesTheFieldsThatNobodyAsksFor) {
  const TableComplaints complaints;
  {
    const Table table = ParseTable(R"([{"id": "Pie", "slices": 8, "glase": "sugar", "steps": [{"s": 1, "t": 2}]},
                                       {"id": "Tart", "slices": "many", "glase": "jam"},
                                       {"id": "Cake", "candles": 3}, {"id": "Roll", "slices": 4, "length": 30}])",
                                   "pies.json", "id");
    for (const TableRow& row : {table[0], table[1], table[3]}) row.Int("slices");
    table[0].Rows("steps").at(0).Int("s");
    table[3].LeaveRest();
  }
  EXPECT_THAT(complaints.lines, ElementsAre(R"(pies.json, Tart: "slices" is not a whole number, using 0)",
                                            R"(pies.json, Pie: "glase" is no field that anything reads)",
                                            R"(pies.json, Pie, steps, row 1: "t" is no field that anything reads)"))
      << "a wrong row may not have been read to its end, and of the cake nobody wants anything";
}

TEST(Table, NamesTheMisspeltFieldBesideTheMissingOne) {
  const struct {
    const char* misspelt;
    void (*read)(const TableRow& row);
  } cases[] = {
      {R"("slises": 8)", [](const TableRow& row) { row.Int("slices", {.least = 1}); }},
      {R"("valeus": [1, 2])", [](const TableRow& row) { row.Numbers("values"); }},
      {R"("stpes": [{"s": 1}])", [](const TableRow& row) { row.Rows("steps"); }},
      {R"("glase": {"s": 1})", [](const TableRow& row) { row.Row("glaze"); }},
      {R"("oddz": [1])",
       [](const TableRow& row) {
         if (row.Numbers("odds").empty()) row.Complain("odds", "needs a number");
       }},
  };
  for (const auto& c : cases) {
    const TableComplaints complaints;
    {
      const Table table = ParseTable(R"({"Pie": {"price": 3, )" + std::string(c.misspelt) + "}}", "pies.json");
      table[0].Int("price");
      c.read(table[0]);
    }
    const std::string name(c.misspelt, std::string_view(c.misspelt).find(':'));
    EXPECT_THAT(complaints.lines, testing::Contains("pies.json, Pie: " + name + " is no field that anything reads"));
  }
}

TEST(Table, SaysNothingOfFieldsWhenAnotherTableEndsTheGame) {
  const TableComplaints complaints;
  const auto read = [] {
    const Table table = ParseTable(R"({"Pie": {"slices": 8, "price": 3}})", "pies.json");
    table[0].Int("slices");
    throw TableError("The price list is missing");
  };
  EXPECT_THROW(read(), TableError);
  EXPECT_THAT(complaints.lines, ElementsAre());
}

TEST(Table, NamesWhatStandsTwiceInARow) {
  const auto folder = std::filesystem::temp_directory_path() / ("tables-" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  std::ofstream(folder / "pies.json") << R"([{"s": 1}, {"s": 1, "values": {"heat": 1, "time": 2, "heat": 3}}])";
  const TableComplaints complaints;
  CheckTableFiles(folder);
  std::filesystem::remove_all(folder);
  EXPECT_THAT(complaints.lines, ElementsAre(R"(pies.json, row 2, values: "heat" stands there twice)"));
}

TEST(Table, ForWhoeverCollectsComplaintsABrokenFileIsAnEmptyTable) {
  const TableComplaints complaints;
  EXPECT_EQ(ParseTable("[{]", "pies.json").size(), 0u);
  EXPECT_EQ(ParseTable("7", "pies.json").size(), 0u);
  EXPECT_EQ(ReadTable("no/such.json").size(), 0u);
  EXPECT_EQ(ParseTable("[{}, 7]", "pies.json").size(), 1u) << "only the wrong row is left out";
  EXPECT_EQ(complaints.lines.size(), 4u);
}
