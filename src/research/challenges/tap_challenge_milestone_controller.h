#pragma once

#include <vector>

#include "cards/rewards/reward.h"
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "records/number/number.h"

class Table;
class TapMilestoneUi;

struct TCU_MilestoneRewardData {
  Number targetDamage;
  Reward reward;
};

// In ascending order of their targets.
struct SO_TCUMilestoneStaticData {
  explicit SO_TCUMilestoneStaticData(const Table& table);
  static const SO_TCUMilestoneStaticData& Get();  // Of content/research/score_milestones.json.

  std::vector<TCU_MilestoneRewardData> data;
};

// Rewards for the best score of the tap challenge, claimed one after the other.
class TapChallengeMilestoneController : public Component {
 public:
  void OnShown() override { DoCheck(); }

  static const TCU_MilestoneRewardData* Current();  // The first that is not claimed; none after the last.
  static bool CanClaim();
  void DoCheck();
  void TellUiWhatToShow(bool unlocked);  // Of the current milestone.
  void ClaimReward();

  Ref<TapMilestoneUi> refMilestoneUI;
  Event<const Number&> Claimed;  // With the score up to which all is claimed now. Whoever keeps that listens.

 private:
  static void GiftStuff(const TCU_MilestoneRewardData& milestone);
};
