#include "engine/widgets/toggle.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

namespace {

constexpr float SlideSeconds = 0.12f;

}  // namespace

void Toggle::SetLook(const ToggleLook& look) {
  off = Pictures::Get().Find(look.off);
  on = Pictures::Get().Find(look.on);
  knob = Pictures::Get().Find(look.knob);
  inset = look.inset;
}

void Toggle::Set(bool value) {
  if (isOn == value) return;
  isOn = value;
  Changed.Raise(value);
}

void Toggle::SetQuietly(bool value) {
  isOn = value;
  shown = value ? 1 : 0;
}

void Toggle::Update(float seconds) { shown = std::clamp(shown + (isOn ? seconds : -seconds) / SlideSeconds, 0.f, 1.f); }

void Toggle::Draw(Painter& painter) {
  const Picture* ground = shown >= 0.5f ? on : off;
  if (ground) painter.DrawBox(*ground, {0, 0, node.size.x, node.size.y});
  if (!knob) return;
  const Vec2 size = knob->area.Size();
  const float middle = Lerp(inset, node.size.x - inset, shown);
  painter.DrawBox(*knob, {middle - size.x / 2, (node.size.y - size.y) / 2, size.x, size.y});
}
