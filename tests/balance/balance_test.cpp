// The only tests that may fail when a number of content/ is tuned. Each says what it guards.
#include <gtest/gtest.h>

#include "balance_report/scripted_player.h"
#include "board/card/card_maker.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/scene_transition_controller.h"
#include "meta/milestones/milestones.h"
#include "modes/arena/arena_battle.h"
#include "modes/arena/arena_board.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "online/backend/backend_content.h"
#include "online/backend/rivals.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"
#include "support/whole_game.h"

namespace {

TEST(Balance, TheFirstHourIsAFightAlsoWithEveryCardInTheDeck) {
  SCOPED_TRACE("this guards the balance: the first hour, see docs/balance.md");
  ScriptedPlayer player(1, {.deckSize = 15});
  player.Begin();
  EXPECT_LT(player.SecondsPlayed(), 25 * 60) << "of play, for all lessons";
  player.Play(3600 - player.SecondsPlayed());

  SCOPED_TRACE(player.meter.Report());
  EXPECT_GT(player.meter.WholeWaveShare(), 0.75) << "careers lie between 0.8 and 1";
  EXPECT_GT(player.meter.FairBossShare(), 0.5);
  EXPECT_LT(player.meter.StuckHandShare(), 0.25) << "a tenth on average; one career differs much from another";
  EXPECT_GT(player.meter.Deaths(), 0);
}

TEST(Balance, WhoeverOpensTheBossesCanPayForTheFirst) {
  SCOPED_TRACE("this guards the balance: the hub shows no bosses to who cannot pay, see meta/milestones.json");
  int tickets = 0;
  for (const MilestoneRewardData& milestone : Milestones()) {
    const bool isInTime = EndlessConstants::GetIndexByStage(milestone.stage) <= GameConstantData::BossChallengeMinIndex;
    if (isInTime && milestone.reward.kind == RewardKind::BossTicket) tickets += milestone.reward.count;
  }
  EXPECT_GE(tickets, CustomWaveFactory::Instance().Find(ChallengeId::BC_KerisGor_EZ)->cost);
}

using ArenaBalance = WholeGame;

TEST_F(ArenaBalance, ABeginnersBestCardsBeatTwoOfFiveRivals) {
  SCOPED_TRACE("this guards the balance: the arena's rivals, see online/backend/rivals.cpp");
  robot::BecomeTypicalPlayer(25);
  game.Enter(SceneId::Deck);
  Contender player{.rating = 1000};
  ArenaBattleData side;
  for (const CardId id : Player().cardsList) side.levelData[id] = player.levels[id] = Player().GetCardLevel(id);
  const Deck best = robot::BestDeck(5);  // The fourth is the tank.
  side.defenseBoard = PlacedOn({NoCard, best[0], best[1], best[3], best[2], best[4]});

  for (uint64_t day = 1; day <= 3; ++day) {
    int wins = 0;
    for (const OtherPlayerArg& rival : MakeRivals(ReadBackendContent().arena, player, day)) {
      GoToArena(std::make_shared<ArenaBattleInstance>(ArenaBattleInstance{side, rival.ToBattleData()}));
      while (SceneTransitionController::Instance()->IsSwitching()) Run(0.05f);
      auto& battle = static_cast<ArenaBattle&>(*GameplayPVE::Instance());
      battle.Won.Add([&wins] { ++wins; });
      while (!battle.HasEnded()) Run(0.05f);
    }
    EXPECT_GE(wins, 2) << "on day " << day;
  }
}

TEST(Balance, SkillsTellTheNumbersThatCount) {
  SCOPED_TRACE("this guards the balance: these rows of cards/skills.json repeat a number that takes effect elsewhere");
  const auto levelText = [](CardId id, const char* format) {
    return CardMaker::MakePassive(id)->GetPassiveUpgradeDescription(format, 1);
  };
  EXPECT_EQ(levelText(CardId::HawaiiPele, "{3} {4} {5} {7} {8}"),
            levelText(CardId::HawaiiPeleTransformed, "{7} {8} {9} {6} {5}"));
  EXPECT_EQ(-std::stod(levelText(CardId::HawaiiOilmon, "{0}")), GameConstantData::OilyAttackSpeedReduction)
      << "of core/constants/game_constant_data.h";
  EXPECT_EQ(std::stoi(levelText(CardId::HawaiiLono, "{3}")), GameConstantData::ImmortalityChargeMaximum)
      << "of core/constants/game_constant_data.h";
}

}  // namespace
