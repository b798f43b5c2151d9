#pragma once

#include "data/player_runtime_data.h"
#include "modes/challenges/challenge_rewards.h"
#include "modes/challenges/scripted_challenge.h"
#include "modes/field_effects/field_effect.h"

class ChallengeFieldEffectUI;
class FieldEffectController;

void GoToBossChallenge(const SO_CustomWaveData& wave);  // Also those of the heroes.

// A challenge that is fought with a deck, under field effects, for drops and gems: of a boss or of the heroes. All that
// a win brings is paid with the last blow, so that no way of leaving can lose it.
class BossChallenge : public ScriptedChallenge {
 public:
  using ScriptedChallenge::ScriptedChallenge;

  void AcceptRewards();  // Pays the drops, once.
  const Deck& FightingDeck() const { return deck; }

  // The scene hands these over before anything wakes.
  Ref<FieldEffectController> challengeFE;
  Ref<ChallengeFieldEffectUI> challengeFieldEffectUI;

  Event<> ChallengeCompleted;  // At a win's last blow, or after a loss.
  // Those of the wave before, and those of the new one.
  Event<const std::vector<FieldEffectRuntime>&, const std::vector<FieldEffectRuntime>&> FieldEffectsChanged;

 protected:
  virtual Deck ChooseDeck();

  void WireMode() override;
  void InitializeWithPlayerData() override;
  void OnCleanNewWave() override;
  void LastEnemyDied(Card& card) override;
  void OnChallengeEnd() override;
  void WinChallenge() override;
  void LoseChallenge() override;
  void SwitchToDeckScreen() override;

 private:
  void ChangeFieldEffects();
  void TryBossDrop(const Card& card);
  void GiveDailyReward();
  void ShowWin();

  Deck deck;
  ChallengeRewards challengeRewards;
  bool areDropsPaid = false;
};
