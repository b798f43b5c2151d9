#pragma once

#include "cards/catalogue/card_data.h"

// A card's values as its details show them: those of the catalogue, and what the upgrades up to a level make of them.
// On a board a card has other ones.
struct CardInfoStats {
  template <class T>
  struct Stat {
    T original = 0;
    T value = 0;
    T bonus = 0;  // 0.1: ten percent more.

    bool Differs() const { return value != original; }
  };

  explicit CardInfoStats(const CardStats& stats, int level = 1);

  Stat<double> health;
  Stat<double> attack;
  Stat<float> attackTime;
  Stat<float> critChance;
  Stat<float> critDamage;
};
