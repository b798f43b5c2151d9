#include <SDL.h>
#include <unistd.h>

#include <cstdio>
#include <exception>
#include <filesystem>
#include <optional>
#include <stdexcept>

#include "engine/base/log.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "scenes/all_scenes.h"
#include "scenes/shell/trouble_dialogs.h"

namespace {

// Without pictures and fonts there would be a window, but nothing in it.
void CheckAssets() {
  for (const char* name : {"pictures.txt", "fonts"}) {
    const std::filesystem::path path = AssetsFolder() / name;
    if (!std::filesystem::exists(path)) throw std::runtime_error(path.string() + " is missing. ./play makes it anew.");
  }
}

bool Play() {
  if (isatty(STDERR_FILENO)) KeepInfoOffStandardError();  // That is the player's terminal. A file gets every line.
  CheckAssets();
  App app({});
  AddAllScenes(app.scenes);
  CheckTables();
  app.scenes.Load(FirstScene);
  return app.Run();
}

// Nothing when the game was played, and saved at its end.
std::optional<LastWords> PlayOrExplain() {
  try {
    if (Play()) return std::nullopt;
    return LastWords{"Saving failed",
                     "Your latest progress could not be saved. Next time you continue from the last save that worked. "
                     "Please check that the disk has free space.",
                     device::DataFolder().string()};
  } catch (const TableError& error) {
    return LastWords{"Broken game file",
                     "Brainy Picnic cannot run with this file of its content folder. Please correct it and start "
                     "again. Your saved game is safe.",
                     error.what()};
  } catch (const std::exception& error) {
    return LastWords{"No picnic just now", "Brainy Picnic cannot run. Your saved game is safe.", error.what()};
  }
}

// Whoever has started the game from a menu sees no standard error.
void Show(const LastWords& words) {
  try {
    CheckAssets();
    App app({.preferences = {}, .usesDataFolder = false});
    app.scenes.Add("last words", [&words](Node& root) { BuildLastWords(root, words); }, {"scenery/lawn", "ui/paper"});
    app.scenes.Load("last words");
    app.Run();
  } catch (const std::exception&) {
    // Our own dialog needs what is broken, too.
    const std::string text = words.text + "\n\n" + words.detail;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, words.title.c_str(), text.c_str(), nullptr);
  }
}

}  // namespace

int main() {
  const std::optional<LastWords> words = PlayOrExplain();
  if (!words) return 0;
  std::fprintf(stderr, "%s\n%s\n", words->text.c_str(), words->detail.c_str());
  if (!App::WasToldToEnd()) Show(*words);
  return 1;
}
