#include "robot/game.h"

#include <cstdlib>
#include <ctime>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "core/util/rngsus.h"
#include "engine/base/random.h"
#include "engine/system/clock.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"
#include "robot/hand.h"
#include "robot/temporary_folder.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"

namespace fs = std::filesystem;

namespace robot {

namespace {

constexpr float StartSeconds = 0.1f;

// Far from the turn of a day, a week and a month, in every time zone.
std::chrono::system_clock::time_point WednesdayNoon() {
  std::tm noon{};
  noon.tm_year = 2026 - 1900;
  noon.tm_mon = 5;
  noon.tm_mday = 10;
  noon.tm_hour = 12;
  noon.tm_isdst = -1;
  return std::chrono::system_clock::from_time_t(std::mktime(&noon));
}

}  // namespace

Game::Game(Settings wishes) : settings(std::move(wishes)) {
  UseFolder();
  if (settings.seed) {
    Random::Game().Seed(*settings.seed);
    Random::Looks().Seed(*settings.seed);
    RNGsus::UseSeed(settings.seed);
    if (!settings.hasWindow && settings.data.empty()) Clock::Get().StopAt(WednesdayNoon());
  }
  Launch(settings.beginsAtGates);
}

Game::~Game() {
  app.reset();
  Preferences::Get().Open({});
  RNGsus::UseSeed({});
  unsetenv("XDG_DATA_HOME");
  std::error_code ignored;  // What is left lies among the temporary files.
  if (settings.data.empty()) fs::remove_all(folder, ignored);
}

void Game::UseFolder() {
  folder = settings.data.empty() ? MakeTemporaryFolder() : fs::absolute(settings.data);
  setenv("XDG_DATA_HOME", folder.c_str(), 1);
  file = device::DataFolder() / "preferences.txt";
  if (!settings.data.empty() && !device::ClaimDataFolder()) {
    throw std::runtime_error("A running game has the files in " + folder.string());
  }
}

void Game::Launch(bool isAtGates) {
  app.emplace(App::Settings{.hasWindow = settings.hasWindow,
                            .preferences = file,
                            .showsSteps = settings.showsSteps,
                            .pictureSize = settings.pictureSize});
  AddAllScenes(app->scenes);
  if (settings.addMoreScenes) settings.addMoreScenes(app->scenes);
  if (!isAtGates) MakeLongLivedObjects();
}

void Game::Relaunch(std::string_view scene) {
  Launch(scene == FirstScene);
  Enter(scene);
}

void Game::Enter(std::string_view scene) {
  if (!app->scenes.Has(scene)) throw std::runtime_error("There is no scene \"" + std::string(scene) + "\"");
  app->scenes.Load(scene);
  Wait(StartSeconds);
}

void Game::MoveClock(std::chrono::seconds span) { Clock::Get().StopAt(Clock::Get().Wall() + span); }

void Game::Sleep(std::chrono::seconds span) {
  const Clock fellAsleep = Clock::Get();
  MoveClock(span);
  app->WakeFromSleep(fellAsleep);
  Wait(StartSeconds);
}

void Game::Restart(std::string_view scene, std::chrono::seconds later) {
  app->End();
  app.reset();
  MoveClock(later);
  Relaunch(scene);
}

std::string Game::FileOnDisk() const {
  Preferences::Get().Flush();
  return (std::ostringstream() << std::ifstream(file).rdbuf()).str();
}

void Game::RestartFrom(const std::string& fileOnDisk, std::string_view scene) {
  app.reset();
  Preferences::Get().Flush();  // What dying objects have asked for must not come later.
  fs::remove(file);
  if (!fileOnDisk.empty()) std::ofstream(file) << fileOnDisk;
  Relaunch(scene);
}

}  // namespace robot
