#pragma once

#include <optional>
#include <vector>

#include "balance_report/errands.h"
#include "balance_report/fight_meter.h"
#include "balance_report/play_time.h"
#include "balance_report/scripted_run.h"
#include "records/ids/card_kinds.h"
#include "robot/game.h"

// Plays the whole game by fixed rules, without a window and as fast as the machine can. The same seed gives the same
// career.
class ScriptedPlayer {
 public:
  struct Rules {
    int bestStage = 0;           // He begins as the typical player of this stage. 0: as a new one.
    std::vector<CardId> deck{};  // Empty: his best cards, chosen anew after every record.
    size_t deckSize = 8;         // Of those: a kind for each plate.
    ScriptedRun::Rules run{};
    bool prestiges = true;        // When he is stuck. Without it he also buys nothing.
    float patienceSeconds = 240;  // In one stage, until he is.
  };
  // Starts a new record.
  ScriptedPlayer(uint64_t seed, Rules rules);

  void Begin();                          // Leads into a run: through the lessons, if he is new and has no deck in mind.
  void Play(double seconds);             // A little longer when the time ends during an errand.
  void Rest(std::chrono::seconds span);  // Closes the game, and starts it again so much later.
  void BeginSitting();                   // After a rest: the challenges, then back to his run.

  EndlessGameplay& Mode() const;
  bool IsStuck() const;
  double SecondsPlayed() const { return time.Seconds(); }

  FightMeter meter;
  std::vector<int> runEnds;  // The stage of each prestige.

 private:
  void FollowLessons();
  void PrepareNewRun();
  void EnterRun();
  void Prestige();
  void RunErrands();

  robot::Game game;
  Rules rules;
  PlayTime time;
  std::optional<ScriptedRun> run;
  errands::Savings savings;
  std::vector<CardId> recordDeck;
  double nextVisitToDrawer = 0;
};
