#pragma once

#include "engine/scene/component.h"

class Label;
class TapChallenge;

// The two counters of the tap challenge. They run from when research shows them until the challenge ends.

class TapChallengeTimerCountdown : public Component {
 public:
  TapChallengeTimerCountdown(TapChallenge& mode, Label& value);
  void Start() override { StartRoutine(IECountdown()); }

 private:
  Routine IECountdown();

  Ref<TapChallenge> tapChallenge;
  Ref<Label> valueText;
};

// Taps a minute.
class TapChallengeTPMUi : public Component {
 public:
  TapChallengeTPMUi(TapChallenge& mode, Label& value);
  void Start() override { StartRoutine(IETPMCalculate()); }

 private:
  Routine IETPMCalculate();

  Ref<TapChallenge> tapChallenge;
  Ref<Label> valueText;
};
