#pragma once

#include "engine/component.h"

class GameplayPVE;

// Follows the endless run and remembers the best stage that the player ever reached.
class MilestoneController : public Component {
 public:
  explicit MilestoneController(GameplayPVE& run) : mode(run) {}

  void Start() override;

 private:
  void OnEnemyIndexChanged(int value);

  Ref<GameplayPVE> mode;
};
