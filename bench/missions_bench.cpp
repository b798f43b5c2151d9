#include <benchmark/benchmark.h>

#include "board/card/card.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "engine/system/app.h"
#include "meta/days/daily_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"
#include "tutorials/scripts/scripts.h"

namespace {

// A board that kills at the first blow, so that there is as much to count as can be.
void FrameOfARunWithMissions(benchmark::State& state) {
  App app({.hasWindow = false, .preferences = {}});
  Random::Game().Seed(1);
  AddAllScenes(app.scenes);
  MakeLongLivedObjects();
  Player().SetTutorialIndex(TutorialProgress::EndIndex);
  DailyController::Instance()->disable = true;
  EndlessGameData run;
  run.level = 200;
  run.dateSecond = EndlessGameData::SecondNow();
  BoardData board;
  for (int row = 0; row < 4; ++row) board.plateData.push_back({CardId::NeuPizzaBoy, row, 2, 1});
  SaveEndlessData(board, run);
  app.scenes.Load(SceneId::Endless);
  for (int i = 0; i < 120; ++i) app.Step();
  if (state.range(0) == 0) SceneTransitionController::Instance()->OnSceneStartChange.Raise();  // They stop counting.

  int kills = 0;
  GameplayPVE::Instance()->EnemyKilled.Add([&kills](Card&) { ++kills; });
  for (auto _ : state) app.Step();
  state.counters["kills"] = kills;
}
BENCHMARK(FrameOfARunWithMissions)
    ->ArgName("counting")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(10'000)
    ->Unit(benchmark::kMicrosecond);

}  // namespace
