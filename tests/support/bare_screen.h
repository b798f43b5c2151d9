#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/system/app.h"

// An empty scene without a game behind it, and a log for what the things put into it have to tell.
class BareScreen : public testing::Test {
 protected:
  static constexpr float LongEnough = 1;  // For every clip and fade.

  void Wait(float seconds) {
    for (float waited = 0; waited < seconds - 0.001f; waited += 0.05f) app.Step(0.05f);
  }
  void Press(Key key) {
    app.input.PressKey(key);
    app.Step();
  }
  std::vector<std::string> Happened() { return std::exchange(log, {}); }

  App app{{.hasWindow = false, .preferences = {}}};
  Node& Scene() { return app.world.SceneRoot(); }
  std::vector<std::string> log;
};
