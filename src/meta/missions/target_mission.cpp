#include "meta/missions/target_mission.h"

#include <algorithm>

#include "engine/base/format.h"
#include "records/stored/text_record.h"

void TargetMission::Generate(const std::vector<double>& values) {
  MissionRuntime::Generate(values);
  target = values.at(0);
}

void TargetMission::Apply() {
  MissionRuntime::Apply();
  Subscribe();
}

void TargetMission::Remove() {
  if (unsubscribe) std::exchange(unsubscribe, {})();
  MissionRuntime::Remove();
}

void TargetMission::SetProgress(double total) {
  const double previousIndex = std::exchange(index, std::min(total, target));
  if (tell == Tell::Always || index != previousIndex) OnIndexUpdated();
}

std::string TargetMission::GetDetailInfo() const { return ToText(index) + "/" + ToText(target); }

float TargetMission::GetDetailProgress() const { return Completed() ? 1 : static_cast<float>(index / target); }

std::string TargetMission::GetDescription(const std::string& format) const { return Format(format, ToText(target)); }
