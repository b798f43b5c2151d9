#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "records/ids/battle_ids.h"
#include "records/stored/date_time.h"

class EndlessGameplay;

// A badge that the player holds, and the buff that comes with it.
class BossBadgeRuntime {
 public:
  virtual ~BossBadgeRuntime() = default;

  void Apply(EndlessGameplay& run);
  void AddLevel(int value) { SetLevel(level + value); }
  void SetLevel(int value);
  virtual void Remove() = 0;

  double GetValue(size_t index = 0) const { return (values.empty() ? 1 : values.at(index)) * level; }  // Percent.
  virtual std::string GetDesc(const std::string& descFormat) const;

  BossBadgeId badgeId = BossBadgeId::Undefined;
  int level = 1;
  std::vector<double> values;
  DateTime startTime;

 protected:
  virtual void ApplyThis() = 0;
  virtual void Modified() = 0;

  Ref<EndlessGameplay> endlessGameplay;
};

namespace BossBadgeConstants {

std::unique_ptr<BossBadgeRuntime> EnumToClass(BossBadgeId id);  // Throws for what is no badge.

}  // namespace BossBadgeConstants
