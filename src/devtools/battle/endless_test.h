#pragma once

#include "engine/scene/component.h"

class EndlessGameplay;
class IncrementingText;
class PlateController;

namespace devtools {

// Drives the endless run by hand.
class EndlessTest : public Component {
 public:
  void SetTextRandom();
  void AttackMostFront();
  void StartGame();
  void SetActionReady(int active);  // Only 1 lets the cards act.
  void SetGameplaySpeed(float value);
  void AddBossBadge(int value);
  void GetCurrentStageFormulaResult();

  Ref<IncrementingText> incText;
  Ref<PlateController> plateController;  // The side that is attacked.
  Ref<EndlessGameplay> endless;
};

}  // namespace devtools
