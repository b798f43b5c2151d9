#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"
#include "records/ids/card_kinds.h"

class CardAnimation;
class EnemyController;
class PlateController;
struct CardGameStats;

namespace devtools {

// Brings enemies onto the board, beside the waves of the run.
class EnemyAITest : public Component {
 public:
  void SpawnHere(Vec2 pos);
  void DeckSpawn();
  void DeckSpawnDummy();
  void DeckSpawnDummy(int id);
  void SpawnWave();
  void SpawnBossWave(int id);  // The card of its boss.

  Ref<CardAnimation> target;  // Of a card that is on no plate.
  float speed = 0.35f;        // Seconds for its way.
  Ref<EnemyController> enemyController;
  Ref<PlateController> plateController;

 private:
  bool HasRoom() const;
  void Spawn(CardId id, const CardGameStats& stats);
};

}  // namespace devtools
