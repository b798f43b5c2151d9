#pragma once

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/ids/battle_ids.h"

class Bump;
class Effect;
class Image;
class Label;

// The medal of a held badge, with its level. Its colour drains with its time.
class BossBadgeIndicator : public PoolObject {
 public:
  struct Parts {
    Ref<Image> imgIcon, imgDurationFill;  // Grey, and in colour above it.
    Ref<Label> txtLevel;
    Ref<Bump> bump;
    Ref<Effect> effectAcquire, effectUpgraded;  // Hidden unless they play.
  };
  explicit BossBadgeIndicator(Parts p) : parts(std::move(p)) {}

  void Init(BossBadgeId badge);
  void SetLevel(int level);
  void SetIcon(const std::string& icon);
  void SetFill(float value);
  float Fill() const;
  void OnIncreasedLevel();
  void OnPointedAt() { PointedAt.Raise(id); }

  void ActivateObject() override;

  Event<BossBadgeId> PointedAt;

 private:
  Parts parts;
  BossBadgeId id = BossBadgeId::Undefined;
};
