#include <benchmark/benchmark.h>

#include "engine/base/random.h"
#include "engine/draw/screen.h"
#include "engine/system/app.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "records/ids/scene_ids.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"

namespace {

void ResearchEverything() {
  const auto& factory = TapChallengeUpgradeFactory::Instance();
  for (const TapChallengeUpgradeType node : factory.TapChallengeUpgradeKeyList()) {
    Research().ModifyUpgrade(node, factory.GetTapChallengeUpgradeEffect(node)->maxLevel);
  }
}

// The last seconds, when all perks act: the automatic taps bring three times the special ones.
void FrameOfAFullyResearchedTapChallenge(benchmark::State& state) {
  constexpr float LastSeconds = 9;
  App app({.hasWindow = false, .preferences = {}});
  AddAllScenes(app.scenes);
  MakeLongLivedObjects();
  Random::Game().Seed(1);
  ResearchEverything();
  app.scenes.Load(SceneId::TapChallenge);
  app.Step();
  app.Step();
  auto& challenge = dynamic_cast<TapChallenge&>(*GameplayPVE::Instance());
  while (!challenge.HasEnded() && challenge.BossSecondsLeft() > LastSeconds) app.Step();

  Screen screen("bench", false);
  screen.Open();
  screen.DrawFrame();
  for (auto _ : state) {
    app.Step();
    if (state.range(0) > 0) screen.DrawFrame();
  }
  if (challenge.HasEnded()) state.SkipWithError("The challenge ended before the measuring did");
}
BENCHMARK(FrameOfAFullyResearchedTapChallenge)
    ->ArgName("drawing")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(480);

}  // namespace
