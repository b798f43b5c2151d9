#include "balance_report/scripted_player.h"

#include "cards/decks/deck_screen.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player_data_controller.h"
#include "engine/scene/world.h"
#include "meta/progress/prestige_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "robot/typical_player.h"

ScriptedPlayer::ScriptedPlayer(uint64_t seed, Rules r)
    : game({.seed = seed}), rules(std::move(r)), time(game.GetApp()) {
  robot::BecomeTypicalPlayer(rules.bestStage);
  game.Enter(SceneId::Deck);
  PrepareNewRun();
  EnterRun();
}

EndlessGameplay& ScriptedPlayer::Mode() const { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }

void ScriptedPlayer::Play(double seconds) {
  for (const double end = time.Seconds() + seconds; time.Seconds() < end;) {
    time.Step();
    meter.Measure(Mode(), PlayTime::StepSeconds);
    run->Act(PlayTime::StepSeconds);
    if (rules.prestiges && IsStuck() && Mode().CurrentReward().GetTotalReward() > 0) Prestige();
  }
}

void ScriptedPlayer::Rest(std::chrono::seconds span) {
  run.reset();
  game.Restart(SceneId::Deck, span);
}

void ScriptedPlayer::BeginSitting() {
  errands::FightHeroes(time);
  errands::FightBosses(time);
  errands::PlayTapChallenges(time);
  RunErrands();
  EnterRun();
}

void ScriptedPlayer::PrepareNewRun() {
  if (rules.deck.empty()) return errands::ChooseDeck();
  robot::TakeUpDeck(rules.deck);
}

void ScriptedPlayer::EnterRun() {
  DeckScreen::Instance()->GoToEndless();
  time.AwaitScene();
  meter.Watch(Mode());
  Mode().StartGame();
  run.emplace(Mode(), rules.run);
}

void ScriptedPlayer::Prestige() {
  runEnds.push_back(Mode().StageId());
  run.reset();
  World::Get().SceneRoot().GetInChildren<PrestigeUI>()->Prestige();
  while (!DeckScreen::Instance()) time.Step();
  time.AwaitScene();
  RunErrands();
  PrepareNewRun();
  errands::RaiseCards();
  EnterRun();
}

void ScriptedPlayer::RunErrands() {
  errands::ClaimRewards();
  errands::BuyPacks(time);
  errands::BuyPizza();
  errands::BuyArtifacts(savings);
}
