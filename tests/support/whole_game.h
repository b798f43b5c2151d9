#pragma once

#include <gtest/gtest.h>

#include "data/player.h"
#include "engine/base/random.h"
#include "engine/system/preferences.h"
#include "meta/days/daily_controller.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/sight.h"
#include "robot/typical_player.h"

// The game as it is played, with a new player past his lessons and without a window, on a Wednesday at noon. No scene
// is entered yet.
//   robot::BecomeTypicalPlayer(120);
//   game.Enter(SceneId::Deck);
//   Press("Decks");
//   game.Restart(SceneId::Deck, 3h);
//   EXPECT_TRUE(Sees("Deck 1"));
class WholeGame : public testing::Test {
 protected:
  // Both would stand in front of every test.
  WholeGame() {
    robot::SkipLessons();
    DailyController::disable = true;
  }

  static void Run(float seconds) { robot::Wait(seconds); }
  // Ends the test with the list of what can be pressed when this cannot.
  static void Press(std::string_view control) { robot::Press(control); }
  static void Press(Key key) { robot::Press(key); }
  static bool Sees(std::string_view text) { return robot::Sees(text); }

  robot::Game game{{.seed = 1}};
  App& app = game.GetApp();
};
