#include "core/animated/pops_out.h"

#include "engine/scene/world.h"

void PopsOut::Do() {
  constexpr float PopSeconds = 0.5f;
  const auto step = [this](float scale, float) { node.scale = {scale, scale}; };
  step(0, 0);
  World::Get().tweens.Start(*this, tweenKey, Tween<float>{0, 1, PopSeconds, Easing::BackOut, step});
}
