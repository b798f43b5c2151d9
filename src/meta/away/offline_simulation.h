#pragma once

#include "records/number/number.h"

// Reckons, stage by stage, how far a board would have come while nobody watched.
class OfflineSimulation {
 public:
  static constexpr double MinimumElapsedTime = 120, MaximumElapsedTime = 10800;  // Seconds.

  struct Run {
    double elapsedTime = 0;  // Seconds.
    int index = 0;           // Of the wave.
    int stagePerBoss = 5;
    Number totalDPS{};
    double enemyHealthFactor = 1;
    double brainsGain = 1, bossBrainsGain = 1;
  };
  explicit OfflineSimulation(const Run& start);

  // False when there was no time or no strength for it: the run ends before this stage.
  bool ClearNextStage();

  int Index() const { return currentIndex; }  // The first wave of the stage that was reached.
  int StagesCleared() const;
  const Number& Brains() const { return totalBrainReward; }

 private:
  const Run run;
  double secondsLeft;
  int currentIndex;
  Number totalBrainReward;
};
