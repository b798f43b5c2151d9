#include "tap/slingshot.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "engine/scene/node.h"

namespace {

constexpr Vec2 PouchInBox{0.5f, 0.26f};  // Shares of the picture.
constexpr float MostLean = 14;           // Degrees.

}  // namespace

Slingshot::Slingshot(Animator& a) : animator(a) {}

Vec2 Slingshot::Pouch() const { return node.WorldTransform().Apply(node.size * PouchInBox); }

void Slingshot::Sling(Vec2 towards) {
  const Vec2 way = towards - node.WorldPosition();
  node.angle = std::clamp(way.x / CanvasSize.x * 2 * MostLean, -MostLean, MostLean);
  animator->Play("Sling");
}
