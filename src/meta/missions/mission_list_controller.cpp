#include "meta/missions/mission_list_controller.h"

#include <cmath>

#include "core/shell/app_debug.h"
#include "core/shell/scene_transition_controller.h"
#include "meta/missions/mission_constants.h"
#include "meta/missions/mission_controller.h"

void MissionListController::Start() {
  SceneTransitionController::Instance()->OnSceneStartChange.Add(Bind(*this, &MissionListController::RuntimesRemove));
}

// A list that was built between two scenes still listens to the old one, or to none.
void MissionListController::Init() {
  RuntimesRemove();
  RuntimesApply();
}

void MissionListController::NotifyOnDataLoaded(Callback<> handler) {
  if (dataFirstLoaded) return handler();
  DataFirstLoaded.AddOnce(std::move(handler));
}

void MissionListController::AnnounceLoaded() {
  if (!std::exchange(dataFirstLoaded, true)) DataFirstLoaded.Raise();
}

std::shared_ptr<MissionRuntime> MissionListController::MakeMission(const MissionData& data,
                                                                   const std::vector<double>& values,
                                                                   const MissionRecord* stored) {
  const std::shared_ptr<MissionRuntime> mission = MissionConstants::EnumToClass(data.id);
  if (stored) mission->CopyFrom(*stored);
  mission->Generate(values);
  mission->InitReward(data.reward);
  mission->Init(MissionController::Instance());
  mission->IndexUpdated.Add(Bind(*this, &MissionListController::OnAnyRuntimeIndexUpdated));
  return mission;
}

bool MissionListController::IsUsable(const MissionRecord& stored, bool hasRow) {
  if (hasRow && std::isfinite(stored.index) && stored.index >= 0) return true;
  AppDebug::LogWarning("The stored mission " + ToName(stored.id) +
                       " is left out: " + (hasRow ? "its progress is no count." : "its table has no row for it."));
  return false;
}

void MissionListController::PutInRecord(Records& records) const {
  records.assign(runtimes.begin(), runtimes.end());
  records.insert(records.end(), withoutRow.begin(), withoutRow.end());
}

void MissionListController::RuntimesApply() {
  for (const auto& mission : runtimes) {
    if (!mission->ApplyActive() && !mission->claimed) mission->Apply();
  }
}

void MissionListController::RuntimesRemove() {
  for (const auto& mission : runtimes) {
    if (mission->ApplyActive()) mission->Remove();
  }
}
