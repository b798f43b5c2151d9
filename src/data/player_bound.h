#pragma once

#include <array>

#include "records/stored/date_time.h"

namespace DailyBoundConstants {

constexpr int DailyWatchGemCount = 3;
constexpr int DailyTCReductionCount = 4;
constexpr int DailyBCCompletionCount = 5;  // Boss and draft challenge wins that pay gems.
constexpr std::array<int, DailyBCCompletionCount> DailyBCCompletionGemRewardData = {5, 5, 10, 10, 40};
constexpr std::chrono::seconds TapChallengeRefreshTimeReduction{3661};

}  // namespace DailyBoundConstants

// Something that is limited to so many a day. Whoever changes it saves it.
class DailyBoundCount {
 public:
  DailyBoundCount(const char* storeKey, int startOfDay) : key(storeKey), resetCount(startOfDay) {}

  DateTime lastUpdated = {};
  int count = 0;

  void SetValue(int value);
  void Reset() { SetValue(resetCount); }
  void Save() const;
  void Load();

  const char* Key() const { return key; }
  static void Fields(auto& record, auto field) {
    field("lastUpdated", record.lastUpdated);
    field("count", record.count);
  }

 private:
  const char* key;
  int resetCount;
};

// The player's daily limits.
struct PlayerBound {
  // Left today:
  DailyBoundCount dailyBoundGem{"dailybound_shop_getgem", DailyBoundConstants::DailyWatchGemCount};
  DailyBoundCount dailyBoundTCCDReduction{"dailybound_tc_timeRediction", DailyBoundConstants::DailyTCReductionCount};
  DailyBoundCount dailyBoundEndlessDawgGem{"dailybound_el_dawgGem", 150};
  // Had today:
  DailyBoundCount dailyBoundBCCompletion{"dailybound_bc_completion", 0};
  DailyBoundCount dailyBoundEndlessDawgTicket{"dailybound_el_dawgTicket", 0};

  void Init();  // Takes the stored counts, as far as they are today's.
  void ApplyDailyReset();
  void SaveAll() const;
  DateTime LastDay() const;  // They turn every day, so this is when the record was last played.

  static void ForEach(auto& bounds, auto call) {
    call(bounds.dailyBoundGem);
    call(bounds.dailyBoundBCCompletion);
    call(bounds.dailyBoundTCCDReduction);
    call(bounds.dailyBoundEndlessDawgGem);
    call(bounds.dailyBoundEndlessDawgTicket);
  }
};
