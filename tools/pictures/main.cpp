#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>

#include "characters.h"
#include "effects.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "icons.h"
#include "parts.h"
#include "portraits.h"
#include "scenery.h"

namespace {

// Sheets that no table asks for any more.
void RemoveOthers(const std::vector<std::string>& sheets, const std::filesystem::path& folder) {
  std::set<std::string> names;
  for (const std::string& lines : sheets) {
    if (lines.empty()) continue;
    const size_t start = std::string("sheet ").size();
    names.insert(lines.substr(start, lines.find(' ', start) - start));
  }
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    const std::string file = entry.path().filename();
    if (!names.contains(file.substr(0, file.find_first_of("@.")))) std::filesystem::remove(entry.path());
  }
}

void Write(const std::filesystem::path& path, const std::vector<std::string>& texts) {
  std::ofstream file(path, std::ios::binary);
  for (const std::string& text : texts) file << text;
  if (!file.flush()) throw std::runtime_error("cannot write " + path.string());
}

// Draws all sheets that have changed. Returns the lines of pictures.txt.
std::vector<std::string> DrawSheets(const std::filesystem::path& folder, std::vector<std::string>& faults) {
  const IconSets icons = IconSets::Read();
  const Wardrobe wardrobe(icons);
  const Table cast = ReadTable("looks/cast.json");

  const std::vector<SheetPlan> characters = CharacterSheets(wardrobe, cast);
  std::vector<SheetPlan> others = ScenerySheets(icons);
  for (auto more : {IconSheets(icons, wardrobe, cast), PartSheets(), EffectSheets(icons)})
    others.insert(others.end(), more.begin(), more.end());

  std::vector<std::string> lines = BuildSheets(characters, folder, faults);
  const std::vector<SheetPlan> portraits = PortraitSheets(cast, characters, lines, folder);
  for (const auto& sheets : {others, portraits})
    for (std::string& text : BuildSheets(sheets, folder, faults)) lines.push_back(std::move(text));

  return lines;
}

void BuildPictures() {
  const std::filesystem::path folder = AssetsFolder() / "sheets";
  std::filesystem::create_directories(folder);
  TableComplaints complaints;
  const std::vector<std::string> lines = DrawSheets(folder, complaints.lines);
  RemoveOthers(lines, folder);
  Write(AssetsFolder() / "pictures.txt", lines);
  // What could be drawn is drawn. Whoever starts the game hears of the rest until it is mended.
  std::set<std::string> faults;
  for (const std::string& line : complaints.lines) faults.insert(line + "\n");
  Write(AssetsFolder() / "faults.txt", {faults.begin(), faults.end()});
}

}  // namespace

int main() {
  try {
    BuildPictures();
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
