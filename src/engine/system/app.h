#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/event.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"

class Screen;

// A frame as long as on most monitors: what tests and tools step.
constexpr float FrameSeconds = 1 / 60.f;

// The running program: a window or none, and the frames.
class App {
 public:
  struct Settings {
    std::string title = "Brainy Picnic";
    bool hasWindow = true;              // Without one the caller steps the frames and their clock.
    std::filesystem::path preferences;  // Empty: in the user's data folder; without a window, in memory.
  };

  explicit App(const Settings& settings);
  ~App();
  static App& Get();

  // Frames until somebody quits. Closing the window and SIGTERM, SIGINT, SIGHUP pause the game first.
  void Run();
  // One frame, as long as it is told. Nothing is drawn.
  void Step(float seconds = FrameSeconds);
  void Quit() { isQuitting = true; }
  bool IsQuitting() const { return isQuitting; }
  // Lets everybody save for the last time. Run ends with it.
  void End();

  void SetWindowWidth(int pixels);  // 0: the whole monitor.
  // At most so many frames a second.
  void SetFrameRate(int frames) { frameRate = frames; }

  // A paused game does not tick. Minimising pauses.
  void SetPaused(bool paused);

  // Draws the scene as it is, as a window of this size shows it.
  void SavePicture(const std::filesystem::path& file, Vec2 pixels = CanvasSize);

  // Once a minute while the game runs: time to save, without a pause.
  Event<> MinutePassed;

  Input input;
  World world;
  Scenes scenes;

 private:
  void HandleEvents(class WindowInput& pointer);

  Settings settings;
  std::unique_ptr<Screen> screen;  // None until something is drawn.
  int frameRate = 60;
  bool isQuitting = false;
  bool isPaused = false;
  double minute = 0;
};
