#pragma once

#include <array>
#include <vector>

#include "balance_report/fight_meter.h"
#include "balance_report/scripted_hands.h"
#include "records/ids/card_ids.h"
#include "robot/game.h"

class EndlessGameplay;

// Plays the endless run by fixed rules, without a window and as fast as the machine can. The same seed gives the same
// run.
class ScriptedPlayer {
 public:
  struct Rules {
    std::vector<CardId> deck{};   // Empty: that of a new player, and after each prestige his best cards.
    float secondsPerCard = 1.5f;  // Between two cards that are drawn or played.
    bool placesByRole = true;     // Healers behind, all others in front; otherwise anywhere.
    float tapsPerSecond = 2;
    std::array<int, 3> boosts = {1, 1, 1};  // How share levels are dealt out: health, damage, taps.
    bool retriesBosses = true;              // Goes back after some waves.
    bool raisesCards = true;                // As soon as its rewards pay for it.
    float patienceSeconds = 240;            // In one stage, before it prestiges and spends the ideas. 0: it never does.
  };
  // Starts a new record and its first run.
  ScriptedPlayer(uint64_t seed, Rules rules);

  void Play(float seconds);
  EndlessGameplay& Mode() const;

  FightMeter meter;
  int deaths = 0;      // Of own cards.
  int bossesLeft = 0;  // For the wave before them, as time ran out.
  int cardsRaised = 0;
  int prestiges = 0;

 private:
  void StartRun();
  void Act();
  void SpendBrains();
  void ReturnToBoss();
  void RaiseCards();
  bool IsStuck();
  void Prestige();
  void BuyPacks();
  void SpendIdeas();

  robot::Game game;
  Rules rules;
  ScriptedHands hands;
  size_t nextBoost = 0;
  float secondsAwayFromBoss = 0;
  int furthestStage = 0;  // Of this run.
  float secondsInStage = 0;
  int ideasForCrafts = 0;  // Put aside.
};
