#pragma once

#include "engine/scene/component.h"

class GameplayEffects;

namespace devtools {

// The two usual shakes of the battle's camera.
class CameraShakeTest : public Component {
 public:
  void Start() override;

  void ShakeIt();
  void BigShakeIt();

 private:
  Ref<GameplayEffects> shaker;
};

}  // namespace devtools
