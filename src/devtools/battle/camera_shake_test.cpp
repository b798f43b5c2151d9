/*
 * Passes both shakes on to GameplayEffects, which Start must have fetched first. The plain one
 * leaves strength and length to ShakeCamera, the big one takes them from CameraShakes.
 */
#include "devtools/battle/camera_shake_test.h"

#include "board/effects/gameplay_effects.h"
#include "looks/effect_table.h"

namespace devtools {

void CameraShakeTest::Start() { shaker = GameplayEffects::Instance(); }

void CameraShakeTest::ShakeIt() { shaker->ShakeCamera(); }

void CameraShakeTest::BigShakeIt() {
  shaker->ShakeCamera(CameraShakes::Get().defaultBigShakeAmount, CameraShakes::Get().defaultBigShakeDuration);
}

}  // namespace devtools
