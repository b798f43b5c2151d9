/*
 * Puts single enemies, waves and boss waves onto the enemy's plates. Single cards go through Spawn
 * to CreateEnemy, waves through SpawnWave of the enemy controller; both ways first ask HasRoom,
 * because an enemy's plan needs an empty plate. SpawnHere stands apart: it moves a card that
 * already exists and lets it appear on arrival.
 */
#include "devtools/battle/enemy_ai_test.h"

#include "board/card/card_animation.h"
#include "board/plates/plate.h"
#include "board/plates/plate_controller.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/wave_data.h"
#include "board/stats/stats.h"
#include "cards/catalogue/card_factory.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "modes/waves/boss_waves.h"
#include "records/ids/card_ids.h"

namespace devtools {

namespace {

using enum CardId;

constexpr int World = 0;
constexpr int SmallestWave = 4;
constexpr CardId Bosses[] = {MsiaBoss,   MsiaMusangKing, MsiaHangTiger, HawaiiDrumFlamer, HawaiiOilmon, HawaiiSurfmon,
                             HawaiiLono, SeabieSnipper,  EggyPtah,      EggyTefnut,       EggyMinato};

EnemyInWaveData Plan(CardId id, const CardGameStats& stats, const PlateController& plates) {
  // Needs at least one empty plate, as the plate found is used unchecked. The stats are copied, so
  // a caller may pass a temporary.
  return {.id = id, .plateId = plates.GetAnyEmptyPlate()->Id(), .stats = std::make_shared<CardGameStats>(stats)};
}

}  // namespace

void EnemyAITest::SpawnHere(Vec2 pos) {
  // The callback holds the card itself and not this component, so the card must live until the
  // move has ended.
  target->MoveTo(pos, speed, [&card = *target] { card.DoSpawn(); });
}

void EnemyAITest::DeckSpawn() { Spawn(NeuPizzaBoy, CardGameStats::Any()); }

void EnemyAITest::DeckSpawnDummy() { Spawn(NeuPizzaBoy, CardGameStats::Dummy()); }

void EnemyAITest::DeckSpawnDummy(int id) {
  // The number may be any, so the catalogue is asked before it is used as a card.
  if (!CardFactory::Instance().Find(static_cast<CardId>(id))) return LogInfo(Format("There is no card {0}.", id));
  Spawn(static_cast<CardId>(id), CardGameStats::Dummy());
}

void EnemyAITest::SpawnWave() {
  if (!HasRoom()) return;
  std::vector<EnemyInWaveData> enemies(Random::Game().Int(SmallestWave, plateController->EmptyPlatesLeft()));
  for (EnemyInWaveData& enemy : enemies) enemy = Plan(FrdFisherman, CardGameStats::Any(), *plateController);
  enemyController->SpawnWave(std::make_shared<WaveData>(World, std::move(enemies)));
}

void EnemyAITest::SpawnBossWave(int id) {
  const auto boss = static_cast<CardId>(id);
  // A card that is not among the bosses ends here without a message. Only for a real boss is
  // HasRoom asked, which logs a full board itself.
  if (std::ranges::count(Bosses, boss) == 0 || !HasRoom()) return;
  BossWave wave = ComposeBossWave(boss, *plateController, World, 1);
  enemyController->SpawnWave(std::make_shared<WaveData>(World, std::move(wave.enemies)));
}

bool EnemyAITest::HasRoom() const {
  if (plateController->IsFull()) LogInfo("No plate is empty.");
  // Asking also logs the refusal, so callers just return.
  return !plateController->IsFull();
}

void EnemyAITest::Spawn(CardId id, const CardGameStats& stats) {
  if (!HasRoom()) return;
  EnemyInWaveData enemy = Plan(id, stats, *plateController);
  enemyController->CreateEnemy(enemy);
}

}  // namespace devtools
