/*
 * Fights one challenge as often as it is asked, and tells whether he won and how long it took. The
 * constructor makes the player and remembers his deck; Fight then writes a strengthened copy into
 * fought, which Enter hands to the scene. From there scripted hands play until the mode has ended.
 */
#include "balance_report/challenge_trial.h"

#include <algorithm>

#include "balance_report/play_time.h"
#include "balance_report/scripted_hands.h"
#include "board/stats/stats.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "modes/challenges/boss_challenge.h"
#include "robot/typical_player.h"

namespace {

constexpr float StepSeconds = PlayTime::StepSeconds;
constexpr float SettingOutSeconds = 10;
constexpr size_t FriendsInDeck = 5, NeutralsInDeck = 2;  // Of the decks that are compared: their friends decide.

bool IsOwned(CardId id) { return Player().CardOwnCount(id) > 0; }

// Goes by the order of the cards, so earlier ones are preferred. When too few qualify, the deck
// stays smaller.
void Take(Deck& deck, const Deck& cards, bool (*qualifies)(CardId), size_t count) {
  for (const CardId id : cards) {
    if (count == 0) return;
    if (!qualifies(id) || !IsOwned(id) || std::ranges::count(deck, id) > 0) continue;
    deck.push_back(id);
    --count;
  }
}

}  // namespace

ChallengeTrial::ChallengeTrial(const SO_CustomWaveData& challenge, uint64_t seed)
    : game({.seed = seed}), original(challenge), whim(seed) {
  robot::BecomeTypicalPlayer(challenge.meantForStage);
  ownDeck = Player().Data().decksList.at(0);
  game.Enter(SceneId::BossChallenge);
}

Deck ChallengeTrial::CarelessDeck() {
  Deck cards = Player().cardsList, deck;
  whim.Shuffle(cards);
  Take(deck, cards, CardIdentity::IsFriend, FriendsInDeck);
  Take(deck, cards, CardIdentity::IsNeutral, NeutralsInDeck);
  return deck;
}

Deck ChallengeTrial::DeckWith(const Deck& favourites) const {
  Deck deck;
  Take(deck, favourites, CardIdentity::IsFriend, FriendsInDeck);
  // This cannot fall below zero, as the line above took at most five.
  Take(deck, ownDeck, CardIdentity::IsFriend, FriendsInDeck - deck.size());
  Take(deck, ownDeck, CardIdentity::IsNeutral, NeutralsInDeck);
  return deck;
}

void ChallengeTrial::Enter() {
  const bool isDraft = fought.id == ChallengeId::DC_Draft;
  auto& transitions = *SceneTransitionController::Instance();
  transitions.GoToScene(isDraft ? SceneId::DraftChallenge : SceneId::BossChallenge, LoadingStyle::Face, &fought);
  while (transitions.IsSwitching()) game.GetApp().Step(StepSeconds);
  ScriptedHands::Draft(*GameplayPVE::Instance(), whim);
}

ChallengeTrial::Outcome ChallengeTrial::Fight(const Deck& deck, double extraLevels) {
  // A fresh copy each time, or the factors below would multiply from fight to fight.
  fought = original;
  // He stays as he is, however often he wins.
  fought.data.rewards.clear();
  fought.firstClearRewards.clear();
  const double factor = CardStatsComposer::LevelFactor(1 + extraLevels);
  for (CustomWave& wave : fought.data.waves) {
    wave.summonStatsFactor *= factor;
    for (CustomCardPlacement& card : wave.cardPlacements) card.statsFactor *= factor;
  }
  robot::TakeUpDeck(deck);
  // Otherwise an earlier win would be taken for this one at the end.
  Player().SetChallengeProgress(fought.id, 0);
  Enter();

  // The cast is not checked, so the draft's mode has to be a BossChallenge as well.
  auto& mode = static_cast<BossChallenge&>(*GameplayPVE::Instance());
  ScriptedHands hands({});
  // The hands have ten seconds to act before the challenge is started at 0, and these are not part
  // of the time returned.
  float seconds = -SettingOutSeconds;
  for (; !mode.HasEnded(); seconds += StepSeconds) {
    if (seconds >= 0) mode.StartBossChallenge();
    game.GetApp().Step(StepSeconds);
    hands.Act(mode, StepSeconds);
  }
  return {Player().IsChallengeCleared(fought.id), seconds};
}
