#pragma once

#include "core/animated/tween_object.h"
#include "engine/scene/world.h"

// Carries its object from one place of its parent to another, evenly, and from one size to another meanwhile.
class ScaleAndMoveTween : public TweenObject {
 public:
  void ScaleAndMove(Vec2 originPos, Vec2 targetPos, Vec2 originScale, Vec2 targetScale, float duration,
                    Callback<> onDone) {
    const auto step = [=, this](Vec2 place, float progress) {
      node.position = place;
      node.scale = Lerp(originScale, targetScale, progress);
    };
    step(originPos, 0);
    World::Get().tweens.Start(
        *this, tweenKey,
        Tween<Vec2>{.from = originPos, .to = targetPos, .seconds = duration, .step = step, .done = std::move(onDone)});
  }
};
