#pragma once

#include <functional>
#include <string>

#include "core/util/object_pool.h"

class Card;

// The pool of one side's card objects. They all move at its speed.
class CardSpawner {
 public:
  void Init(Node& spawnRoot, Node::Builder cardPrefab, std::string naming);

  // An idle object. The callback is only for one that had to be made.
  Card& CreateCard(const std::function<void(Card&)>& newCardCallback);
  void SetAnimSpeedOfInstance(Card& card) const;
  void SetCardAnimSpeed(float value);
  void ResetSpawner() { objectPooler.ReturnAll(); }

 private:
  ObjectPoolConfig config;
  ObjectPoolController objectPooler;
  float cardAnimSpeed = 1;
};
