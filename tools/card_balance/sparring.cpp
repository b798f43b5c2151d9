#include "card_balance/sparring.h"

#include <array>
#include <optional>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_factory.h"
#include "engine/base/random.h"
#include "engine/system/app.h"
#include "records/ids/card_ids.h"
#include "scenes/board/battlefield.h"

namespace {

using enum CardId;

constexpr float BattleSeconds = 1800, StepSeconds = 0.05f, DrawSeconds = 12;
constexpr double EnemyHealth = 0.4, EnemyAttack = 2;  // Times those of a card of the same level.
constexpr size_t FrontPlate = 3, BackPlate = 2;

using Side = std::array<CardId, 8>;  // By plate.
constexpr Side Mates = {MsiaDurianBoy, FrdRichman,   NeuPizzaBoy,    NeuPizzaBoy,
                        FrdChef,       FrdTaekwando, MsiaTehTariker, MsiaCongkakGirl};
constexpr Side Enemies = {Undefined,         Undefined, MsiaAngpauBoy,       MsiaDurianBoy,
                          MsiaSlipperAuntie, Undefined, MsiaNasiLemakTosser, Undefined};

Card& Put(CardPlayerController& side, CardId id, const Plate& plate, double statsFactor, int skillLevel) {
  return *side.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), 1}, 1, statsFactor, skillLevel);
}

void SendWave(EnemyController& side) {
  for (const Plate* plate : side.PlateController().ActivePlates()) {
    const CardId id = Enemies.at(static_cast<size_t>(plate->Id()));
    if (id == Undefined) continue;
    NumberValueMag& attack = Put(side, id, *plate, EnemyHealth, 0).Stats().Attack();
    attack.SetValue(attack.Value() * (EnemyAttack / EnemyHealth));
  }
}

}  // namespace

SparringResult Spar(CardId card, int skillLevel) {
  App app({.hasWindow = false, .preferences = {}});
  Random::Game().Seed(1);
  std::optional<Battlefield> battle;
  app.world.ReplaceScene(
      [&](Node& scene) {
        battle.emplace(BuildBattlefield(scene, {.brainsCollector = scene.Add<BulkCollector>()}));
        battle->hand.getOppositionPlate = [&] { return &battle->enemy.PlateController(); };
        battle->enemy.getOppositionPlate = [&] { return &battle->hand.PlateController(); };
      },
      {});
  const size_t place = CardFactory::Instance().GetRole(card) == CardRole::Tank ? FrontPlate : BackPlate;
  std::array<float, 8> waits{};
  SparringResult result;
  battle->hand.CardTrueKilled.Add([&result](Card&, bool isForced) { result.losses += !isForced; });
  for (float time = 0; time < BattleSeconds; time += StepSeconds) {
    app.Step(StepSeconds);
    for (const Plate* plate : battle->hand.PlateController().GetEmptyPlates()) {
      const auto id = static_cast<size_t>(plate->Id());
      if ((waits.at(id) -= StepSeconds) > 0) continue;
      waits[id] = DrawSeconds;
      const bool isItsPlace = id == place;
      Put(battle->hand, isItsPlace ? card : Mates[id], *plate, 1, isItsPlace ? skillLevel : 0);
    }
    if (!battle->enemy.PlateController().IsEmpty()) continue;
    SendWave(battle->enemy);
    ++result.waves;
  }
  return result;
}
