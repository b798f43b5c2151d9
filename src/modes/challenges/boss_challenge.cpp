/*
 * Runs a challenge fought with a deck, from its setup to the way home, as hooks on
 * ScriptedChallenge. Each new wave swaps the field effects. The last enemy's death rolls for a
 * drop, pays it and then handles the first-clear and daily rewards. challengeRewards collects the
 * drops and areDropsPaid guards their payment; the way home reads both.
 */
#include "modes/challenges/boss_challenge.h"

#include "board/card/card.h"
#include "board/drops/card_drop_controller.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "cards/decks/deck_composer.h"
#include "cards/decks/deck_screen.h"
#include "cards/decks/deck_select_ui.h"
#include "core/shell/scene_transition_controller.h"
#include "core/util/rngsus.h"
#include "data/player.h"
#include "engine/text/label.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/challenge_end.h"
#include "modes/challenges/challenge_field_effect_ui.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "modes/field_effects/field_effect_controller.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/progression_ui.h"
#include "records/ids/card_ids.h"

void GoToBossChallenge(const SO_CustomWaveData& wave) {
  SceneTransitionController::Instance()->GoToScene(SceneId::BossChallenge, LoadingStyle::Face, &wave);
}

// --- Setting up

void BossChallenge::WireMode() {
  ScriptedChallenge::WireMode();
  challengeEnd->Init({.acceptRewards = Bind(*this, &BossChallenge::AcceptRewards),
                      .challengeDone = Bind(*this, &BossChallenge::ChallengeDone)});
  challengeFE->Init(Enemy(), Hand());
  challengeFieldEffectUI->Init(*this);
}

Deck BossChallenge::ChooseDeck() {
  Player().SetCurrentDeckPicked(Player().BossChallengeDeckId);
  return DeckSelectUI::DeckAt(Player().BossChallengeDeckId);
}

void BossChallenge::InitializeWithPlayerData() {
  deck = ChooseDeck();
  // An empty choice becomes a deck of one card, so that the hand's deck is never set up empty.
  if (deck.empty()) deck = {CardId::NeuPizzaBoy};
  Hand().Deck().Init(deck);
  ScriptedChallenge::InitializeWithPlayerData();
}

// --- Field effects

// Before the wave's cards come.
void BossChallenge::OnCleanNewWave() {
  ScriptedChallenge::OnCleanNewWave();
  if (!HasEnded()) ChangeFieldEffects();
}

void BossChallenge::ChangeFieldEffects() {
  // A copy, because the list is about to change and the event needs the old one beside the new.
  const std::vector<FieldEffectRuntime> previous = challengeFE->EffectsList();
  challengeFE->RemoveAll();
  // After the end no wave is looked up, so the old effects go and none replace them.
  if (!HasEnded()) {
    for (const auto& [id, level] : Script().waves[static_cast<size_t>(WaveIndex())].effectsPair) {
      challengeFE->AddFieldEffects(id, level);
    }
  }
  FieldEffectsChanged.Raise(previous, challengeFE->EffectsList());
}

// --- What a win pays

void BossChallenge::LastEnemyDied(Card& card) {
  // The drop has to be in challengeRewards before AcceptRewards runs, as areDropsPaid turns every
  // later call away.
  TryBossDrop(card);
  AcceptRewards();
  const ChallengeId id = CurrentChallenge()->id;
  if (!Player().IsChallengeCleared(id)) {
    Player().SetChallengeProgress(id, 1);
    GiveFirstClearReward();
    for (const Reward& reward : CurrentChallenge()->firstClearRewards)
      challengeEnd->AddBonus(reward, "Challenges/first_win");
  }
  GiveDailyReward();
  HeroesChapters::RecordWin(id);
  // The heroes never drop anything.
  if (const std::string next = HeroesChapters::WhatComesNext(id); !next.empty())
    challengeEnd->txtNoDrops->SetText(next);
  ChallengeCompleted.Raise();
}

void BossChallenge::TryBossDrop(const Card& card) {
  for (const auto& [chance, reward] : Script().rewards) {
    // Each row has its own roll, in the table's order, and the first that passes and can be added
    // ends the loop, so there is one drop at most. A chance of 30 passes on a roll of 30 and fails
    // on 31.
    if (chance < RNGsus::GetRandomFromHundred() || !AddDrop(challengeRewards, reward)) continue;
    cardDropController->DoDrop(card.CurrentPlate()->Position(), *FromName<DropType>(ToName(reward.kind)));
    return;
  }
}

void BossChallenge::AcceptRewards() {
  // The exchange sets the flag and returns its old value, so the end screen may call this again
  // without paying twice.
  if (std::exchange(areDropsPaid, true)) return;
  for (const Reward& drop : RewardsOf(challengeRewards)) GrantReward(drop);
}

void BossChallenge::GiveDailyReward() {
  DailyBoundCount& wins = Player().Data().bounds.dailyBoundBCCompletion;
  const int before = std::max(0, wins.count);
  if (before >= DailyBoundConstants::DailyBCCompletionCount) return;
  wins.SetValue(before + 1);
  wins.Save();
  // With before at 1, the count becomes 2 and the amount at index 1 is paid. The floor of 0 and
  // the limit above keep the index in range.
  const Reward gems{RewardKind::Gem, DailyBoundConstants::DailyBCCompletionGemRewardData[static_cast<size_t>(before)]};
  GrantReward(gems);
  challengeEnd->AddBonus(gems, "Challenges/daily_win");
}

// --- The end

void BossChallenge::OnChallengeEnd() {
  autoUI->SetAll(false);
  autoUI->HideThis();
  SetIsBossWave(false);
  ChangeFieldEffects();
}

void BossChallenge::WinChallenge() { cardDropController->NotifyOnPickupDone(Bind(*this, &BossChallenge::ShowWin)); }

void BossChallenge::ShowWin() { challengeEnd->ShowWin(challengeRewards); }

void BossChallenge::LoseChallenge() {
  challengeEnd->TellHowFar(WaveIndex(), WaveCount(), Progression().PercentLeft());
  challengeEnd->ShowLose();
  ChallengeCompleted.Raise();
}

void BossChallenge::SwitchToDeckScreen() {
  // Drops that were not paid are not reported at home. The lambdas below hold copies and not this
  // mode, so they do not depend on it still existing.
  const ChallengeRewards won = areDropsPaid ? challengeRewards : ChallengeRewards();
  DeckScreen::ComeHome([fought = CurrentChallenge()->id](
                           DeckScreen& hub) { hub.node.GetInChildren<BossChallengeUI>()->ReturnTo(fought); },
                       [won](DeckScreen& hub) { HandleBossChallengeRewards(won, hub); });
}
