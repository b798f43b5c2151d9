#pragma once

#include "core/util/object_pool.h"

class Effect;

// A pooled effect that goes back by itself at its end.
class ParticlePoolObject : public PoolObject {
 public:
  void Awake() override;
  ParticlePoolObject& SetLifetime(float seconds);
  ParticlePoolObject& SetMirrored(bool isMirrored);  // Mirrored, it points at the enemy's side.

 private:
  void OnEnded() { ReturnObject(); }

  Ref<Effect> effect;
};

// A pooled effect that shows a number as so many parts.
class ParticleCountPoolObject : public PoolObject {
 public:
  void Awake() override;
  int MaxCount() const;
  void SetCount(int value);

 private:
  Ref<Effect> effect;
};
