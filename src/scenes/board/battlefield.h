#pragma once

#include "board/drops/brains.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"

class DrawLimit;
class PlayerDeck;

// The board that every battle is fought on, with both sides and what serves them. The mode comes after it and puts them
// to work.
struct Battlefield {
  Node& field;  // Blankets, plates and characters. It can shrink while a sheet is open.
  HandController& hand;
  EnemyController& enemy;
  PlayerDeck& deck;
  DrawLimit& drawLimit;
  BulkController& brains;
};

struct BattlefieldFields {
  EnemyController::WaveSettings waves{};
  Ref<BulkCollector> brainsCollector{};
};

Battlefield BuildBattlefield(Node& scene, const BattlefieldFields& fields);
