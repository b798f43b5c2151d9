#include "balance_report/career_report.h"

#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <map>
#include <mutex>

#include "artifacts/artifact_controller.h"
#include "cards/rewards/reward.h"
#include "data/player_data_controller.h"
#include "engine/base/log.h"
#include "engine/scene/world.h"
#include "engine/system/device.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"

namespace {

using namespace std::chrono_literals;

constexpr double Hour = 3600, SittingSeconds = 45 * 60, GlanceSeconds = 60;
constexpr std::chrono::minutes Rests[] = {15h + 15min, 7h + 15min};  // Before the sittings at noon and in the evening.
constexpr int Landmarks[] = {100, 200, 350, 500};
constexpr int Kilobyte = 1024;

PlayerDataController& Player() { return *PlayerDataController::Instance(); }
int BestStage() { return EndlessConstants::StageIndex(Player().Data().maxEndlessIndex); }

int CountObjects(const Node& node) {
  int count = 1;
  for (const auto& child : node.Children()) count += CountObjects(*child);
  return count;
}

int LongestDrought(const std::vector<int>& runEnds) {
  int record = 0, drought = 0, longest = 0;
  for (const int stage : runEnds) {
    if (record > std::end(Landmarks)[-1]) break;
    drought = stage > record ? 0 : drought + 1;
    longest = std::max(longest, drought);
    record = std::max(record, stage);
  }
  return longest;
}

// Counts the warnings and errors of the log for as long as it lives.
class Warnings {
 public:
  Warnings() {
    SetLogListener([this](LogLevel level, const std::string& line) {
      const std::scoped_lock lock(mutex);
      if (level != LogLevel::Info) ++counts[line];
    });
  }
  ~Warnings() { SetLogListener({}); }

  bool Report() {
    const std::scoped_lock lock(mutex);
    if (counts.empty()) std::puts("no warning in the log");
    for (const auto& [line, count] : counts) std::printf("%d times in the log: %s\n", count, line.c_str());
    return counts.empty();
  }

 private:
  std::mutex mutex;
  std::map<std::string, int> counts;
};

class Career {
 public:
  Career(uint64_t seed, const ScriptedPlayer::Rules& rules) : player(seed, rules) { WatchPurses(); }

  void PlayDay(double lastHour) {
    for (const std::chrono::minutes rest : Rests) {
      if (Hours() >= lastHour) return;
      if (sittings++ > 0) {
        player.Rest(rest);
        WatchPurses();
        player.BeginSitting();
      }
      PlaySitting(lastHour * Hour);
    }
  }

  // All that lives is on the heap, subscriptions too. Pools and lists fill with what a run needs, so these figures rise
  // with the stage; they must not rise with the days.
  void PrintDay() const {
    const ArtifactController& artifacts = *ArtifactController::Instance();
    std::printf("%4d %6.1f %5d %5zu %10d %7d %7d %8d %8zu %8zu\n", (sittings + 1) / 2, Hours(), BestStage(),
                player.runEnds.size(), artifacts.ArtifactsCount(), artifacts.TotalArtifactsLevel(),
                Player().TotalCardCount(), CountObjects(*World::Get().SceneRoot().Parent()),
                mallinfo2().uordblks / Kilobyte,
                std::filesystem::file_size(device::DataFolder() / "preferences.txt") / Kilobyte);
    std::fflush(stdout);
  }

  void PrintSummary() const {
    std::printf("\nthe first hour\n%s\n", (firstHour.empty() ? player.meter.Report() : firstHour).c_str());
    std::printf("runs ended at stage");
    for (const int stage : player.runEnds) std::printf(" %d", stage);
    std::printf("\nat most %d runs in a row set no record\n", LongestDrought(player.runEnds));
    for (const auto& [stage, hours] : hoursTo) std::printf("stage %d fell in battle after %.1f hours\n", stage, hours);
    for (const auto& [kind, purse] : purses) {
      if (!purse.firstCame) continue;
      std::printf("%s first came in hour %.1f, and was ", ToName(kind).c_str(), *purse.firstCame);
      purse.firstSpent ? std::printf("first spent in hour %.1f\n", *purse.firstSpent) : std::puts("never spent");
    }
  }

  double Hours() const { return player.SecondsPlayed() / Hour; }

 private:
  struct Purse {
    int balance = 0;
    std::optional<double> firstCame, firstSpent;
  };

  void PlaySitting(double lastSecond) {
    const double end = std::min(sittings * SittingSeconds, lastSecond);
    while (player.SecondsPlayed() < end) {
      player.Play(std::min(GlanceSeconds, end - player.SecondsPlayed()));
      Glance();
    }
  }

  void Glance() {
    if (firstHour.empty() && Hours() >= 1) firstHour = player.meter.Report();
    for (const int stage : Landmarks) {
      if (player.meter.HighestBossBeaten() >= stage) hoursTo.emplace(stage, Hours());
    }
  }

  void WatchPurses() {
    for (int id = 0; id < ToInt(RewardKind::Card); ++id) {
      const auto kind = static_cast<RewardKind>(id);
      Purse& purse = purses[kind];
      purse.balance = BalanceOf(kind);
      BalanceChanged(kind).Add([this, &purse](int balance) {
        std::optional<double>& first = balance < purse.balance ? purse.firstSpent : purse.firstCame;
        if (balance != std::exchange(purse.balance, balance) && !first) first = Hours();
      });
    }
  }

  std::map<RewardKind, Purse> purses;
  ScriptedPlayer player;
  int sittings = 0;
  std::string firstHour;
  std::map<int, double> hoursTo;
};

}  // namespace

bool ReportCareer(double hours, uint64_t seed, const ScriptedPlayer::Rules& rules) {
  Warnings warnings;
  Career career(seed, rules);
  std::puts(" day  hours  best  runs  artifacts  levels  copies  objects  heap KB  file KB");
  while (career.Hours() < hours) {
    career.PlayDay(hours);
    career.PrintDay();
  }
  career.PrintSummary();
  const bool isQuiet = warnings.Report();
  std::printf("stage %d after %g hours\n", BestStage(), hours);
  return isQuiet;
}
