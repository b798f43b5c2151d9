/*
 * Measures how hard the challenges are by fighting them over and over, and prints a line for each.
 * One of three measures is chosen by name: the number of wins, the enemy level at which he wins
 * nine of ten, or how much a fitting deck gains on careless ones. The last two steer by FindLevel,
 * which needs no more than a function that tells whether a fight at some level was won.
 */
#include "balance_report/challenge_report.h"

#include <algorithm>
#include <cstdio>

#include "balance_report/challenge_trial.h"
#include "board/stats/stats.h"
#include "cards/catalogue/card_identity.h"
#include "engine/tables/table.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/draft/draft_rules.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "records/ids/card_ids.h"

namespace {

using Challenge = SO_CustomWaveData;

// When 20 fights are asked for, 160 go into the search for a deck.
constexpr int TriesPerFight = 8;

std::vector<const Challenge*> AllChallenges() {
  std::vector<const Challenge*> all;
  for (const CustomWavePair& boss : CustomWaveFactory::Instance().Pairs()) {
    for (const Challenge& challenge : boss.data) all.push_back(&challenge);
  }
  for (const HeroesChallengeChapterData& chapter : HeroesChapters::All()) {
    for (const Challenge& challenge : chapter.challenges) all.push_back(&challenge);
  }
  if (const auto& draft = DraftRules::Instance().challenge) all.push_back(&*draft);
  return all;
}

// The extra levels at which he wins so often. The enemies grow after a win and shrink after a loss, by steps that
// halve whenever the luck turns; the last steps are uneven, so that they balance at the wanted share.
double FindLevel(const std::function<bool(double)>& wins, double share, int fights) {
  constexpr double FirstStep = 2, LastStep = 0.5, Farthest = 60;
  double level = 0;
  bool hasWon = wins(level);
  // Three turns of luck end the search, or a level 60 away. If he wins up to 3.2, it goes 0, 2, 4,
  // 3, 3.5 and stops there.
  for (double step = FirstStep; step >= LastStep && std::abs(level) < Farthest;) {
    level += hasWon ? step : -step;
    const bool hadWon = std::exchange(hasWon, wins(level));
    if (hadWon != hasWon) step /= 2;
  }
  // For a share of 0.9 this starts 0.8 lower, nearer to where he wins that often; for 0.5 nothing
  // changes.
  level -= 2 * (share - 0.5);
  double sum = 0;
  for (int i = -fights; i < fights; ++i) {  // The first half only lets it settle.
    // At 0.9 a win adds 0.05 and a loss takes 0.45, so nine wins and one loss cancel out.
    level += LastStep * (wins(level) ? 1 - share : -share);
    if (i >= 0) sum += level;
  }
  return sum / fights;
}

void ReportWins(ChallengeTrial& trial, const Challenge& challenge, int fights) {
  int wins = 0;
  float seconds = 0;
  for (int i = 0; i < fights; ++i) {
    const ChallengeTrial::Outcome outcome = trial.Fight(trial.OwnDeck(), 0);
    wins += outcome.isWon;
    // Lost fights add no time, and without a win the mean is printed as 0.
    seconds += outcome.isWon ? outcome.seconds : 0;
  }
  std::printf("wins %2d of %d, in %3.0f of %3.0f s", wins, fights, seconds / static_cast<float>(std::max(1, wins)),
              challenge.data.challengeTime);
}

// The challenge goes unused, but the table of measures needs the same parameters for all three.
void ReportLevel(ChallengeTrial& trial, const Challenge&, int fights) {
  const double extra = FindLevel([&](double level) { return trial.Fight(trial.OwnDeck(), level).isWon; }, 0.9, fights);
  std::printf("move by %+.2f levels", extra);
}

// He tries mixes of the friends that suit a fight's idea, at a level where he wins half, and keeps those that won most.
Deck TryOut(ChallengeTrial& trial, Deck friends, double level, int fights) {
  constexpr double Step = 0.15;
  // The seed is fixed, so the same friends are mixed in the same order each time.
  Random whim(1);
  std::map<CardId, int> merit;
  for (int i = 0; i < fights; ++i) {
    whim.Shuffle(friends);
    const Deck deck = trial.DeckWith(friends);
    const int result = trial.Fight(deck, level).isWon ? 1 : -1;
    // Stronger after a win and weaker after a loss, the enemies stay near the level where he wins
    // half, so that the results tell the mixes apart.
    level += Step * result;
    for (const CardId id : deck) merit[id] += result;
  }
  // A friend who never played has 0 and so ranks above those that lost more than they won.
  std::ranges::stable_sort(friends, std::greater{}, [&merit](CardId id) { return merit[id]; });
  return trial.DeckWith(friends);
}

void ReportAnswer(ChallengeTrial& trial, const Challenge& challenge, int fights) {
  for (const TableRow& row : ReadTable("challenges/answers.json", "answer")) {
    if (std::ranges::count(row.Enums<ChallengeId>("challenges"), challenge.id) == 0) {
      row.LeaveRest();
      continue;
    }
    const double careless =
        FindLevel([&](double l) { return trial.Fight(trial.CarelessDeck(), l).isWon; }, 0.5, fights);
    const Deck answer = TryOut(trial, row.Enums<CardId>("friends"), careless, TriesPerFight * fights);
    const double chosen = FindLevel([&](double l) { return trial.Fight(answer, l).isWon; }, 0.5, fights);
    // Only the gap between the two matters: careless 1 and chosen 3 give the factor of level 3.
    std::printf("careless %+.2f levels, %-5s %+.2f: beats enemies %+.0f %% stronger with", careless, row.Name().c_str(),
                chosen, 100 * (CardStatsComposer::LevelFactor(1 + chosen - careless) - 1));
    for (const CardId id : answer) {
      if (CardIdentity::IsFriend(id)) std::printf(" %s", ToName(id).c_str());
    }
  }
}

}  // namespace

void ReportChallenges(const ChallengeWishes& wishes, uint64_t seed) {
  const std::map<std::string, void (*)(ChallengeTrial&, const Challenge&, int)> measures = {
      {"wins", ReportWins}, {"levels", ReportLevel}, {"answers", ReportAnswer}};
  // Wishes are checked before the first game is made, so a wrong one costs no fights.
  if (!measures.contains(wishes.measure)) throw std::runtime_error("There is no measure " + wishes.measure);
  if (wishes.fights < 1) throw std::runtime_error("--fights must be 1 or more");
  for (const Challenge* challenge : AllChallenges()) {
    const std::string name = ToName(challenge->id);
    if (wishes.names != "all" && name.find(wishes.names) == std::string::npos) continue;
    // Each challenge gets a trial of its own from the same seed, whichever others the names let
    // through.
    ChallengeTrial trial(*challenge, seed);
    std::printf("%-32s stage %4d  ", name.c_str(), challenge->meantForStage);
    measures.at(wishes.measure)(trial, *challenge, wishes.fights);
    std::puts("");
    std::fflush(stdout);
  }
}
