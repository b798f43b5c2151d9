#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"

class Label;

// Twelve numbers of the player's lifetime. They count up when it opens.
class CareerStatsUI : public StandardUI {
 public:
  void OnOpened() override;
  void OnClosed() override;

  Event<> UIClosed;

  Ref<Label> txtIdeasEarnedValue, txtGemEarnedValue, txtPrestigeCountValue, txtPlayerTapValue, txtTotalPlaytimeValue,
      txtDaysSinceInstalledValue, txtHighestEndlessStageValue, txtAdsDawgClickedValue, txtHighestShareLevelValue,
      txtHighestDamageDealtValue, txtTotalEnemyKilledValue, txtTotalBossKilledValue;

 private:
  void ShowValues(float share);
};
