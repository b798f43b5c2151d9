/*
 * Lets a scripted player play in slices of up to a minute and sends him to rest between sittings.
 * The seconds he has played are the clock: the number of sittings times 45 minutes marks where the
 * present one ends, so the count must rise before he plays on.
 */
#include "balance_report/career.h"

#include <algorithm>

namespace {

using namespace std::chrono_literals;

constexpr double Hour = 3600, SittingSeconds = 45 * 60, GlanceSeconds = 60;
// Together with two sittings of 45 minutes they fill 24 hours.
constexpr std::chrono::minutes Rests[] = {15h + 15min, 7h + 15min};  // Before the sittings at noon and in the evening.

}  // namespace

double Career::Hours() const { return player.SecondsPlayed() / Hour; }

bool Career::IsOver() const { return Hours() >= wishes.hours || player.meter.HighestBossBeaten() >= wishes.lastStage; }

bool Career::IsSittingOver() const { return player.SecondsPlayed() >= sittings * SittingSeconds; }

bool Career::PlayMinute() {
  if (IsOver()) return false;
  if (IsSittingOver()) BeginSitting();
  const double end = std::min(sittings * SittingSeconds, wishes.hours * Hour);
  player.Play(std::min(GlanceSeconds, end - player.SecondsPlayed()));
  return true;
}

void Career::BeginSitting() {
  const bool isFirst = sittings == 0;
  // After one sitting he rests 7h 15min, after two 15h 15min.
  if (!isFirst) player.Rest(Rests[sittings % 2]);
  ++sittings;
  gameStarted();
  if (isFirst) {
    player.Begin();
  } else {
    player.BeginSitting();
  }
}

int Career::LongestDrought(int lastStage) const {
  int record = 0, drought = 0, longest = 0;
  for (const int stage : player.runEnds) {
    if (record > lastStage) break;
    // Runs to 50, 40, 50 and 60 give 0, 1, 2 and 0: equalling the record does not end a drought.
    drought = stage > record ? 0 : drought + 1;
    longest = std::max(longest, drought);
    record = std::max(record, stage);
  }
  return longest;
}
