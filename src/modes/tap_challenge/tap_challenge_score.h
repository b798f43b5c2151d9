#pragma once

#include "engine/scene/node.h"
#include "records/number/number.h"

class IncrementingNumberText;
class IncrementingText;
class Label;

// The three lines of the tap challenge's end panel. They count up one after the other, then the way on appears.
class TapChallengeScore : public Component {
 public:
  struct Result {
    Number damage;
    int stones = 0;
    int taps = 0;
    bool isCleared = false;  // No wave was left.
  };
  void CountUp(const Result& result) { StartRoutine(FinalScoreRoutine(result)); }

  Ref<Label> title;
  Ref<IncrementingNumberText> scoreText;
  Ref<IncrementingText> rewardText, playerTapsText;
  Ref<Node> continueButton;

 private:
  Routine FinalScoreRoutine(Result result);
};
