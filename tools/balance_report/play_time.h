#pragma once

class App;

// Lets the game run for a scripted player, counts his time, and takes the gifts and dialogs that come unasked.
class PlayTime {
 public:
  static constexpr float StepSeconds = 0.05f;  // Coarser than a frame: a career has a hundred hours.

  explicit PlayTime(App& game) : app(game) {}

  void Step();
  void Wait(float seconds);
  void AwaitScene();  // That has been asked for.
  double Seconds() const { return played; }

 private:
  App& app;
  double played = 0;
  double nextLook = 0;
};
