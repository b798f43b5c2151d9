/*
 * Leads one player through a career: Begin brings him into a run, Play keeps him there, and
 * Prestige ends a run, does the errands and starts the next. A ScriptedRun lives only as long as
 * its battle, so it is dropped before the scene is left and made anew in EnterRun. After Rest
 * there is none, so BeginSitting must come before the next Play.
 */
#include "balance_report/scripted_player.h"

#include "cards/decks/deck_screen.h"
#include "data/player.h"
#include "engine/scene/world.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "robot/typical_player.h"
#include "tutorials/scripts/scripts.h"

namespace {

constexpr double DrawerSeconds = 60;  // Between two looks at what he can claim and buy during a run.
constexpr double LongestLessons = 3600;
constexpr int StagesNearRecord = 10;
constexpr float PatienceNearRecord = 4;  // Times his usual one.

}  // namespace

// Members are built in the order of the class, where game stands before time, so the App exists
// when it is handed over.
ScriptedPlayer::ScriptedPlayer(uint64_t seed, Rules r)
    : game({.seed = seed}), rules(std::move(r)), time(game.GetApp()) {}

void ScriptedPlayer::Begin() {
  if (rules.bestStage == 0 && rules.deck.empty()) return FollowLessons();
  robot::BecomeTypicalPlayer(rules.bestStage);
  game.Enter(SceneId::Deck);
  PrepareNewRun();
  EnterRun();
}

// They end in the second run, which he goes on with.
void ScriptedPlayer::FollowLessons() {
  game.Enter(SceneId::Title);
  while (Player().Data().tutorialIndex != TutorialProgress::EndIndex) {
    const double before = time.Seconds();
    // Ends a report that would otherwise hang, should a lesson wait for something that the pupil
    // never does.
    if (before > LongestLessons) throw std::runtime_error("The lessons do not end");
    time.Learn();
    if (GameplayPVE::Instance()) meter.Measure(Mode(), static_cast<float>(time.Seconds() - before));
  }
  run.emplace(Mode(), rules.run);
}

// Holds only while an endless battle is running; elsewhere the instance is missing or of another
// kind.
EndlessGameplay& ScriptedPlayer::Mode() const { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }

void ScriptedPlayer::Play(double seconds) {
  for (const double end = time.Seconds() + seconds; time.Seconds() < end;) {
    time.Step();
    meter.Measure(Mode(), PlayTime::StepSeconds);
    run->Act(PlayTime::StepSeconds);
    if (!rules.prestiges) continue;
    if (time.Seconds() >= nextVisitToDrawer) {
      nextVisitToDrawer = time.Seconds() + DrawerSeconds;
      errands::ClaimRewards();
      errands::BuyArtifacts(savings);
    }
    // A prestige that would bring no reward is put off, however long he has been stuck.
    if (IsStuck() && Mode().CurrentReward().GetTotalReward() > 0) Prestige();
  }
}

// He does not give up a run that is about to set a record.
bool ScriptedPlayer::IsStuck() const {
  // With a record of 50 and 240 seconds of patience, he waits 960 seconds from stage 40 to 50. At
  // stage 39, and again from 51 on, it is 240.
  const int missing = rules.run.record - Mode().StageId();
  const bool isNearRecord = missing >= 0 && missing <= StagesNearRecord;
  return run->SecondsInStage() > rules.patienceSeconds * (isNearRecord ? PatienceNearRecord : 1);
}

void ScriptedPlayer::Rest(std::chrono::seconds span) {
  run.reset();
  game.Restart(SceneId::Deck, span);
}

void ScriptedPlayer::BeginSitting() {
  time.Settle();
  errands::FightHeroes(time);
  errands::FightBosses(time);
  errands::FightDraft(time);
  errands::PlayTapChallenges(time);
  RunErrands();
  errands::RaiseCards();
  EnterRun();
}

// After a record he tries his newest cards. When they do worse, he goes back to the deck that set it.
void ScriptedPlayer::PrepareNewRun() {
  if (!rules.deck.empty()) return robot::TakeUpDeck(rules.deck);
  // Matching the record counts as one: after 30, 42, 42 he tries new cards, after 30, 42, 41 he
  // does not.
  const bool wasRecord = runEnds.empty() || runEnds.back() == std::ranges::max(runEnds);
  // Must be saved before ChooseDeck, while the list still holds the deck of the run just ended.
  if (wasRecord) recordDeck = Player().Data().decksList.at(0);
  errands::ChooseDeck(wasRecord ? robot::BestDeck(rules.deckSize) : recordDeck);
}

void ScriptedPlayer::EnterRun() {
  DeckScreen::Instance()->GoToEndless();
  time.AwaitScene();
  Mode().StartGame();
  run.emplace(Mode(), rules.run);
}

void ScriptedPlayer::Prestige() {
  runEnds.push_back(Mode().StageId());
  // EnterRun copies these rules into the new run, so the record has to be up to date before that.
  rules.run.record = std::ranges::max(runEnds);
  run.reset();
  World::Get().SceneRoot().GetInChildren<PrestigeUI>()->Prestige();
  while (!DeckScreen::Instance()) time.Step();
  time.AwaitScene();
  time.Settle();
  RunErrands();
  PrepareNewRun();
  errands::RaiseCards();
  EnterRun();
}

void ScriptedPlayer::RunErrands() {
  errands::ClaimRewards();
  errands::WatchShopClip(time);
  errands::BuyPacks(time);
  errands::BuyPizza();
  errands::BuyArtifacts(savings);
}
