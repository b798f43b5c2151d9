#include "tap/tap_stone.h"

#include "board/effects/gameplay_effects.h"
#include "core/shell/audio_manager.h"

namespace {

constexpr Vec2 FromFeetToBody{0, -45};

}  // namespace

Vec2 TapStone::BodyOn(const Plate& plate) { return plate.node.WorldTransform().Apply(FromFeetToBody); }

void TapStone::Travel(Vec2 origin, Plate& plate) {
  targetPlate = &plate;
  isFlying = true;
  node.alpha = 1;
  node.SetWorldPosition(origin);
}

void TapStone::Update(float seconds) {
  if (!isFlying) return WaitForReturn(seconds);
  node.angle += flight.rotateSpeed * seconds;
  FlyToTarget(seconds);
}

void TapStone::FlyToTarget(float seconds) {
  const Vec2 way = BodyOn(*targetPlate) - node.WorldPosition();
  const float step = flight.moveSpeed * seconds;
  if (way.Length() <= step) return Arrive();
  node.SetWorldPosition(node.WorldPosition() + way * (step / way.Length()));
}

void TapStone::Arrive() {
  isFlying = false;
  node.alpha = 0;
  secondsSinceHit = 0;
  DamageTarget();
}

void TapStone::DamageTarget() {
  if (!targetPlate->IsReady()) return;
  effects::Show(GameplayEffectType::TapStoneImpact, *targetPlate);
  AudioManager::PlayAudio({AudioId::SFX_TapStoneDamage1, AudioId::SFX_TapStoneDamage2, AudioId::SFX_TapStoneDamage3,
                           AudioId::SFX_TapStoneDamage4, AudioId::SFX_TapStoneDamage5});
  targetPlate->Damage(damageInfo, DamageVariety::TapDamage, nullptr);
}

void TapStone::WaitForReturn(float seconds) {
  secondsSinceHit += seconds;
  if (secondsSinceHit >= flight.waitReturn) ReturnObject();
}
