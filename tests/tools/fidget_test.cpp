// A short walk of the random player. For long ones, see tools/README.md.
#include "robot/fidget.h"

#include "scenes/all_scenes.h"
#include "support/whole_game.h"

namespace {

class RandomPlay : public WholeGame, public testing::WithParamInterface<int> {};

TEST_P(RandomPlay, BreaksNothingAndLosesNothing) {
  robot::BecomeTypicalPlayer(GetParam());
  robot::SaveTypicalRun(GetParam() - 5);
  game.Enter(SceneId::Deck);
  robot::Fidget(game, 400);
  robot::GoHome();
}

INSTANTIATE_TEST_SUITE_P(BestStages, RandomPlay, testing::Values(60, 512));

class RandomFirstPlay : public testing::TestWithParam<int> {};

TEST_P(RandomFirstPlay, LeadsFromTheGatesToTheHub) {
  robot::Game game({.seed = GetParam(), .beginsAtGates = true});
  game.Enter(FirstScene);
  robot::Fidget(game, 150);
  robot::GoHome();
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomFirstPlay, testing::Values(1, 2, 3));

}  // namespace
