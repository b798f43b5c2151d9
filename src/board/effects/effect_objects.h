#pragma once

#include "core/util/object_pool.h"

class Effect;

// A pooled effect that goes back by itself at its end.
class ParticlePoolObject : public PoolObject {
 public:
  void Awake() override;
  void Update(float seconds) override;
  void OnHidden() override { followsGame = false; }

  ParticlePoolObject& SetLifetime(float seconds);    // Of game time: it goes with what it shows, at any speed.
  ParticlePoolObject& SetMirrored(bool isMirrored);  // Mirrored, it points at the enemy's side.

 private:
  void OnEnded() { ReturnObject(); }

  Ref<Effect> effect;
  bool followsGame = false;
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
