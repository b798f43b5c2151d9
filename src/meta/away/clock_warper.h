#pragma once

#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "engine/scene/component.h"
#include "records/stored/date_time.h"

class AnimParamRestore;
class EndlessGameplay;
class Label;
class StandardUI;
enum class AdShowResult;

// The warper's part of a saved run.
struct ClockWarperRawData {
  int planId = 0;
  std::string endTime{}, nextActiveTime{};  // Packed dates. Empty: now.

  std::string ToJson() const;
  static void Fields(auto& record, auto field) {
    field("planId", record.planId);
    field("endTime", record.endTime);
    field("nextActiveTime", record.nextActiveTime);
  }
};

struct ClockWarperSettings {
  struct Plan {
    float speed = 1;
    int seconds = 0;
    int cooldownHours = 0;  // From the activation on.
  };
  Plan standard, boosted;
  std::vector<Reward> gifts;  // One of them comes with the boosted plan.
};
ClockWarperSettings ReadClockWarper(const TableRow& file);

// Speeds up the endless run for a while, and then has to rest. Its times are those of the clock on the wall, and go on
// in the player's next run.
class ClockWarper : public Component {
 public:
  enum class WarpPlan { None, Standard, Boosted };

  ClockWarper(EndlessGameplay& run, ClockWarperSettings numbers);

  void ShowAsker();
  void HideAsker();
  // Neither asks whether it rests: their buttons are hidden then.
  void StandardActivate();
  void WatchAdsForBoostedActivate();
  void CancelCurrentWarpPlan();  // It rests all the same.

  bool IsOnCooldown() const { return isOnCooldown; }

  ClockWarperRawData GetRawData() const;
  void SetWithRawData(const ClockWarperRawData& data);

  const ClockWarperSettings settings;

  Ref<StandardUI> suiAsker;
  Ref<Node> refShowOptions, refAskCancel, refBoostedButton;  // In the asker.
  Ref<Node> refTargetSpawnEffectOnActivate;
  Ref<AnimParamRestore> aprChicken;  // 0: idle, 1: active, 2: cooling.
  // Each is shown in that state of the chicken only. The indicator over the battle is among the active ones.
  std::vector<Ref<Node>> whileIdle, whileActive, whileCooling;
  std::vector<Ref<Label>> txtDurationLeft, txtTimeTillCooldownDoneLabels;

  void Start() override;

 private:
  const ClockWarperSettings::Plan& NumbersOf(WarpPlan plan) const;
  void Activate(WarpPlan plan);
  void OnAdFinished(AdShowResult result);
  void Remember() const;
  void Restore(const std::string& json);
  void ApplySpeed();
  Routine UpdateEverySecond();
  void UpdateState();
  void BringTimesBack();
  Routine RefreshOnceAnswered();
  void Refresh();
  void UpdateBoostedButtonState();

  Ref<EndlessGameplay> endlessGameplay;
  WarpPlan currentWarpPlan = WarpPlan::None;
  DateTime currentWarpEndTime, nextWarpActiveTime;
  bool isOnCooldown = false;
};
