#include "engine/widgets/slider.h"

#include <algorithm>

#include "engine/scene/node.h"

void Slider::SetLook(const SliderLook& look) {
  track = Pictures::Get().Find(look.track);
  fill = Pictures::Get().Find(look.fill);
  knob = Pictures::Get().Find(look.knob);
  inset = look.inset;
  reach = look.reach;
}

void Slider::Set(float share) {
  share = std::clamp(share, 0.f, 1.f);
  if (value == share) return;
  value = share;
  Changed.Raise(value);
}

void Slider::SetQuietly(float share) { value = std::clamp(share, 0.f, 1.f); }

bool Slider::Contains(Vec2 local) const {
  const Vec2 size = node.size;
  return Rect{-reach, size.y / 2 - std::max(reach, size.y / 2), size.x + 2 * reach, std::max(2 * reach, size.y)}
      .Contains(local);
}

void Slider::OnPointerDown(const PointerEvent& e) { SetFrom(e.place); }
void Slider::OnDrag(const PointerEvent& e) { SetFrom(e.place); }

void Slider::SetFrom(Vec2 place) {
  if (!knob) return;
  const float x = node.WorldTransform().Inverse().Apply(place).x;
  Set((x - reach) / std::max(1.f, node.size.x - 2 * reach));
}

void Slider::Draw(Painter& painter) {
  const Vec2 size = node.size;
  if (track) painter.DrawBox(*track, {0, 0, size.x, size.y});
  const float knobX = reach + value * (size.x - 2 * reach);
  const float height = size.y - 2 * inset;
  // Its rounded ends need some width: the fill is never narrower than it is high.
  const float width = knob ? knobX : value * (size.x - 2 * inset);
  if (fill && width > 0) painter.DrawBox(*fill, {inset, inset, std::max(width, height), height});
  if (knob) painter.DrawBox(*knob, {knobX - reach, size.y / 2 - reach, 2 * reach, 2 * reach});
}
