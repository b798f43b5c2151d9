#include "board/effects/effect_objects.h"

#include "board/plates/game_queue.h"
#include "looks/effect.h"

void ParticlePoolObject::Awake() {
  effect = node.Get<Effect>();
  effect->Ended.Add(Bind(*this, &ParticlePoolObject::OnEnded));
}

void ParticlePoolObject::Update(float) {
  if (followsGame) effect->SetPace(GameQueue::Instance()->UpdateSpeed());
}

ParticlePoolObject& ParticlePoolObject::SetLifetime(float seconds) {
  effect->SetLife(seconds);
  followsGame = true;
  return *this;
}

ParticlePoolObject& ParticlePoolObject::SetMirrored(bool isMirrored) {
  effect->SetMirrored(isMirrored);
  return *this;
}

void ParticleCountPoolObject::Awake() { effect = node.Get<Effect>(); }
int ParticleCountPoolObject::MaxCount() const { return effect->MaxCount(); }
void ParticleCountPoolObject::SetCount(int value) { effect->SetCount(value); }
