#include <gtest/gtest.h>

#include "balance_report/scripted_player.h"

namespace {

// It guards the tables of content/: see docs/balance.md before turning one of them.
TEST(FirstHour, IsAFightAlsoWithEveryCardInTheDeck) {
  ScriptedPlayer player(1, {.deckSize = 15});
  player.Begin();
  EXPECT_LT(player.SecondsPlayed(), 25 * 60) << "of play, for all lessons";
  player.Play(3600 - player.SecondsPlayed());

  SCOPED_TRACE(player.meter.Report());
  EXPECT_GT(player.meter.WholeWaveShare(), 0.8);
  EXPECT_GT(player.meter.FairBossShare(), 0.5);
  EXPECT_LT(player.meter.StuckHandShare(), 0.1);
  EXPECT_GT(player.meter.Deaths(), 0);
}

}  // namespace
