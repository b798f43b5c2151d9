#pragma once

#include "engine/scene/single.h"
#include "meta/missions/mission_list_controller.h"

// The missions of a lifetime. All count from the start; the tiers of a chain are offered one after the other.
class AchievementController : public MissionListController, public Single<AchievementController> {
 public:
  using Rows = std::vector<const AchievementData*>;

  explicit AchievementController(const SO_AchievementStaticData& table = AchievementTable())
      : achievements(table.data) {}

  Rows GetTryingMissions() const;  // Those on offer, in the order of the table.
  Rows GetClaimedMissions() const;
  int ClaimableCount() const;
  void ClaimAchievement(int id);  // By its `Id`. The caller has seen to it that it is complete.

  void Awake() override { BecomeInstance(*this); }
  void Start() override;

 private:
  void PlayerDataChanged();
  bool IsOffered(const AchievementData& row) const;

  std::vector<AchievementData> achievements;
};
