#include "engine/draw/pictures.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/tables/table.h"
#include "pictures/sheet.h"
#include "pictures/sheet_file.h"
#include "pictures/wardrobe.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

std::vector<std::string> Missing(const std::vector<std::string>& names) {
  std::vector<std::string> missing;
  for (const std::string& name : names) {
    if (!Pictures::Get().Has(name)) missing.push_back(name);
  }
  return missing;
}

constexpr uint32_t Red = 0xFFFF0000;

SheetPlan RedWall() {
  Bitmap wall(4, 4);
  std::ranges::fill(wall.pixels, Red);
  return {.name = "wall",
          .densities = {1},
          .recipe = {},
          .draw =
              [wall] {
                return std::vector<BakedPicture>{
                    {.name = "wall", .size = {4, 4}, .pivot = {}, .borders = {}, .bitmaps = {wall}}};
              },
          .repeatsEdges = true};
}

}  // namespace

TEST(BuiltPictures, HoldAllThatTheTablesList) {
  std::vector<std::string> names;
  for (const TableRow& character : ReadTable("looks/cast.json")) {
    const std::string id = std::string(6 - character.Name().size(), '0') + character.Name();
    names.insert(names.end(), {"char/" + id + "/body", "char/" + id + "/body/rim"});  // Some have nothing else.
    names.push_back("charactervisual/cardform/card_" + id);
    names.push_back("charactervisual/thumbnail/thumb_" + id);
  }
  const Table icons = ReadAsOneRow("looks/icons.json");
  for (const std::string& group : icons[0].FieldNames()) {
    if (group == "grounds" || group == "badges" || group == "rarities") continue;
    for (const TableRow& icon : icons[0].Rows(group)) {
      names.push_back("icon/" + group + "/" + icon.Name());
      icon.LeaveRest();
      if (icon.Has("picture")) names.push_back(names.back() + "/picture");
    }
  }
  const Table effects = ReadAsOneRow("looks/effects.json");
  for (const TableRow& sprite : effects[0].Rows("sprites")) {
    sprite.LeaveRest();
    names.push_back("effect/" + sprite.Name());
    if (sprite.Has("top")) names.push_back("effect/" + sprite.Name() + "/top");
  }
  EXPECT_THAT(Missing(names), IsEmpty());
}

TEST(BuiltPictures, ButtonsFitTheirSmallestBoxes) {
  const struct {
    const char* name;
    float height;
  } buttons[] = {{"ui/button-s", 36}, {"ui/button-m", 48}, {"ui/button-l", 68}, {"ui/icon-button", 44}};
  for (const auto& button : buttons) {
    for (const char* state : {"/sky", "/sky/hover", "/sky/pressed", "/disabled"}) {
      SCOPED_TRACE(std::string(button.name) + state);
      const Picture* picture = Pictures::Get().Find(std::string(button.name) + state);
      ASSERT_TRUE(picture && picture->borders);
      const Picture::Borders& borders = *picture->borders;
      EXPECT_LE(borders.top + borders.bottom, button.height + borders.shadow);
      EXPECT_LT(borders.left + borders.right, picture->area.w);
      EXPECT_LT(borders.top + borders.bottom, picture->area.h);
    }
  }
}

TEST(Sheets, WhatFillsItsBoxGoesOnIntoTheGap) {
  const SheetPlan plan = RedWall();
  const auto folder = std::filesystem::temp_directory_path() / ("sheets-" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  std::vector<std::string> troubles;
  BuildSheets({plan}, folder, troubles);
  const Bitmap sheet = ReadQoi(folder / SheetFile(plan.name, 1));
  std::filesystem::remove_all(folder);
  EXPECT_THAT(troubles, IsEmpty());
  EXPECT_EQ(std::ranges::count(sheet.pixels, Red), 6 * 6);
  EXPECT_EQ(sheet.pixels.front(), 0u) << "its neighbour on a texture begins here";
}

TEST(Sheets, AFullDiskIsNoFaultThatTheGameCanLiveWith) {
  std::vector<std::string> troubles;
  EXPECT_THROW(BuildSheets({RedWall()}, "/no/such/folder", troubles), CannotWrite);
}

TEST(Wardrobe, NamesTheRowOfAWrongDress) {
  const IconSets icons(IconSets::Drawings{{"noto:boy", "<svg/>"}});
  const Table cast = ParseTable(R"({"7": {"shape": "human", "colours": ["#ffffff", "#ffffff", "#ffffff"], "head": "boy",
                                          "hat": "cake", "scale": 1}})",
                                "cast.json");
  const TableComplaints complaints;
  EXPECT_EQ(Wardrobe(icons).Dress(cast[0]).size(), 4u) << "the rest is still drawn";
  EXPECT_THAT(complaints.lines,
              UnorderedElementsAre(R"(cast.json, 7: "hat" is "cake", which is not among the wardrobe's parts)",
                                   R"(cast.json, 7: "colours" needs 4 colours)"));
}
