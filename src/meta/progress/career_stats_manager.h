#pragma once

#include "engine/base/single.h"
#include "records/number/number.h"

// Counts what the player does in a lifetime. The record is saved with the player's data, not here.
class CareerStatsManager : public Component, public Single<CareerStatsManager> {
 public:
  void Awake() override { BecomeInstance(*this); }
  void Start() override;
  void PrestigeActivated();
  void CompleteTapChallenge(const Number& newScore);
  void UpdateClaimedTapChallengeScore(const Number& highscore);

 private:
  void MaxEndlessIndexChanged(int index);
};
