#pragma once

#include <gtest/gtest.h>

#include "data/player_data_controller.h"
#include "engine/base/random.h"
#include "engine/system/app.h"
#include "engine/system/preferences.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"

// The game as it is played, with a new player and without a window.
class WholeGame : public testing::Test {
 protected:
  WholeGame() : app({.hasWindow = false, .preferences = {}}) {
    Preferences::Get().DeleteAll();  // Another test may have played.
    Random::Game().Seed(1);
    AddAllScenes(app.scenes);
    MakeLongLivedObjects();
  }
  ~WholeGame() override { Preferences::Get().DeleteAll(); }

  void Run(float seconds) {
    for (float t = 0; t < seconds; t += 1 / 60.f) app.Step();
  }

  static PlayerDataController& Player() { return *PlayerDataController::Instance(); }

  App app;
};
