#pragma once

#include <memory>

#include "engine/base/event.h"
#include "meta/missions/mission_data.h"
#include "records/stored/mission_records.h"

class MissionController;

// One countable goal. The player's record holds this very object, and stores its MissionRecord. What it counts is up
// to its kind: see MissionConstants::EnumToClass.
class MissionRuntime : public MissionRecord, public Referable {
 public:
  virtual ~MissionRuntime() = default;

  std::shared_ptr<MissionRuntime> Copy() const;  // Of the record only, and of no kind.
  MissionRuntime& CopyFrom(const MissionRecord& other);
  // Takes the numbers of its row, and from them its target. Comes after CopyFrom.
  virtual void Generate(const std::vector<double>& values) { valueIndexes = values; }
  void Init(MissionController* owner);
  void InitReward(const MissionReward& value) { reward = value; }
  void InitCreated();

  // It counts from Apply to Remove.
  virtual void Apply() { applied = true; }
  virtual void Remove() { applied = false; }
  bool ApplyActive() const { return applied; }

  virtual bool Completed() const;  // Only a kind knows.
  virtual void ClaimThis(Callback<> onClaimedCallback);
  const MissionReward& Reward() const { return reward; }

  virtual std::string GetDetailInfo() const { return {}; }  // "37/100"
  virtual float GetDetailProgress() const { return 0; }
  virtual std::string GetDescription(const std::string& format) const { return format; }

  void OnIndexUpdated() { IndexUpdated.Raise(); }
  Event<> IndexUpdated;

 private:
  bool applied = false;
  Ref<MissionController> controller;
  MissionReward reward;
};
