#include "board/drops/card_drop_item.h"

#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "core/util/object_pool.h"
#include "engine/scene/world.h"
#include "records/number/number.h"

namespace {

constexpr float FallsLonger = 1.422f;
constexpr Vec2 BelowTheCounter{-24, 76};  // The text rises from there.

}  // namespace

void CardDropItem::Awake() { poolObj = node.Get<PoolObject>(); }

void CardDropItem::InitItem(Vec2 originPos, Vec2 target) {
  node.SetWorldPosition(originPos);
  targetPos = target;
}

void CardDropItem::DropAndMove() {
  const Vec2 start = node.WorldPosition();
  Move(start - Vec2{0, dropOffsetY}, animDropDuration, Easing::CubicOut, [this, start] {
    Move(start, animDropDuration * FallsLonger, Easing::CubicIn,
         [this] { Move(targetPos, animMoveDuration, Easing::CubicIn, [this] { Arrive(); }); });
  });
}

void CardDropItem::FlyToTarget() { Move(targetPos, animMoveDuration, Easing::CubicIn, {}); }

void CardDropItem::AnimEnd() {
  TellArrival();
  if (poolObj) poolObj->ReturnObject();
}

void CardDropItem::Arrive() {
  TellArrival();
  OnMoveDone();
  if (poolObj) poolObj->ReturnObject();
}

void CardDropItem::TellArrival() {
  World::Get().tweens.Stop(tweenKey);
  std::exchange(OnReachDestination, {}).Raise(*this);
}

void CardDropItem::Move(Vec2 to, float seconds, Easing easing, std::function<void()> done) {
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<Vec2>{.from = node.WorldPosition(),
                                        .to = to,
                                        .seconds = seconds,
                                        .easing = easing,
                                        .step = [this](Vec2 place, float) { node.SetWorldPosition(place); },
                                        .done = std::move(done)});
}

void CardDropGem::OnAppPaused(bool paused) {
  if (paused && poolObj->IsActive()) Arrive();
}

void CardDropGem::OnMoveDone() {
  effects::ShowText(GameplayUIEffectType::GainGemText, node.WorldPosition() + BelowTheCounter,
                    Saying<AdditionText>(Number(gemValue)));
}
