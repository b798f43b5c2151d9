#pragma once

class GameplayPVE;
class HandController;
class Random;

// What a scripted player does in any battle: draws and plays cards, and taps.
class ScriptedHands {
 public:
  struct Rules {
    float secondsPerCard = 1.5f;
    bool placesByRole = true;
    float tapsPerSecond = 2;
    // He stacks a second copy rather than give it the plate that another kind of his deck will need.
    bool keepsRoom = false;
    // When his board is wiped he waits for a full hand, rather than let each new card die alone.
    bool regroups = false;
    bool usesAutoPlay = false;  // The game's own, for cards and taps. He only taps as well.
  };
  explicit ScriptedHands(Rules r) : rules(r) {}

  static void Draft(GameplayPVE& battle, Random& whim);  // Picks any cards, if the battle begins so.
  void Act(GameplayPVE& battle, float seconds);          // After each frame.
  void RestFromCards() { playsCards = false; }           // From now on he only taps.

 private:
  void PlayCards(GameplayPVE& battle, float seconds);
  bool PlaceAnyCard(HandController& hand) const;

  Rules rules;
  bool playsCards = true;
  bool isAutoPlayOn = false;
  bool isRegrouping = false;
  float untilCard = 0;
  float untilTap = 0;
};
