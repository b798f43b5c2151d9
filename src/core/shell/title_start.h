#pragma once

#include "engine/base/single.h"

// What the title's start control does, for whoever wants it to do something else.
class TitleStart : public Component, public Single<TitleStart> {
 public:
  void Awake() override { BecomeInstance(*this); }

  Callback<> CustomStartInterrupt;
};
