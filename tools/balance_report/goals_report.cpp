#include "balance_report/goals_report.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

#include "artifacts/artifact_controller.h"
#include "balance_report/career.h"
#include "balance_report/deck_report.h"
#include "balance_report/in_processes.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr double Minute = 60, FightSeconds = 150 * Minute, LongestCareer = 120;
constexpr int DeckRuns = 90, SeedsPerDeckTrial = 4;

struct Range {
  double least, most;
};
constexpr double NoLimit = 1e6;

// What one player has met, a line for each figure: what is wanted of it, its value, its name.
class Figures {
 public:
  void Add(Range wanted, double value, const std::string& name) {
    lines << wanted.least << ' ' << wanted.most << ' ' << value << ' ' << name << '\n';
  }
  std::string Lines() const { return lines.str(); }

 private:
  std::ostringstream lines;
};

// --- What is aimed at. docs/balance.md says why.

void MeasureFight(uint64_t seed, int stage, Range minutesBack, Figures& figures) {
  ScriptedPlayer player(seed, {.bestStage = stage});
  player.Begin();
  while (player.SecondsPlayed() < FightSeconds && player.Mode().StageId() < stage * 9 / 10) player.Play(1);
  figures.Add(minutesBack, player.SecondsPlayed() / Minute,
              Format("minutes from stage 1 to nine tenths of {0}", stage));
  player.Play(std::max(0.0, FightSeconds - player.SecondsPlayed()));
  const FightMeter::Fight& fight = player.meter.InFight();
  figures.Add({0.8, 2.5}, fight.DeathsPerMinute(),
              Format("own cards that fall in a minute of the fight at {0}", stage));
  figures.Add({0, 10}, 100 * fight.WipedShare(), Format("% of the fight at {0} in which none of them stands", stage));
}

// He plays as most will: ten cards, and the rest is left to auto play.
void MeasureHand(uint64_t seed, int stage, Figures& figures) {
  ScriptedPlayer player(seed, {.bestStage = stage, .deckSize = 10, .run = {.hands = {.usesAutoPlay = true}}});
  player.Begin();
  player.Play(FightSeconds);
  figures.Add({0, 25}, 100 * player.meter.InFight().StuckHandShare(),
              Format("% of the fight at {0} with a hand of unplayable cards", stage));
}

void MeasureCards(uint64_t seed, int stage, Figures& figures) {
  ScriptedPlayer::Rules rules{.bestStage = stage, .prestiges = false};
  const int withCards = PlayUntilStall(seed, rules);
  rules.run.lastStageOfCards = stage * 8 / 10;
  figures.Add({10, NoLimit}, withCards - PlayUntilStall(seed, rules),
              Format("stages lost without drawing and stacking in the fight at {0}", stage));
}

void MeasureDecks(uint64_t seed, int stage, Figures& figures) {
  const DeckWorth worth = CompareDecks(DeckRuns, seed, {.bestStage = stage}, [](int, const auto&) {});
  figures.Add({10, NoLimit}, worth.built - worth.careless,
              Format("stages from a careless deck to a well-built one at {0}", stage));
}

void MeasureFirstPrestige(uint64_t seed, Figures& figures) {
  ScriptedPlayer player(seed, {});
  player.Begin();
  std::map<int, double> firstRun;
  int levels = 0;
  while (player.runEnds.empty()) {
    firstRun = player.meter.SecondsToStage();
    levels = ArtifactController::Instance()->TotalArtifactsLevel();
    player.Play(1);
  }
  figures.Add({30, 60}, player.SecondsPlayed() / Minute, "minutes of play until the first own prestige");
  figures.Add({3, NoLimit}, ArtifactController::Instance()->TotalArtifactsLevel() - levels,
              "levels of artifacts that it pays for");
  const int stage = player.runEnds[0] * 9 / 10;
  while (player.Mode().StageId() < stage && player.SecondsPlayed() < FightSeconds) player.Play(1);
  const double before = firstRun.lower_bound(stage)->second;
  figures.Add({0, 50}, 100 * player.meter.SecondsToStage().rbegin()->second / before,
              "% of that run's time in which the next one is back");
}

void MeasureCareer(uint64_t seed, Figures& figures) {
  struct Landmark {
    int stage;
    Range hours;
  };
  constexpr Landmark Landmarks[] = {{100, {2, 5}}, {200, {5, 14}}, {350, {18, 45}}, {500, {40, 90}}};
  Career career({.hours = LongestCareer, .lastStage = std::rbegin(Landmarks)->stage}, seed, {});
  const Landmark* next = Landmarks;
  double fairBosses = -1, taps = -1;
  while (career.PlayMinute()) {
    const FightMeter& meter = career.player.meter;
    if (fairBosses < 0 && career.Hours() >= 1) fairBosses = meter.FairBossShare();
    if (taps < 0 && career.Hours() >= 10) taps = meter.InFight().TapShare();
    for (; next != std::end(Landmarks) && meter.HighestBossBeaten() >= next->stage; ++next) {
      figures.Add(next->hours, career.Hours(), Format("hours until the boss of stage {0} falls", next->stage));
    }
  }
  for (; next != std::end(Landmarks); ++next) {
    figures.Add(next->hours, LongestCareer, Format("hours until the boss of stage {0} falls", next->stage));
  }
  figures.Add({0, 3}, career.LongestDrought(std::rbegin(Landmarks)->stage), "runs in a row without a record");
  figures.Add({75, 100}, 100 * fairBosses, "% of the first hour's new bosses take 8 to 30 seconds");
  figures.Add({15, 30}, 100 * taps, "% of the damage is dealt by taps in the fights of ten hours");
}

// --- The table

using Trial = std::function<std::string()>;

template <class Measure, class... Arguments>
Trial TrialOf(Measure measure, Arguments... arguments) {
  return [=] {
    Figures figures;
    measure(arguments..., figures);
    return figures.Lines();
  };
}

std::vector<Trial> TrialsFor(const GoalWishes& wishes, uint64_t firstSeed) {
  const auto wants = [&](std::string_view part) { return wishes.part.empty() || wishes.part == part; };
  struct {
    int stage;
    Range minutesBack;
  } constexpr Players[] = {{70, {0, 15}}, {150, {0, 18}}, {300, {0, 32}}, {450, {0, 45}}};
  std::vector<Trial> trials;
  for (uint64_t seed = firstSeed; seed < firstSeed + static_cast<uint64_t>(wishes.seeds); ++seed) {
    if (wants("careers")) trials.push_back(TrialOf(MeasureCareer, seed));
    if (wants("prestige")) trials.push_back(TrialOf(MeasureFirstPrestige, seed));
    for (const auto& [stage, minutesBack] : Players) {
      if (wants("fights")) {
        trials.push_back(TrialOf(MeasureFight, seed, stage, minutesBack));
        trials.push_back(TrialOf(MeasureHand, seed, stage));
        trials.push_back(TrialOf(MeasureCards, seed, stage));
      }
      if (wants("decks") && (seed - firstSeed) % SeedsPerDeckTrial == 0) {
        trials.push_back(TrialOf(MeasureDecks, seed, stage));
      }
    }
  }
  return trials;
}

// All that has been said about one figure.
struct Finding {
  std::string name;
  Range wanted;
  std::vector<double> values;
};

void Print(Finding& finding) {
  auto& [name, wanted, values] = finding;
  std::ranges::sort(values);
  const auto met =
      std::ranges::count_if(values, [wanted = wanted](double v) { return v >= wanted.least && v <= wanted.most; });
  std::ostringstream range;
  range << wanted.least;
  if (wanted.most == NoLimit) {
    range << " or more";
  } else {
    range << " to " << wanted.most;
  }
  std::printf("%10s | %6.1f | %5.1f to %5.1f | %2td of %-2zu | %s\n", range.str().c_str(), values[values.size() / 2],
              values.front(), values.back(), met, values.size(), name.c_str());
}

}  // namespace

void ReportGoals(const GoalWishes& wishes, uint64_t firstSeed) {
  const std::vector<Trial> trials = TrialsFor(wishes, firstSeed);
  if (trials.empty()) throw std::runtime_error("There is no part " + wishes.part);
  std::vector<Finding> findings;
  for (const std::string& answer : RunInProcesses(trials, wishes.processes)) {
    std::istringstream lines(answer);
    Range wanted;
    double value;
    std::string name;
    while (lines >> wanted.least >> wanted.most >> value && std::getline(lines >> std::ws, name)) {
      auto finding = std::ranges::find(findings, name, &Finding::name);
      if (finding == findings.end()) finding = findings.insert(finding, {name, wanted, {}});
      finding->values.push_back(value);
    }
  }
  std::puts("    wanted | median | least to most  |   met by |");
  for (Finding& finding : findings) Print(finding);
}
