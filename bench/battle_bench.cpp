#include <benchmark/benchmark.h>

#include <optional>

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "board/card/card.h"
#include "data/player_data_controller.h"
#include "engine/base/random.h"
#include "engine/draw/screen.h"
#include "engine/system/app.h"
#include "passives/enum_to_class.h"
#include "records/ids/card_ids.h"
#include "scenes/board/battlefield.h"

namespace {

// Sixteen cards that strike each other without an end.
class FullBoards {
 public:
  FullBoards() : app({.hasWindow = false, .preferences = {}}) {
    AddSkills();
    Random::Game().Seed(1);
    app.world.ReplaceScene(
        [&](Node& scene) {
          battle.emplace(BuildBattlefield(scene, {.brainsCollector = scene.Add<BulkCollector>()}));
          battle->hand.getOppositionPlate = [this] { return &battle->enemy.PlateController(); };
          battle->enemy.getOppositionPlate = [this] { return &battle->hand.PlateController(); };
        },
        {});
    Fill(battle->hand);
    Fill(battle->enemy);
    for (int i = 0; i < 120; ++i) app.Step();
  }

  void OwnAllArtifacts() {
    app.world.KeptRoot().Build("player", [](Node& node) { node.Add<PlayerDataController>(); });
    app.world.KeptRoot().Build("artifacts", [](Node& node) { node.Add<ArtifactController>(); });
    ArtifactController& artifacts = *ArtifactController::Instance();
    artifacts.InitController({battle->enemy, battle->hand});
    for (const ArtifactId id : ArtifactFactory::Instance().ArtifactKeyList()) artifacts.AddArtifact(id, 5);
  }

  App app;
  int hits = 0;

 private:
  void Fill(CardPlayerController& side) {
    constexpr CardId Cards[] = {CardId::MsiaSlipperAuntie, CardId::FrdChef,       CardId::MsiaTehTariker,
                                CardId::MsiaAngpauBoy,     CardId::MsiaDurianBoy, CardId::FrdRichman,
                                CardId::MsiaCongkakGirl,   CardId::NeuPizzaBoy};
    for (const Plate* plate : side.PlateController().ActivePlates()) {
      const PlateData place{Cards[plate->Id()], plate->RowId(), plate->ColumnId(), 1};
      Card& card = *side.CreateCardToBoard(place, 1, 1, 0);
      card.Stats().health = NumberValueMag(Number(1e15));
      card.Damaged.Add([this](const DamagedInfo&) { ++hits; });
    }
  }

  std::optional<Battlefield> battle;
};

void FrameOfABattleWithFullBoards(benchmark::State& state) {
  FullBoards battle;
  if (state.range(0) > 0) battle.OwnAllArtifacts();
  for (auto _ : state) battle.app.Step();
  state.counters["hits a second"] = battle.hits / (static_cast<double>(state.iterations()) * FrameSeconds);
  state.counters["times real time"] =
      benchmark::Counter(static_cast<double>(state.iterations()) * FrameSeconds, benchmark::Counter::kIsRate);
}
BENCHMARK(FrameOfABattleWithFullBoards)->ArgName("artifacts")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// With a screen that nobody sees. Where the processor has to do the graphics card's work, that counts in.
void FrameOfABattleWithDrawing(benchmark::State& state) {
  FullBoards battle;
  Screen screen("bench", false);
  screen.Open();
  screen.DrawFrame();
  for (auto _ : state) {
    battle.app.Step();
    screen.DrawFrame();
  }
}
BENCHMARK(FrameOfABattleWithDrawing)->Unit(benchmark::kMillisecond);

}  // namespace
