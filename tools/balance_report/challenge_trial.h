#pragma once

#include "data/player_runtime_data.h"
#include "engine/base/random.h"
#include "modes/challenges/custom_wave_data.h"
#include "robot/game.h"

// One challenge, fought again and again by the typical player of the stage that it is meant for.
class ChallengeTrial {
 public:
  ChallengeTrial(const SO_CustomWaveData& challenge, uint64_t seed);

  // The decks that he could bring. All of their cards have the level of those in his own.
  Deck OwnDeck() const { return ownDeck; }
  Deck CarelessDeck();                          // Any of his cards, others each time.
  Deck DeckWith(const Deck& favourites) const;  // The first of these friends that he has, and his own neutrals.

  struct Outcome {
    bool isWon = false;
    float seconds = 0;
  };
  // Against enemies that are so many levels stronger than the challenge has them. The draft ignores the deck.
  Outcome Fight(const Deck& deck, double extraLevels);

 private:
  void Enter();

  robot::Game game;
  const SO_CustomWaveData& original;
  SO_CustomWaveData fought;
  Deck ownDeck;
  Random whim;
};
