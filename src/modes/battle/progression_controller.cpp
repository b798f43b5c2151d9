/*
 * Keeps the wave bar's state; a new stage raises both events even if nothing differs, unlike Set.
 */
#include "modes/battle/progression_controller.h"

void ProgressionController::SetProgress(const Number& current, const Number& max) {
  if (!max.IsZero()) Set(fill, (current / max).ToFloat());
}

void ProgressionController::SetStageNumber(int value, bool nextIsBoss) {
  stageNumber = value;
  bossTooth = nextIsBoss;
  Changed.Raise();
  StageChanged.Raise();
}
