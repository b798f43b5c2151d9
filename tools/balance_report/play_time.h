#pragma once

class App;

// Lets the game run for a scripted player, counts his time, and takes the gifts, dialogs and lessons that come unasked.
class PlayTime {
 public:
  static constexpr float StepSeconds = 0.05f;  // Coarser than a frame: a career has a hundred hours.

  explicit PlayTime(App& game) : app(game) {}

  void Step();
  void Learn();  // A step of the pupil instead. It takes longer.
  void Wait(float seconds);
  void AwaitScene();  // That has been asked for.
  void Settle();      // Until nothing comes unasked any more.
  double Seconds() const { return played; }

 private:
  App& app;
  double lastInterruption = 0;
  double played = 0;
  double nextLook = 0;
};
