#pragma once

#include "core/animated/tween_object.h"
#include "engine/text/label.h"

// Makes the label of its node swell for a moment whenever its text changes.
class ScaleTextOnChange : public TweenObject {
 public:
  explicit ScaleTextOnChange(float d = 0.2f, float s = 1.2f) : duration(d), targetScale(s) {}

  void Awake() override;

 private:
  void Swell();
  void Shrink();

  float duration;
  float targetScale;
  Vec2 originScale;
};
