#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/base/event.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"

class Clock;
class Screen;
class DesktopWindow;

// A frame as long as on most monitors: what tests and tools step.
constexpr float FrameSeconds = 1 / 60.f;

// The running program: a window or none, and the frames.
class App {
 public:
  struct Settings {
    std::string title = "Brainy Picnic";
    bool hasWindow = true;              // Without one the caller steps the frames and their clock.
    std::filesystem::path preferences;  // Empty: in the user's data folder; without a window, in memory.
    bool usesDataFolder = true;         // Not so a window that only says why the game cannot run.
    bool showsSteps = false;            // The caller steps the frames, and the window shows each for its time.
    Vec2 pictureSize = CanvasSize;      // In pixels.
  };

  explicit App(const Settings& settings);
  ~App();
  static App& Get();

  // Frames until somebody quits or a signal (SIGTERM, SIGINT, SIGHUP) ends it, and then the last save: false when that
  // has failed. Minimised, the game plays on unseen and unheard.
  bool Run();
  static bool WasToldToEnd();  // By a signal: nobody may be there to answer a window.
  // One frame, as long as it is told. Nothing is drawn, unless steps are shown.
  void Step(float seconds = FrameSeconds);
  void Quit() { isQuitting = true; }
  void CloseWindow();                      // The player has clicked its X.
  std::function<bool()> mayCloseWindow{};  // False when he is to be asked first.
  bool IsQuitting() const { return isQuitting; }
  // Lets everybody save for the last time. Run ends with it. False when that has failed.
  bool End();

  bool IsSeen() const;               // Not while it is minimised.
  DesktopWindow* OwnWindow() const;  // None while there is nothing to see.
  // At most so many frames a second.
  void SetFrameRate(int frames) { frameRate = frames; }
  // While somebody can see the game.
  void KeepScreenAwake(bool isAwake) { keepsScreenAwake = isAwake; }

  // A paused game does not tick.
  void SetPaused(bool paused);
  // The computer gives no warning of its sleep, so that pause is made up for on waking, by the clock as it stood then.
  void WakeFromSleep(const Clock& fellAsleep);

  // Draws the scene as it is, as a window of this size shows it.
  void SavePicture(const std::filesystem::path& file, Vec2 pixels);
  void SavePicture(const std::filesystem::path& file) { SavePicture(file, settings.pictureSize); }

  // Once a minute while the game runs: time to save, without a pause.
  Event<> MinutePassed;

  Input input;
  World world;
  Scenes scenes;

 private:
  void OpenWindow();
  void Advance(float seconds);
  void CatchUp(double seconds);
  void HandleEvents(class WindowInput* pointer);  // None: the real one does nothing.
  void ShowFrame(double began);

  Settings settings;
  std::unique_ptr<Screen> screen;  // None until something is drawn.
  int frameRate = 60;
  bool keepsScreenAwake = false;
  bool isQuitting = false;
  bool isPaused = false;
  double minute = 0;
  double waited = 0;  // Seconds of the last frame, with nothing to do.
};
