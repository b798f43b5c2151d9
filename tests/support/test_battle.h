#pragma once

#include <gtest/gtest.h>

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/plates/game_queue.h"
#include "cards/catalogue/card_factory.h"
#include "cards/decks/deck_composer.h"
#include "engine/base/random.h"
#include "engine/system/app.h"
#include "records/ids/card_ids.h"
#include "scenes/board/battlefield.h"
#include "support/test_cards.h"

// A real battle without a mode: both sides, an endless purse, and whatever cards a test puts down. Their numbers are
// the tests' own.
class TestBattle : TestCards {
 public:
  explicit TestBattle(uint64_t seed = 1) : app({.hasWindow = false, .preferences = {}}) {
    Random::Game().Seed(seed);
    app.world.ReplaceScene(
        [&](Node& scene) {
          battle.emplace(BuildBattlefield(scene, {.brainsCollector = scene.Add<BulkCollector>()}));
          battle->hand.getOppositionPlate = [this] { return &Enemies(); };
          battle->enemy.getOppositionPlate = [this] { return &Own(); };
        },
        {});
    battle->hand.Deck().Init(Deck{CardId::NeuPizzaBoy});
    Run(0.1f);
  }

  void Run(float seconds) {
    for (float t = 0; t < seconds; t += 1 / 60.f) app.Step();
  }

  HandController& Hand() { return battle->hand; }
  EnemyController& Enemy() { return battle->enemy; }
  PlateController& Own() { return battle->hand.PlateController(); }
  PlateController& Enemies() { return battle->enemy.PlateController(); }

  // Stands ready when this returns.
  Card& PutOwn(CardId id, int plate, float health = 1) { return Put(battle->hand, id, plate, health); }
  Card& PutEnemy(CardId id, int plate, float health = 1) { return Put(battle->enemy, id, plate, health); }

  App app;
  std::optional<Battlefield> battle;

 private:
  Card& Put(CardPlayerController& side, CardId id, int plateId, float health) {
    const Plate& plate = side.PlateController().GetPlate(plateId);
    Card* card = side.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), health}, 1, 1, 0);
    for (int i = 0; i < 600 && !card->IsReady(); ++i) app.Step();
    EXPECT_TRUE(card->IsReady());
    return *card;
  }
};
