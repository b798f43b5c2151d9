#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_identity.h"
#include "meta/progress/career_stats_manager.h"
#include "meta/progress/pets.h"
#include "records/ids/card_ids.h"
#include "support/endless_run.h"
#include "support/no_milestones.h"

namespace {

using namespace std::chrono_literals;
using Career = EndlessRun;

TEST_F(Career, CountsTheRunAndShowsIt) {
  const NoMilestones noMilestones{};
  Player().SetMaxEndlessIndex(149);
  robot::SaveTypicalRun(25);
  game.Enter(SceneId::Endless);
  int bosses = 0, neutrals = 0;
  Mode().EnemyKilled.Add([&](Card& card) {
    bosses += CardIdentity::IsBoss(card.Id());
    neutrals += CardIdentity::IsNeutral(card.Id());
  });
  Mode().SetHandLevel(77, false);
  Run(2);
  Press("860,330");
  for (int second = 0; second < 120 && bosses == 0; ++second) Run(1);
  for (const int change : {41, -30, 2}) Player().AddToGem(change);
  game.Restart(SceneId::Deck, 50h);

  const CareerStatsData& stats = Player().Data().careerStatsData;
  ASSERT_GT(bosses, 0);
  EXPECT_EQ(stats.totalBossKilled, bosses);
  EXPECT_EQ(stats.totalEnemyKilled, neutrals);
  EXPECT_EQ(stats.totalPlayerTap, 1);
  EXPECT_FALSE(stats.highestDamageDealt.IsZero());
  Press("Career");
  Run(1);
  for (const std::string& text :
       std::vector<std::string>{"43", "30", "77", "2 day(s)", "00:0*", stats.highestDamageDealt.ToString()}) {
    EXPECT_TRUE(Sees(text)) << text;
  }
}

TEST_F(Career, WhatASkillCostsAnEnemyIsNoHitOfThePlayer) {
  game.Enter(SceneId::Endless);
  Plate& plate = Mode().GetEnemyPlateController().GetPlate(3);
  Mode().Parts().enemy->CreateCardToBoard({CardId::NeuPizzaBoy, plate.RowId(), plate.ColumnId()}, 1, 1, 0);
  while (!plate.IsReady()) Run(0.1f);
  const Number& highest = Player().Data().careerStatsData.highestDamageDealt;
  DamageInfo payment{40, DamageType::Minimal}, hit{10}, ownBlow{20, DamageType::Critical};
  plate.Damage(payment, DamageVariety::Skill, &plate);
  EXPECT_TRUE(highest.IsZero());
  plate.Damage(hit, DamageVariety::Skill, &Hand().PlateController().GetPlate(3));
  EXPECT_EQ(highest, Number(10));
  plate.Damage(ownBlow, DamageVariety::NormalAttack, &plate);  // As the Lovers make it strike itself.
  EXPECT_EQ(highest, Number(20));
}

TEST_F(Career, KeepsTheBestAndTheSumOfTapChallenges) {
  for (const int score : {70, 0, 30}) CareerStatsManager::Instance()->CompleteTapChallenge(score);
  Run(0.1f);
  game.RestartAfterPowerCut();
  const CareerStatsData& stats = Player().Data().careerStatsData;
  EXPECT_EQ(stats.totalTapChallengeCompleted, 3);
  EXPECT_EQ(stats.highestTapChallengeScore, 70);
  EXPECT_EQ(stats.totalTapChallengeScore, 100);
}

using Pets = EndlessRun;

TEST_F(Pets, AreAppliedInTheRunOnly) {
  struct : PetRuntime {
    void ApplyThis() override { ++id; }
  } pet;
  pet.Apply();
  game.Enter(SceneId::Deck);
  pet.Apply();
  EXPECT_EQ(pet.id, 1);
  EXPECT_EQ(pet.InitData({2.5}).GetDesc("{0}"), "2.5");
}

}  // namespace
