#pragma once

class GameplayPVE;
class HandController;

// What a scripted player does in any battle: draws and plays cards, and taps.
class ScriptedHands {
 public:
  struct Rules {
    float secondsPerCard = 1.5f;
    bool placesByRole = true;
    float tapsPerSecond = 2;
  };
  explicit ScriptedHands(Rules r) : rules(r) {}

  void Act(GameplayPVE& battle, float seconds);  // After each frame.

  // He stacks a second copy rather than give it the plate that another kind of his deck will need.
  bool keepsRoom = false;

 private:
  bool PlaceAnyCard(HandController& hand) const;

  Rules rules;
  float untilCard = 0;
  float untilTap = 0;
};
