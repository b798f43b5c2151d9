#include "meta/missions/mission_runtime.h"

#include <algorithm>
#include <stdexcept>

#include "data/calendar.h"
#include "meta/missions/mission_controller.h"

std::shared_ptr<MissionRuntime> MissionRuntime::Copy() const {
  auto copy = std::make_shared<MissionRuntime>();
  copy->CopyFrom(*this);
  return copy;
}

MissionRuntime& MissionRuntime::CopyFrom(const MissionRecord& other) {
  static_cast<MissionRecord&>(*this) = other;
  return *this;
}

void MissionRuntime::Init(MissionController* owner) { controller = owner; }

// Never back: with a clock that was set back, a day would come a second time.
void MissionRuntime::InitCreated() { createdTime = std::max(createdTime, Calendar::Stamp()); }

bool MissionRuntime::Completed() const { throw std::logic_error("A mission of no kind has no target."); }

void MissionRuntime::ClaimThis(Callback<> onClaimedCallback) {
  if (!std::exchange(claimed, true)) reward.Claim(std::move(onClaimedCallback));
}
