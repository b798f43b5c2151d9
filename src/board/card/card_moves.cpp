// How a card gets about: onto its plate, into the hand, and away at its end.

#include "board/card/card_animation.h"
#include "engine/base/random.h"
#include "engine/scene/world.h"

namespace {

constexpr float FlyOffSecondsMin = 0.5f, FlyOffSecondsMax = 0.8f;
constexpr float FlyOffScaleMin = 0.5f, FlyOffScaleMax = 1.8f;
constexpr float FlyOffHeightRange = 320;
constexpr float FlyOffTurnsPerSecond = 1.6f;

Vec2 InParent(const Node& node, Vec2 place) { return node.Parent()->WorldTransform().Inverse().Apply(place); }

}  // namespace

template <class Step>
void CardAnimation::Move(float seconds, Easing easing, Step step, std::function<void()> onDone) {
  isBusy = true;
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{0, 1, seconds, easing, [step](float value, float) { step(value); },
                                         [this, onDone = std::move(onDone)] {
                                           isBusy = false;
                                           if (onDone) onDone();
                                         }});
}

void CardAnimation::MoveTo(Vec2 place, float seconds, std::function<void()> onMoveEnd) {
  ShowForm(Form::Card);
  const Vec2 from = node.position;
  const Vec2 to = InParent(node, place);
  Move(
      seconds, Easing::CubicOut,
      [this, from, to, fromScale = node.scale](float t) {
        node.position = Lerp(from, to, t);
        node.scale = Lerp(fromScale, {1, 1}, t);  // It may come from a board that has shrunk, or go there.
      },
      std::move(onMoveEnd));
}

void CardAnimation::HandGoTo(Vec2 place, float angle, float seconds, std::function<void()> onDone) {
  const Vec2 from = node.position;
  const float fromAngle = node.angle;
  const Vec2 fromScale = node.scale;
  Move(
      seconds, Easing::Linear,
      [=, this](float t) {
        node.scale = Lerp(fromScale, {1, 1}, t);
        node.position = Lerp(from, place, t);
        node.angle = Lerp(fromAngle, angle, t);
      },
      std::move(onDone));
}

void CardAnimation::FlyOffAnywhereAnim(std::function<void()> onDone) {
  Random& random = Random::Looks();
  const float seconds = random.Float(FlyOffSecondsMin, FlyOffSecondsMax);
  const Vec2 from = node.position;
  Vec2 to = flyOffTransform ? InParent(node, flyOffTransform->WorldPosition()) : from;
  to.y += random.Float(-FlyOffHeightRange, FlyOffHeightRange);
  // The longer it flies, the nearer it comes.
  const float scale =
      Lerp(FlyOffScaleMin, FlyOffScaleMax, (seconds - FlyOffSecondsMin) / (FlyOffSecondsMax - FlyOffSecondsMin));
  const float turn = (to.x < from.x ? -360 : 360) * FlyOffTurnsPerSecond * seconds;
  parts.character->Play("char_damage");
  Move(
      seconds, Easing::QuadraticOut,
      [=, this](float t) {
        node.position = Lerp(from, to, t);
        node.angle = turn * t;
        node.scale = Vec2{1, 1} * Lerp(1, scale, t);
        node.alpha = t < 0.7f ? 1 : (1 - t) / 0.3f;
      },
      std::move(onDone));
}

void CardAnimation::StopMoves() {
  World::Get().tweens.Stop(tweenKey);
  isBusy = false;
  stackTarget = nullptr;
}
