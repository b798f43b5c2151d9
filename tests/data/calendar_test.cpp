/*
 * Moves a stopped clock around local midnight and checks when a day begins and whether the daily
 * limit is back at 3 by then.
 */
#include "data/calendar.h"

#include "engine/system/clock.h"
#include "support/time_zone.h"
#include "support/whole_game.h"

namespace {

using namespace std::chrono_literals;
using Days = WholeGame;

TEST_F(Days, BeginAtLocalMidnightAndTurnTheDailyLimits) {
  const TimeZone zone("Asia/Kuala_Lumpur");
  // Local time is eight hours ahead of UTC, so this is 16:00 UTC on 9 March.
  const auto midnight = std::chrono::sys_days(2026y / 3 / 10) - 8h;
  DailyBoundCount& clipsLeft = Player().Data().bounds.dailyBoundGem;
  std::vector<int> leftAtDayBegin;
  Clock::Get().StopAt(midnight - 1h);
  Run(0.1f);
  Calendar::Instance()->DayBegan.Add([&] { leftAtDayBegin.push_back(clipsLeft.count); });
  clipsLeft.SetValue(0);

  const struct {
    const char* name;
    std::chrono::seconds at;
    bool isPaused;
    std::vector<int> heard;
  } steps[] = {
      {"just before midnight", -2s, false, {}},
      {"midnight", 0s, false, {3}},
      {"the same day", 23h, false, {}},
      {"the clock is set back", -5h, false, {}},
      {"the same midnight again brings no new limits", 1h, false, {0}},
      {"asleep for three days", 73h, true, {3}},
  };
  for (const auto& step : steps) {
    app.SetPaused(step.isPaused);
    Clock::Get().StopAt(midnight + step.at);
    app.SetPaused(false);
    // After the pause no step is made, so resuming alone has to notice the new day.
    if (!step.isPaused) app.Step();
    EXPECT_EQ(std::exchange(leftAtDayBegin, {}), step.heard) << step.name;
    // Spends the limit again, so that a 3 heard later can only come from a refill and a 0 shows a
    // midnight without one.
    if (clipsLeft.count > 0) clipsLeft.SetValue(0);
  }
}

}  // namespace
