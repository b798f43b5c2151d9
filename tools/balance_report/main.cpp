// Tells how near the game is to its aims, how the runs of the endless battle go, or a whole career, what a deck is
// worth, or how hard the challenges are.
#include <cstdio>
#include <sstream>
#include <stdexcept>
#include <string>

#include "artifacts/artifact_controller.h"
#include "balance_report/career_report.h"
#include "balance_report/challenge_report.h"
#include "balance_report/deck_report.h"
#include "balance_report/goals_report.h"
#include "balance_report/scripted_player.h"
#include "engine/base/log.h"
#include "engine/system/folders.h"
#include "modes/endless/endless_gameplay.h"
#include "passives/enum_to_class.h"
#include "robot/typical_player.h"

namespace {

// Printed behind the message of every exception that reaches main, so a mistyped option brings up
// the whole list. The defaults in brackets are written by hand. Many of the real ones stand in
// Wishes below and in the Rules of ScriptedPlayer, ScriptedRun and ScriptedHands, so change both
// together.
constexpr const char* Usage = R"(balance_report [OPTION VALUE]...

  --goals N         a table of all that docs/balance.md aims at, met by N players with seeds from --seed on
  --part WORD       only the "fights", "decks", "careers" or "prestige" of it
  --processes N     that play at the same time (4)

  --minutes N       of play in one sitting, a line for each (60)
  --career HOURS    instead: two sittings a day, a line a day. It fails when the game logs a warning
  --until N         ends the career when the boss of this stage has fallen
  --decks N         instead: where N runs stall with careless decks, and N more with a deck of the same rarities that is
                    built from the cards that did best in those (or with --deck)
  --content FOLDER  a copy of content/ with other numbers to try out
  --seed N          the same seed gives the same career (1)
  --stage N         he begins as the typical player who has cleared so many stages, not as a new one
  --deck CARD,...   instead of his best cards: FrdChef,FrdNurse,NeuPizzaBoy
  --deck-size N     of his best cards (8); with 15 he puts in all that the deck takes
  --room WORD       "no" fills the plates with copies, whatever else his deck holds
  --auto WORD       "yes" leaves the cards to the game's auto play
  --place WORD      "roles" puts healers behind and all others in front, "anywhere" leaves it to chance
  --card-seconds N  between two cards that are drawn or played (1.5)
  --taps N          a second (2)
  --boosts H,D,T    how share levels are dealt out to health, damage and taps (1,1,1)
  --patience N      seconds in one stage until he is stuck, and prestiges (240); near his record four times as many

  --challenges TEXT instead of a run: the challenges with TEXT in their name, or "all", each fought by the typical
                    player of the stage that it is meant for
  --measure WORD    "wins": how often he wins (the default); "levels": the enemy level at which he wins nine times in
                    ten; "answers": the level that he beats half the time with a careless deck, and with one of the
                    friends that content/challenges/answers.json names against the fight's idea
  --fights N        for each figure (20)
)";

// What the command line asks for. The kind of report is not stored as such: main infers it from
// goals.seeds, career.hours, deckRuns and challenges.names, where zero or an empty text means that
// nobody asked.
struct Wishes {
  int minutes = 60;
  GoalWishes goals{};
  CareerWishes career{};
  int deckRuns = 0;
  uint64_t seed = 1;
  ScriptedPlayer::Rules rules{};
  ChallengeWishes challenges{};
};

// An empty text gives no words, and a comma at the end adds none: "1,2," gives two. An empty word
// in the middle stays, so "1,,2" gives three.
std::vector<std::string> Split(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream stream(text);
  for (std::string word; std::getline(stream, word, ',');) words.push_back(word);
  return words;
}

// The shares stand in the order health, damage, taps, so "1,2,0" deals two levels to damage for
// each one to health, and none to taps. Any other count of shares is refused before the first is
// stored.
void ReadBoosts(const std::string& text, ScriptedPlayer::Rules& rules) {
  const std::vector<std::string> shares = Split(text);
  if (shares.size() != rules.run.boosts.size()) throw std::runtime_error("--boosts is written 1,2,0");
  for (size_t i = 0; i < shares.size(); ++i) rules.run.boosts[i] = std::stoi(shares[i]);
}

// Takes the arguments in pairs, so each option needs exactly one value, and a repeated option
// overrides the earlier one. A number that cannot be read throws out of std::stoi and its kin, and
// main turns that into the usage text.
Wishes Read(int argc, char** argv) {
  Wishes wishes;
  for (int i = 1; i < argc; i += 2) {
    const std::string option = argv[i];
    // With "--seed 5 --taps" argc is 4 and i reaches 3, so the last option is caught here before
    // argv is read past its values.
    if (i + 1 == argc) throw std::runtime_error(option + " needs a value");
    const std::string value = argv[i + 1];
    if (option == "--minutes") {
      wishes.minutes = std::stoi(value);
    } else if (option == "--goals") {
      wishes.goals.seeds = std::stoi(value);
    } else if (option == "--part") {
      wishes.goals.part = value;
    } else if (option == "--processes") {
      wishes.goals.processes = std::stoi(value);
    } else if (option == "--content") {
      // The one option that acts at once instead of waiting in Wishes. The path is made absolute
      // so that it no longer depends on the working directory.
      UseContentFolder(std::filesystem::absolute(value));
    } else if (option == "--auto") {
      // Only "yes" turns it on, whereas --room below is turned off only by "no". Any other word
      // leaves auto play off and the room kept.
      wishes.rules.run.hands.usesAutoPlay = value == "yes";
    } else if (option == "--career") {
      wishes.career.hours = std::stod(value);
    } else if (option == "--until") {
      wishes.career.lastStage = std::stoi(value);
    } else if (option == "--decks") {
      wishes.deckRuns = std::stoi(value);
    } else if (option == "--stage") {
      // Any stage above 0 also skips the lessons, as does a deck of his own; see
      // ScriptedPlayer::Begin.
      wishes.rules.bestStage = std::stoi(value);
    } else if (option == "--seed") {
      wishes.seed = std::stoull(value);
    } else if (option == "--deck") {
      wishes.rules.deck = robot::ReadDeck(value);
    } else if (option == "--deck-size") {
      // A size of 0 is raised to 1, so that the deck is never asked to be empty.
      wishes.rules.deckSize = std::max(1ul, std::stoul(value));
    } else if (option == "--place") {
      wishes.rules.run.hands.placesByRole = value == "roles";
    } else if (option == "--card-seconds") {
      wishes.rules.run.hands.secondsPerCard = std::stof(value);
    } else if (option == "--taps") {
      wishes.rules.run.hands.tapsPerSecond = std::stof(value);
    } else if (option == "--room") {
      wishes.rules.run.hands.keepsRoom = value != "no";
    } else if (option == "--patience") {
      wishes.rules.patienceSeconds = std::stof(value);
    } else if (option == "--challenges") {
      wishes.challenges.names = value;
    } else if (option == "--measure") {
      wishes.challenges.measure = value;
    } else if (option == "--fights") {
      wishes.challenges.fights = std::stoi(value);
    } else if (option == "--boosts") {
      ReadBoosts(value, wishes.rules);
    } else {
      throw std::runtime_error("There is no option " + option);
    }
  }
  return wishes;
}

// Plays one sitting and prints the state of the game at each full minute of its own clock, which
// has nothing to do with how long the program takes.
void ReportMinutes(const Wishes& wishes) {
  ScriptedPlayer player(wishes.seed, wishes.rules);
  player.Begin();
  std::puts("minute   wave  stage  level        brains  deaths  prestiges  artifacts  levels");
  // The lessons have already used up time, so the table starts at the next full minute: after 130
  // seconds, 130 / 60 + 1 gives minute 3.
  for (int minute = static_cast<int>(player.SecondsPlayed() / 60) + 1; minute <= wishes.minutes; ++minute) {
    // Asks only for what is missing up to the full minute, so an overrun is not carried along. If
    // an errand has already taken him to second 250, the line for minute 4 asks for -10 seconds,
    // and Play returns at once.
    player.Play(minute * 60 - player.SecondsPlayed());
    // Fetched anew for each line, because a prestige within Play leaves the battle and enters
    // another one. A reference kept from the last minute could point to the old one.
    const EndlessGameplay& mode = player.Mode();
    const ArtifactController& artifacts = *ArtifactController::Instance();
    std::printf("%6d %6d %6d %6d %13s %7d %10zu %10d %7d\n", minute, mode.Index(), mode.StageId(),
                mode.CurrentShareLevel(), mode.GetCurrentBrainsCount().ToString().c_str(), player.meter.Deaths(),
                player.runEnds.size(), artifacts.ArtifactsCount(), artifacts.TotalArtifactsLevel());
  }
  std::fputs(player.meter.Report().c_str(), stdout);
}

}  // namespace

// The first wish that is set decides: goals, then career, decks and challenges, and without any of
// them the table of minutes. It ends with 1 when an exception was caught or the career report
// returns false, otherwise with 0.
int main(int argc, char** argv) {
  KeepInfoOffStandardError();
  AddSkills();  // Some reports read the tables of cards before any game begins.
  try {
    const Wishes wishes = Read(argc, argv);
    if (wishes.goals.seeds > 0) {
      // The rules are not handed on, here or to the challenges, so options such as --deck or
      // --taps change nothing in these two reports.
      ReportGoals(wishes.goals, wishes.seed);
      return 0;
    }
    if (wishes.career.hours > 0) return ReportCareer(wishes.career, wishes.seed, wishes.rules) ? 0 : 1;
    if (wishes.deckRuns > 0) {
      ReportDecks(wishes.deckRuns, wishes.seed, wishes.rules);
    } else if (!wishes.challenges.names.empty()) {
      ReportChallenges(wishes.challenges, wishes.seed);
    } else {
      ReportMinutes(wishes);
    }
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n\n%s", error.what(), Usage);
    return 1;
  }
}
