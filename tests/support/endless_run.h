#pragma once

#include "board/sides/hand_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/scene_builders.h"
#include "support/whole_game.h"

// A new player in front of the endless run.
class EndlessRun : public WholeGame {
 protected:
  EndlessRun() { Enter(); }

  void Enter() {
    app.world.ReplaceScene(BuildEndless, {});
    Run(0.1f);
  }

  static EndlessGameplay& Mode() { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }
  static HandController& Hand() { return *Mode().Parts().hand; }
};
