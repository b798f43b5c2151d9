#include <benchmark/benchmark.h>

#include "artifacts/artifact_controller.h"
#include "balance_report/scripted_hands.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "robot/game.h"
#include "robot/typical_player.h"

namespace {

constexpr int LastStage = 2800;

// The whole game of a player who has everything, with his cards played and two taps a second. Badges come with the
// bosses that he beats.
void FrameOfALateBattle(benchmark::State& state) {
  robot::Game game({.seed = 1});
  robot::BecomeTypicalPlayer(LastStage);
  robot::SaveTypicalRun(static_cast<int>(state.range(0)));
  game.Enter(SceneId::Endless);
  GameplayPVE& mode = *GameplayPVE::Instance();
  ScriptedHands hands({});
  const int firstWave = mode.Index();
  for (auto _ : state) {
    game.GetApp().Step();
    hands.Act(mode, FrameSeconds);
  }
  state.counters["artifacts"] = ArtifactController::Instance()->ArtifactsCount();
  state.counters["endless cards"] = static_cast<double>(PokerCardsUI::Instance()->PassiveRuntimes().size());
  state.counters["waves"] = mode.Index() - firstWave;
  state.counters["times real time"] =
      benchmark::Counter(static_cast<double>(state.iterations()) * FrameSeconds, benchmark::Counter::kIsRate);
}
BENCHMARK(FrameOfALateBattle)->ArgName("stage")->Arg(1000)->Iterations(20 * 60 * 60)->Unit(benchmark::kMicrosecond);

}  // namespace
