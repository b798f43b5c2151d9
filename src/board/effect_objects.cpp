#include "board/effect_objects.h"

void ParticlePoolObject::ActivateObject() {
  PoolObject::ActivateObject();
  timer = 0;
}

ParticlePoolObject& ParticlePoolObject::SetLifetime(float seconds) {
  waitTime = seconds;
  return *this;
}

void ParticlePoolObject::Update(float seconds) {
  timer += seconds;
  if (timer >= waitTime) ReturnObject();
}
