#pragma once

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "meta/milestones/milestones.h"

class GameplayPVE;

// Follows the endless run. A stage that is new to the player is remembered, and what it brings is the player's at once:
// a run that ends in the next moment loses nothing.
class MilestoneController : public Component {
 public:
  explicit MilestoneController(GameplayPVE& run);

  void Start() override;

  Event<const MilestoneRewardData&> MilestoneReached;  // To celebrate it.

 private:
  void OnEnemyIndexChanged(int value) { DoCheck(value); }
  void DoCheck(int value);
  void GiveWhatWasMissed();
  void Give(const MilestoneRewardData& milestone);

  Ref<GameplayPVE> mode;
};
