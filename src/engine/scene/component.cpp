#include "engine/scene/component.h"

#include "engine/scene/world.h"

Component::Component() : node(*NodeUnderConstruction()) {}
Component::~Component() = default;

RoutineId Component::StartRoutine(Routine routine) { return World::Get().routines.Start(*this, std::move(routine)); }

void Component::StopRoutine(RoutineId id) { World::Get().routines.Stop(id); }
void Component::StopRoutines() { World::Get().routines.StopAllOf(*this); }

namespace {
Routine CallAfter(float seconds, Callback<> action) {
  co_await Seconds(seconds);
  action();
}
}  // namespace

RoutineId Component::InvokeAfter(float seconds, Callback<> action) {
  return StartRoutine(CallAfter(seconds, std::move(action)));
}
