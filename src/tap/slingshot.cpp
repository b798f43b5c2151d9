#include "tap/slingshot.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "engine/scene/node.h"

namespace {

constexpr float SizeInPlay = 0.5f;   // Whoever is hit can still be seen.
constexpr float StaySeconds = 1.2f;  // Longer than from one automatic tap to the next.
constexpr float ReturnSeconds = 0.2f;

}  // namespace

Slingshot::Slingshot(Node& f, int orderInPlay) : fork(f), order(orderInPlay) {}

void Slingshot::Sling(Vec2 place) {
  if (!node.IsShown()) return;
  tapped = place;
  idleSeconds = 0;
  fork->Lift(order);
  Update(0);
  fork->Get<Animator>()->Play("Sling");
}

void Slingshot::Update(float seconds) {
  if (!IsInPlay()) return;
  idleSeconds += seconds;
  const float way = std::clamp((idleSeconds - StaySeconds) / ReturnSeconds, 0.f, 1.f);
  if (way >= 1) return LieDown();
  const float scale = Lerp(SizeInPlay, 1.f, way);
  fork->scale = {scale, scale};
  fork->position = {};
  fork->SetWorldPosition(Lerp(tapped, fork->WorldPosition(), way));
}

void Slingshot::LieDown() {
  fork->PutBack();
  fork->position = {};
  fork->scale = {1, 1};
}
