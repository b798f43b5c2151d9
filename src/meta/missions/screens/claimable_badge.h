#pragma once

#include "engine/scene/component.h"

class Label;

// Says how many missions and achievements wait to be claimed. It belongs on a node that stays shown without them.
class ClaimableBadge : public Component {
 public:
  explicit ClaimableBadge(Label& count);

  void Start() override;
  void Update(float seconds) override;

 private:
  void MarkStale() { isStale = true; }  // One kill moves a dozen missions.

  Ref<Label> txtCount;
  bool isStale = false;
};
