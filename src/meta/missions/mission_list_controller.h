#pragma once

#include "engine/scene/component.h"
#include "meta/missions/mission_runtime.h"

// Owns a list of missions for as long as the game runs, and lets the unclaimed ones count in one scene after another.
class MissionListController : public Component {
 public:
  using Missions = std::vector<std::shared_ptr<MissionRuntime>>;
  using Records = std::vector<std::shared_ptr<MissionRecord>>;

  // Once a scene stands, with its battle if it has one.
  void Init();
  void NotifyOnDataLoaded(Callback<> handler);  // Runs once: now, or when the list has been built.

  Event<> RuntimeChanged;  // Progress, a claim, other missions.

  void Start() override;

 protected:
  // Goes on from `stored`, if there is one.
  std::shared_ptr<MissionRuntime> MakeMission(const MissionData& data, const std::vector<double>& values,
                                              const MissionRecord* stored);
  // Whether a stored mission can go on. One that cannot is logged.
  static bool IsUsable(const MissionRecord& stored, bool hasRow);
  // From now on the player's record holds these very missions.
  void PutInRecord(Records& records) const;
  void AnnounceLoaded();
  void RuntimesApply();
  void RuntimesRemove();

  Missions runtimes;
  // Stored missions whose row the table lacks. They are kept unseen, so that a typo there pays nothing a second time.
  Records withoutRow;

 private:
  void OnAnyRuntimeIndexUpdated() { RuntimeChanged.Raise(); }

  bool dataFirstLoaded = false;
  Event<> DataFirstLoaded;
};
