#pragma once

#include "engine/input/pointer.h"
#include "engine/scene/node.h"

// Shows a tooltip while the pointer rests on its node: a skill's button, a counter.
class SkillButtonHover : public PointerTarget {
 public:
  explicit SkillButtonHover(Node& shown) : hoverTimerObj(shown) {}

  void OnPointerEnter(const PointerEvent&) override { SetHold(true); }
  void OnPointerExit(const PointerEvent&) override { SetHold(false); }
  void OnHidden() override { SetHold(false); }

 private:
  void SetHold(bool hold) {
    if (hoverTimerObj) hoverTimerObj->SetShown(hold);
  }

  Ref<Node> hoverTimerObj;
};
