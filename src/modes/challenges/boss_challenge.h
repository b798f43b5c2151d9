#pragma once

#include "modes/challenges/scripted_challenge.h"
#include "records/stored/scene_hand_over.h"

// A challenge that is fought with a deck, for drops and gems.
class BossChallenge : public ScriptedChallenge {
 public:
  using ScriptedChallenge::ScriptedChallenge;

  Event<> ChallengeCompleted;  // Won or lost.

 protected:
  void OnChallengeEnd() override { ChallengeCompleted.Raise(); }
};
