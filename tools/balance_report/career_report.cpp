#include "balance_report/career_report.h"

#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <map>
#include <mutex>

#include "artifacts/artifact_controller.h"
#include "balance_report/purses.h"
#include "data/player.h"
#include "engine/base/log.h"
#include "engine/scene/world.h"
#include "engine/system/device.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"

namespace {

using namespace std::chrono_literals;

constexpr double Hour = 3600, SittingSeconds = 45 * 60, GlanceSeconds = 60;
constexpr std::chrono::minutes Rests[] = {15h + 15min, 7h + 15min};  // Before the sittings at noon and in the evening.
constexpr int Landmarks[] = {70, 100, 150, 200, 270, 300, 350, 400, 450, 500, 600, 750, 1000};
constexpr int LastStageOfRecords = 500;
constexpr int Kilobyte = 1024;

int BestStage() { return EndlessConstants::StageIndex(Player().Data().maxEndlessIndex); }

double CardLevelInUse() {
  const Deck& deck = Player().Data().decksList.at(0);
  double sum = 0;
  for (const CardId id : deck) sum += Player().GetCardLevel(id);
  return sum / static_cast<double>(deck.size());
}

int CountObjects(const Node& node) {
  int count = 1;
  for (const auto& child : node.Children()) count += CountObjects(*child);
  return count;
}

int LongestDrought(const std::vector<int>& runEnds) {
  int record = 0, drought = 0, longest = 0;
  for (const int stage : runEnds) {
    if (record > LastStageOfRecords) break;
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
  Career(const CareerWishes& w, uint64_t seed, const ScriptedPlayer::Rules& rules) : wishes(w), player(seed, rules) {}

  bool IsOver() const { return Hours() >= wishes.hours || player.meter.HighestBossBeaten() >= wishes.lastStage; }
  double Hours() const { return player.SecondsPlayed() / Hour; }

  void PlayDay() {
    for (const std::chrono::minutes rest : Rests) {
      if (IsOver()) return;
      const bool isFirst = sittings++ == 0;
      if (!isFirst) player.Rest(rest);
      purses.Watch();
      isFirst ? player.Begin() : player.BeginSitting();
      PlaySitting();
    }
  }

  // Pools and lists fill with what a run needs, so the last figures rise with the stage. They must not with the days.
  void PrintDay() const {
    std::printf("%4d %6.1f %5d %5zu %8d %14zu %8zu %8zu\n", (sittings + 1) / 2, Hours(), BestStage(),
                player.runEnds.size(), CountObjects(*World::Get().SceneRoot().Parent()), subscriptionCount,
                mallinfo2().uordblks / Kilobyte,
                std::filesystem::file_size(device::DataFolder() / "preferences.txt") / Kilobyte);
    std::fflush(stdout);
  }

  void PrintSummary() const {
    std::printf("\nthe first hour\n%s\n", (firstHour.empty() ? player.meter.Report() : firstHour).c_str());
    std::printf("boss of  hours  copies  level  artifacts  levels | an hour since brought%s\n%s\n",
                Purses::Heading().c_str(), landmarkLines.c_str());
    std::printf("%s\nruns ended at stage", purses.Report().c_str());
    for (const int stage : player.runEnds) std::printf(" %d", stage);
    std::printf("\nup to stage %d at most %d runs in a row set no record\n", LastStageOfRecords,
                LongestDrought(player.runEnds));
  }

 private:
  void PlaySitting() {
    const double end = std::min(sittings * SittingSeconds, wishes.hours * Hour);
    while (player.SecondsPlayed() < end && !IsOver()) {
      player.Play(std::min(GlanceSeconds, end - player.SecondsPlayed()));
      if (firstHour.empty() && Hours() >= 1) firstHour = player.meter.Report();
      while (landmark != std::end(Landmarks) && player.meter.HighestBossBeaten() >= *landmark)
        NoteLandmark(*landmark++);
    }
  }

  // What the typical player's table is made from.
  void NoteLandmark(int stage) {
    const ArtifactController& artifacts = *ArtifactController::Instance();
    char line[80];
    std::snprintf(line, sizeof line, "%7d %6.1f %7d %6.1f %10d %7d |%22s", stage, Hours(), Player().TotalCardCount(),
                  CardLevelInUse(), artifacts.ArtifactsCount(), artifacts.TotalArtifactsLevel(), "");
    landmarkLines += line + purses.TakeHourlyIncome() + "\n";
  }

  CareerWishes wishes;
  Purses purses{[this] { return Hours(); }};
  ScriptedPlayer player;
  int sittings = 0;
  std::string firstHour, landmarkLines;
  const int* landmark = Landmarks;
};

}  // namespace

bool ReportCareer(const CareerWishes& wishes, uint64_t seed, const ScriptedPlayer::Rules& rules) {
  Warnings warnings;
  Career career(wishes, seed, rules);
  std::puts(" day  hours  best  runs  objects  subscriptions  heap KB  file KB");
  while (!career.IsOver()) {
    career.PlayDay();
    career.PrintDay();
  }
  career.PrintSummary();
  const bool isQuiet = warnings.Report();
  std::printf("stage %d after %.1f hours\n", BestStage(), career.Hours());
  return isQuiet;
}
