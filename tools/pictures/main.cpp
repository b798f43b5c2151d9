#include <filesystem>
#include <fstream>
#include <iostream>

#include "characters.h"
#include "effects.h"
#include "icons.h"
#include "parts.h"
#include "portraits.h"
#include "scenery.h"

namespace {

// Draws all pictures of the game that have changed.
void BuildPictures(const std::filesystem::path& assets) {
  const std::filesystem::path folder = assets / "sheets";
  std::filesystem::create_directories(folder);
  const IconSets icons;
  const Wardrobe wardrobe(icons);
  const Table cast = ReadTable("looks/cast.json");

  const std::vector<Sheet> characters = CharacterSheets(wardrobe, cast);
  std::vector<Sheet> others = ScenerySheets(icons);
  for (auto more : {IconSheets(icons, wardrobe, cast), PartSheets(), EffectSheets(icons)})
    others.insert(others.end(), more.begin(), more.end());

  std::vector<std::string> lines = BuildSheets(characters, folder);
  const std::vector<Sheet> portraits = PortraitSheets(cast, characters, lines, folder);
  for (const auto& sheets : {others, portraits})
    for (std::string& text : BuildSheets(sheets, folder)) lines.push_back(std::move(text));

  std::ofstream list(assets / "pictures.txt", std::ios::binary);
  for (const std::string& text : lines) list << text;
  if (!list.flush()) throw std::runtime_error("cannot write " + (assets / "pictures.txt").string());
}

}  // namespace

int main(int argc, char** argv) {
  if (argc != 2) {
    std::cerr << "build-pictures FOLDER\n";
    return 1;
  }
  try {
    BuildPictures(argv[1]);
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
