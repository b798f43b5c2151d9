#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

#include "engine/system/app.h"
#include "records/ids/scene_ids.h"

namespace robot {

// The whole game for a tool or a test, on files of its own. The player's are never touched.
class Game {
 public:
  struct Settings {
    // One seed gives one game: it fixes all rolls and, without a window or kept files, the day and the hour.
    std::optional<uint64_t> seed{};
    std::filesystem::path data{};  // Empty: a folder that is thrown away.
    bool hasWindow = false;
    bool showsSteps = false;  // In that window.
    Vec2 pictureSize = CanvasSize;
    bool beginsAtGates = false;  // As the real program does: its loader makes the long-lived objects.
    std::function<void(Scenes&)> addMoreScenes{};
  };
  // No scene is loaded yet. Throws std::runtime_error when a running game has the folder.
  explicit Game(Settings wishes);
  ~Game();
  Game(const Game&) = delete;

  // The same address after a restart.
  App& GetApp() { return *app; }
  // At once, without a cover. Its objects have started afterwards.
  void Enter(std::string_view scene);

  // Sets the wall clock forward, or back, while the game runs.
  void MoveClock(std::chrono::seconds span);
  // The computer sleeps, and the game with it.
  void Sleep(std::chrono::seconds span);
  // Closes the game as a player does, and starts it again so much later.
  void Restart(std::string_view scene = SceneId::Title, std::chrono::seconds later = {});
  // The game gets no time to save: what it has not asked to be written is lost.
  void RestartAfterPowerCut(std::string_view scene = SceneId::Title) { RestartFrom(FileOnDisk(), scene); }

  // The player's file, with all that was asked to be written. Empty before the first time.
  std::string FileOnDisk() const;
  void RestartFrom(const std::string& fileOnDisk, std::string_view scene = SceneId::Title);

 private:
  void UseFolder();
  void Launch(bool isAtGates);
  void Relaunch(std::string_view scene);

  Settings settings;
  std::filesystem::path folder, file;
  std::optional<App> app;
};

}  // namespace robot
