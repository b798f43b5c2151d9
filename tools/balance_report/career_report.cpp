/*
 * Plays a career minute by minute, with a diary that looks at the player after each slice. The
 * daily lines go out at once, while the first hour and the landmark lines are gathered for the
 * summary at the end. The log is listened to from before the career is made until after it is
 * gone, and what was heard by the end of the summary decides the result.
 */
#include "balance_report/career_report.h"

#include <malloc.h>

#include <cstdio>
#include <map>
#include <mutex>

#include "artifacts/artifact_controller.h"
#include "balance_report/purses.h"
#include "data/player.h"
#include "engine/base/log.h"
#include "engine/scene/world.h"
#include "engine/system/device.h"
#include "records/ids/endless_constants.h"

namespace {

// They must rise, as the diary walks them once with a pointer that never turns back.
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

// The node itself counts, so one without children gives 1.
int CountObjects(const Node& node) {
  int count = 1;
  for (const auto& child : node.Children()) count += CountObjects(*child);
  return count;
}

// Counts the warnings and errors of the log for as long as it lives.
class Warnings {
 public:
  Warnings() {
    // The listener keeps a pointer to this object, so the destructor has to take it out of the
    // log. The lock lets lines arrive from another thread.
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

// What is printed of a career: a line a day, and what the typical player's table is made from.
class CareerDiary {
 public:
  explicit CareerDiary(Career& c) : career(c) {
    // Each sitting starts the game anew, so the purses must begin to listen again each time. The
    // career keeps a pointer to the diary and must not play on without it.
    career.gameStarted = [this] { purses.Watch(); };
  }

  void Note() {
    const ScriptedPlayer& player = career.player;
    // Taken once, at the first look after a full hour.
    if (firstHour.empty() && career.Hours() >= 1) firstHour = player.meter.Report();
    while (landmark != std::end(Landmarks) && player.meter.HighestBossBeaten() >= *landmark) NoteLandmark(*landmark++);
  }

  // Pools and lists fill with what a run needs, so the last figures rise with the stage. They must not with the days.
  void PrintDay() const {
    // Counting from the parent of the scene's root takes in what lives beside the scene too.
    std::printf("%4d %6.1f %5d %5zu %8d %14zu %8zu %8zu\n", career.Day(), career.Hours(), BestStage(),
                career.player.runEnds.size(), CountObjects(*World::Get().SceneRoot().Parent()), subscriptionCount,
                mallinfo2().uordblks / Kilobyte,
                std::filesystem::file_size(device::DataFolder() / "preferences.txt") / Kilobyte);
    std::fflush(stdout);
  }

  void PrintSummary() const {
    // A career of less than an hour shows what there is so far.
    std::printf("\nthe first hour\n%s\n", (firstHour.empty() ? career.player.meter.Report() : firstHour).c_str());
    std::printf(
        "boss of  hours  copies  level  artifacts  levels | fallen/minute wiped%% taps%% | an hour since "
        "brought%s\n%s\n",
        Purses::Heading().c_str(), landmarkLines.c_str());
    std::printf("%s\nruns ended at stage", purses.Report().c_str());
    for (const int stage : career.player.runEnds) std::printf(" %d", stage);
    std::printf("\nup to stage %d at most %d runs in a row set no record\n", LastStageOfRecords,
                career.LongestDrought(LastStageOfRecords));
  }

 private:
  void NoteLandmark(int stage) {
    const ArtifactController& artifacts = *ArtifactController::Instance();
    const FightMeter::Fight& all = career.player.meter.InFight();
    // The exchange hands back the totals noted at the landmark before and stores the present ones,
    // so the figures cover only the stretch between the two. When two landmarks fall in the same
    // minute, the second has an empty stretch.
    const FightMeter::Fight fight = all.Since(std::exchange(fightsBefore, all));
    char line[120];
    // The widths add up to 100 characters, and snprintf cuts off whatever passes 119. The empty
    // field, 22 wide, fills the room under "an hour since brought", so the income starts below the
    // purses' own heading.
    std::snprintf(line, sizeof line, "%7d %6.1f %7d %6.1f %10d %7d | %12.1f %6.0f %5.0f |%22s", stage, career.Hours(),
                  Player().TotalCardCount(), CardLevelInUse(), artifacts.ArtifactsCount(),
                  artifacts.TotalArtifactsLevel(), fight.DeathsPerMinute(), 100 * fight.WipedShare(),
                  100 * fight.TapShare(), "");
    landmarkLines += line + purses.TakeHourlyIncome() + "\n";
  }

  Career& career;
  Purses purses{[this] { return career.Hours(); }};
  FightMeter::Fight fightsBefore;
  std::string firstHour, landmarkLines;
  const int* landmark = Landmarks;
};

}  // namespace

bool ReportCareer(const CareerWishes& wishes, uint64_t seed, const ScriptedPlayer::Rules& rules) {
  Warnings warnings;
  Career career(wishes, seed, rules);
  CareerDiary diary(career);
  std::puts(" day  hours  best  runs  objects  subscriptions  heap KB  file KB");
  while (career.PlayMinute()) {
    diary.Note();
    // The next PlayMinute begins another sitting or ends the career, so a day is printed only once
    // here.
    if (career.IsDayOver()) diary.PrintDay();
  }
  // A career that ends in the middle of a day still owes that day's line.
  if (!career.IsDayOver()) diary.PrintDay();
  diary.PrintSummary();
  const bool isQuiet = warnings.Report();
  std::printf("stage %d after %.1f hours\n", BestStage(), career.Hours());
  return isQuiet;
}
