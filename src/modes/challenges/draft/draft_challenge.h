#pragma once

#include "modes/challenges/boss_challenge.h"

class DraftChallengeUI;

void GoToDraftChallenge(const SO_CustomWaveData& wave);

// A boss challenge whose deck is picked first, card by card, and forgotten afterwards.
class DraftChallenge : public BossChallenge {
 public:
  using BossChallenge::BossChallenge;

  void Pick(CardId id);  // One of those on offer.
  bool IsDrafting() const;

  Ref<DraftChallengeUI> draftChallengeUI;

 protected:
  void OnChallengeFound() override;
  Deck ChooseDeck() override { return picked; }

 private:
  void OfferNext();

  Deck picked;
};
