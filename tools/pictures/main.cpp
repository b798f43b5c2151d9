#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>

#include "characters.h"
#include "effects.h"
#include "engine/folders.h"
#include "engine/table.h"
#include "icons.h"
#include "parts.h"
#include "portraits.h"
#include "scenery.h"

namespace {

// Sheets that no table asks for any more.
void RemoveOthers(const std::vector<std::string>& sheets, const std::filesystem::path& folder) {
  std::set<std::string> names;
  for (const std::string& lines : sheets) {
    const size_t start = std::string("sheet ").size();
    names.insert(lines.substr(start, lines.find(' ', start) - start));
  }
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    const std::string file = entry.path().filename();
    if (!names.contains(file.substr(0, file.find_first_of("@.")))) std::filesystem::remove(entry.path());
  }
}

// Draws all pictures of the game that have changed.
void BuildPictures() {
  const std::filesystem::path folder = AssetsFolder() / "sheets";
  std::filesystem::create_directories(folder);
  const IconSets icons = IconSets::Read();
  const Wardrobe wardrobe(icons);
  const Table cast = ReadTable("looks/cast.json");

  const std::vector<SheetPlan> characters = CharacterSheets(wardrobe, cast);
  std::vector<SheetPlan> others = ScenerySheets(icons);
  for (auto more : {IconSheets(icons, wardrobe, cast), PartSheets(), EffectSheets(icons)})
    others.insert(others.end(), more.begin(), more.end());

  std::vector<std::string> lines = BuildSheets(characters, folder);
  const std::vector<SheetPlan> portraits = PortraitSheets(cast, characters, lines, folder);
  for (const auto& sheets : {others, portraits})
    for (std::string& text : BuildSheets(sheets, folder)) lines.push_back(std::move(text));

  RemoveOthers(lines, folder);

  const std::filesystem::path list = AssetsFolder() / "pictures.txt";
  std::ofstream file(list, std::ios::binary);
  for (const std::string& text : lines) file << text;
  if (!file.flush()) throw std::runtime_error("cannot write " + list.string());
}

}  // namespace

int main() {
  const TableComplaints complaints;
  try {
    BuildPictures();
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
  // What could be drawn is drawn, but whoever changed the tables must hear of the rest.
  for (const std::string& line : complaints.lines) std::cerr << line << "\n";
  return complaints.lines.empty() ? 0 : 1;
}
