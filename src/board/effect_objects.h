#pragma once

#include "core/object_pool.h"

// A pooled effect that goes back by itself after its lifetime.
class ParticlePoolObject : public PoolObject {
 public:
  explicit ParticlePoolObject(float lifetime = 1) : waitTime(lifetime) {}

  void ActivateObject() override;
  ParticlePoolObject& SetLifetime(float seconds);
  void Update(float seconds) override;

 private:
  float waitTime;
  float timer = 0;
};

// A pooled effect that shows a number as so many parts.
class ParticleCountPoolObject : public PoolObject {
 public:
  explicit ParticleCountPoolObject(int parts) : maxCount(parts) {}

  int MaxCount() const { return maxCount; }
  virtual void SetCount(int value);

 private:
  int maxCount;
};
