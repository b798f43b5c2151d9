#include "core/animated/scale_text_on_change.h"

#include "engine/scene/world.h"

void ScaleTextOnChange::Awake() {
  originScale = node.scale;
  node.Get<Label>()->ValueChanged.Add(Bind(*this, &ScaleTextOnChange::Swell));
}

void ScaleTextOnChange::Swell() {
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<Vec2>{.from = originScale,
                                        .to = originScale * targetScale,
                                        .seconds = duration / 2,
                                        .easing = Easing::QuinticOut,
                                        .step = [this](Vec2 scale, float) { node.scale = scale; },
                                        .done = [this] { Shrink(); }});
}

void ScaleTextOnChange::Shrink() {
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<Vec2>{.from = originScale * targetScale,
                                        .to = originScale,
                                        .seconds = duration / 2,
                                        .step = [this](Vec2 scale, float) { node.scale = scale; }});
}
