#pragma once

#include "engine/base/event.h"
#include "engine/scene/single.h"

// Tells achievements and daily missions that a scene stands in which they can count.
class MissionController : public Component, public Single<MissionController> {
 public:
  void Init() { InitDone.Raise(); }

  Event<> InitDone;

  void Awake() override { BecomeInstance(*this); }
};
