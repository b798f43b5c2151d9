#include "tap/tap_stone.h"

#include <algorithm>

#include "board/effects/gameplay_effects.h"
#include "core/shell/audio_manager.h"

namespace {

constexpr float CrossingSeconds = 0.15f;
constexpr Vec2 FromFeetToBody{0, -45};

}  // namespace

Vec2 TapStone::BodyOn(const Plate& plate) { return plate.node.WorldTransform().Apply(FromFeetToBody); }

void TapStone::Travel(Vec2 origin, Plate& plate) {
  targetPlate = &plate;
  phase = Phase::Flying;
  node.alpha = 1;
  node.SetWorldPosition(origin);
}

void TapStone::TravelFrom(Vec2 from, Vec2 to, Plate& plate) {
  Travel(from, plate);
  phase = Phase::Crossing;
  slingshot = from;
  tapped = to;
  timer = 0;
}

void TapStone::Update(float seconds) {
  if (phase == Phase::Spent) return WaitForReturn(seconds);
  node.angle += flight.rotateSpeed * seconds;
  if (phase == Phase::Crossing) return CrossOver(seconds);
  FlyToTarget(seconds);
}

void TapStone::CrossOver(float seconds) {
  timer += seconds;
  node.SetWorldPosition(Lerp(slingshot, tapped, std::min(timer / CrossingSeconds, 1.f)));
  if (timer >= CrossingSeconds) phase = Phase::Flying;
}

void TapStone::FlyToTarget(float seconds) {
  const Vec2 way = BodyOn(*targetPlate) - node.WorldPosition();
  const float step = flight.moveSpeed * seconds;
  if (way.Length() <= step) return Arrive();
  node.SetWorldPosition(node.WorldPosition() + way * (step / way.Length()));
}

void TapStone::Arrive() {
  phase = Phase::Spent;
  node.alpha = 0;
  timer = 0;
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
  timer += seconds;
  if (timer >= flight.waitReturn) ReturnObject();
}
