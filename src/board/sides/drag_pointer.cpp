/*
 * Paints a dotted arc between two points of the world while it is active.
 */
#include "board/sides/drag_pointer.h"

#include "engine/draw/painter.h"
#include "engine/draw/pictures.h"
#include "engine/scene/node.h"
#include "looks/ink.h"

namespace {

constexpr float DotStep = 26, DotRadius = 5, Outline = 2.5f;
constexpr float Bulge = 0.12f;  // Of its length.

}  // namespace

void DragPointer::Draw(Painter& painter) {
  const Picture* dot = isActive ? Pictures::Get().Find("effect/dot") : nullptr;
  if (!dot) return;
  const auto drawDot = [&](Vec2 at, float radius, Colour colour) {
    painter.DrawBox(*dot, {at.x - radius, at.y - radius, 2 * radius, 2 * radius}, {.tint = colour});
  };
  // Both ends are stored in world places, so they are brought into the node's own space first.
  const Transform toOwn = node.WorldTransform().Inverse();
  const Vec2 from = toOwn.Apply(origin), way = toOwn.Apply(target) - from;
  const float length = way.Length();
  // A drag of no length draws nothing, which also keeps the division by length away from zero.
  for (float done = 0; done < length; done += DotStep) {
    const float t = done / length;
    // 4t(1 - t) is 0 at the ends and 1 halfway: an arc 200 long rises 24 there.
    const Vec2 at = from + way * t - Vec2{0, 4 * t * (1 - t) * Bulge * length};
    drawDot(at, DotRadius + Outline, tint::Ink);
    drawDot(at, DotRadius, tint::Sun);
  }
}
