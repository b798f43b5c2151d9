#pragma once

#include "core/animated/tween_object.h"
#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"

class PoolObject;

// Something won in a battle, on its way to where the player keeps it. Its node also has a PoolObject.
class CardDropItem : public TweenObject {
 public:
  void Awake() override;

  void InitItem(Vec2 originPos, Vec2 target = {});
  void DropAndMove();  // Hops, flies and arrives.

  // For an item that is moved by its own clip.
  void FlyToTarget();
  void AnimEnd();

  Event<CardDropItem&> OnReachDestination;  // Empty again after each arrival.

  float animDropDuration = 0.25f, animMoveDuration = 0.55f;
  float dropOffsetY = 70;

 protected:
  virtual void OnMoveDone() {}
  void Arrive();
  void TellArrival();

  Ref<PoolObject> poolObj;

 private:
  void Move(Vec2 to, float seconds, Easing easing, std::function<void()> done);

  Vec2 targetPos;
};

// Gems are the player's only when they arrive, so they arrive at once when the battle or the program ends.
class CardDropGem : public CardDropItem {
 public:
  void Init(int value) { gemValue = value; }
  int GemValue() const { return gemValue; }

  void OnAppPaused(bool paused) override;
  void OnDestroyed() override { TellArrival(); }

 private:
  void OnMoveDone() override;

  int gemValue = 0;
};
