// Shows any scene of the game, in a window or as a picture.
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <stdexcept>
#include <string>

#include "artifacts/artifact_composer.h"
#include "cards/catalogue/card_factory.h"
#include "data/player_data_controller.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "gallery.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"
#include "script.h"

namespace {

constexpr const char* Usage =
    R"(./preview SCENE [--shot FILE.png] [--at SECONDS] [--do STEPS] [--scale N] [--size WxH] [--data FOLDER]

  --shot   draws the scene into a picture, without a window
  --at     how long it runs before that, after the steps (1 second)
  --do     what a player does first: "click 640,360; wait 0.5; drag 100,100 300,200; key Escape";
           also press, move, release X,Y, wheel LINES, type TEXT and shot FILE.png
  --scale  pixels per unit of the canvas, for dense screens
  --size   of the window
  --data   where the player's files lie; otherwise a folder that is thrown away
  --owns   gives the player so many copies of every card, and something to spend

Scenes:
)";

struct Wishes {
  std::string scene, shot, steps, data;
  float seconds = 1;
  int copies = 0;
  Vec2 pixels = CanvasSize;
};

Vec2 ReadSize(const std::string& text) {
  const size_t cross = text.find('x');
  if (cross == std::string::npos) throw std::runtime_error("--size is written 1920x1080");
  return {std::stof(text.substr(0, cross)), std::stof(text.substr(cross + 1))};
}

Wishes Read(int argc, char** argv) {
  Wishes wishes;
  for (int i = 1; i < argc; ++i) {
    const std::string option = argv[i];
    if (!option.starts_with("--")) {
      wishes.scene = option;
      continue;
    }
    if (++i == argc) throw std::runtime_error(option + " needs a value");
    const std::string value = argv[i];
    if (option == "--shot") {
      wishes.shot = value;
    } else if (option == "--at") {
      wishes.seconds = std::stof(value);
    } else if (option == "--do") {
      wishes.steps = value;
    } else if (option == "--scale") {
      wishes.pixels = CanvasSize * std::stof(value);
    } else if (option == "--size") {
      wishes.pixels = ReadSize(value);
    } else if (option == "--data") {
      wishes.data = value;
    } else if (option == "--owns") {
      wishes.copies = std::stoi(value);
    } else {
      throw std::runtime_error("there is no option " + option);
    }
  }
  return wishes;
}

// The player's own files are never touched.
class DataFolder {
 public:
  explicit DataFolder(std::filesystem::path wanted) : folder(std::move(wanted)), isThrownAway(folder.empty()) {
    if (isThrownAway) {
      std::string name = std::filesystem::temp_directory_path() / "picnic-preview-XXXXXX";
      if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the player's files: " + name);
      folder = name;
    }
    setenv("XDG_DATA_HOME", std::filesystem::absolute(folder).c_str(), 1);
  }
  ~DataFolder() {
    std::error_code ignored;  // What is left lies among the temporary files.
    if (isThrownAway) std::filesystem::remove_all(folder, ignored);
  }

 private:
  std::filesystem::path folder;
  bool isThrownAway;
};

void GiveCards(int copies) {
  constexpr int HighestLevel = 9;
  auto& player = *PlayerDataController::Instance();
  OrderedMap<CardId, int> cards;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    cards[card.key] = copies;
    player.SetCardUpgradeLevel(card.key, 1 + ToInt(card.key) % HighestLevel);
  }
  player.BulkAddCard(cards);
  for (const ArtifactId id : ArtifactComposer::AllArtifacts()) {
    if (ToInt(id) % 3 > 0) player.Data().artifactsDict[id] = 1;
  }
  player.AddToGem(1280);
  player.AddToBookNeutral(640);
  player.AddToBookEpic(176);
  player.AddToBookLegendary(96);
  player.AddToBookZhuangBi(14);
}

int Show(const Wishes& wishes) {
  const DataFolder data(wishes.data);
  const bool hasWindow = wishes.shot.empty() && wishes.steps.empty() && !wishes.scene.empty();
  App::Settings settings{.title = "Brainy Picnic: " + wishes.scene, .hasWindow = hasWindow, .preferences = {}};
  if (!wishes.data.empty()) settings.preferences = device::DataFolder() / "preferences.txt";
  App app(settings);
  AddAllScenes(app.scenes);
  AddGallery(app.scenes);
  if (!app.scenes.Has(wishes.scene)) {
    std::cerr << Usage;
    for (const std::string& name : app.scenes.Names()) std::cerr << "  " << name << "\n";
    return wishes.scene.empty() ? 0 : 1;
  }
  if (wishes.scene != FirstScene) MakeLongLivedObjects();
  if (wishes.copies > 0) GiveCards(wishes.copies);
  app.scenes.Load(wishes.scene);
  if (hasWindow) {
    app.Run();
    return 0;
  }
  Wait(app, 0.1f);
  Play(app, wishes.steps);
  Wait(app, wishes.seconds);
  if (!wishes.shot.empty()) app.SavePicture(wishes.shot, wishes.pixels);
  app.SetPaused(true);  // Saves, as closing the window does.
  return 0;
}

}  // namespace

int main(int argc, char** argv) {
  try {
    return Show(Read(argc, argv));
  } catch (const std::exception& error) {
    std::cerr << "preview: " << error.what() << "\n";
    return 1;
  }
}
