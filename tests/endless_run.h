/*
 * Puts a fresh endless run into an app without a window. The wipe of the preferences and the fixed
 * seed come before the scene is built, so tests start alike, and Run then moves time by hand.
 */
#pragma once

#include <gtest/gtest.h>

#include "board/hand_controller.h"
#include "data/player_data_controller.h"
#include "engine/app.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "modes/endless_gameplay.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"
#include "scenes/scene_builders.h"

// A new player in front of the endless run.
class EndlessRun : public testing::Test {
 protected:
  EndlessRun() : app({.hasWindow = false, .preferences = {}}) {
    Preferences::Get().DeleteAll();
    Random::Game().Seed(1);
    AddAllScenes(app.scenes);
    MakeLongLivedObjects();
    Enter();
  }
  ~EndlessRun() override { Preferences::Get().DeleteAll(); }

  void Enter() {
    app.world.ReplaceScene(BuildEndless, {});
    Run(0.1f);
  }
  void Run(float seconds) {
    // Zero seconds give no step, and the smallest positive time gives one.
    for (float t = 0; t < seconds; t += 1 / 60.f) app.Step();
  }

  // The cast is unchecked, so the endless scene has to be the current one.
  static EndlessGameplay& Mode() { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }
  static HandController& Hand() { return *Mode().Parts().hand; }
  static PlayerDataController& Player() { return *PlayerDataController::Instance(); }

  App app;
};
