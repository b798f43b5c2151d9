#include <gmock/gmock.h>

#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "artifacts/artifact_workshop.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"
#include "support/endless_run.h"

namespace {

using enum ArtifactId;

const ArtifactFactory& Factory() { return ArtifactFactory::Instance(); }

class Workshop : public EndlessRun {
 protected:
  static int Ideas() { return Player().Data().idea; }
  static void SetIdeas(int count) { Player().AddToIdea(count - Ideas()); }
};

TEST(ArtifactTable, IsSoundAndEveryArtifactHasItsWords) {
  TableComplaints complaints;
  const auto table = SO_ArtifactStaticData::Read(ReadAsOneRow("artifacts/artifacts.json")[0]);
  EXPECT_THAT(complaints.lines, testing::IsEmpty());
  std::set<std::string> names;
  for (const ArtifactEffectPair& row : table.pairs) {
    EXPECT_TRUE(WxLocalization::Has("ArtifactName/" + row.detail.lkDetailsLabel)) << ToName(row.id);
    EXPECT_TRUE(names.insert(row.detail.GetLocalizedDetailsLabel()).second) << ToName(row.id);
  }
  for (const ArtifactId id : ArtifactComposer::AllArtifacts()) EXPECT_TRUE(table.Find(id)) << ToName(id);
}

TEST(ArtifactTable, NamesAWrongRowAndKeepsPricesWithinAnInt) {
  const Table file = ParseTable(R"([{"bonusDamagePerLevel": 8, "artifacts": [
      {"id": "AddCardsMaxInHand", "values": [1], "maxLevel": 12},
      {"id": "AddCardsMaxInHand", "values": [1], "maxLevel": 2},
      {"id": "AddPizzaHealth", "values": [1], "maxLevel": 2},
      {"id": "AddTapDamage", "values": [], "maxLevel": 2}]}])",
                                "test.json");
  TableComplaints complaints;
  const ArtifactFactory factory(SO_ArtifactStaticData::Read(file[0]));
  EXPECT_EQ(complaints.lines.size(), 4u);
  EXPECT_THAT(factory.ArtifactKeyList(), testing::ElementsAre(AddCardsMaxInHand, AddTapDamage));
  EXPECT_EQ(factory.GetArtifactMaxLevel(AddCardsMaxInHand), 9);
}

TEST(ArtifactPrices, GrowAlongTheirLines) {
  const struct {
    ArtifactId id;
    int level;
    double upgrade, cumulative;
  } cases[] = {{AddTapDamage, 4, 4, 10},          {SubtractEnemyHP, 3, 60, 120},
               {AddTapCritChance, 3, 8, 14},      {LautAdditionalPassive, 3, 8, 12},
               {AddCardsMaxInHand, 2, 500, 4995}, {AddDeckRefreshSpeed, 2, 17, 22},
               {DoubleSkill, 2, 255, 330},        {TapBoostForNewbie, 7, 3, 21},
               {AddPrestigeReward, 1, 3, 0},      {AddPrestigeReward, 101, 363, 33475}};
  for (const auto& c : cases) {
    EXPECT_EQ(Factory().GetArtifactCurrentCost(c.id, c.level), c.upgrade) << ToName(c.id);
    EXPECT_EQ(Factory().GetArtifactEffect(c.id)->GetCumulativeCost(0, c.level), c.cumulative) << ToName(c.id);
  }
  for (const auto& [index, price] : {std::pair{-1, 0}, {0, 1}, {9, 512}, {10, 800}, {13, 2100}, {33, 24100}}) {
    EXPECT_EQ(ArtifactComposer::GetCraftCost(index), price) << index;
  }
}

TEST_F(Workshop, CraftsGiveStartersFirstThenAllThatTheWorldsHaveOpened) {
  SetIdeas(100'000'000);
  Artifacts().AddArtifact(AddSkorHP, 1);
  EXPECT_EQ(ArtifactWorkshop::CraftPrice(), 1) << "unique ones do not count";
  const auto nextStarter = [] { return ArtifactComposer::CheckArtifactPityTimer(Artifacts().ArtifactsList()); };
  for (int craft = 0; craft < 5; ++craft) {
    EXPECT_NE(nextStarter(), ArtifactId::Undefined);
    ArtifactWorkshop::Craft();
  }
  EXPECT_EQ(nextStarter(), ArtifactId::Undefined);

  using enum CardFaction;
  const std::pair<int, std::set<CardFaction>> cases[] = {{249, {Factionless}},
                                                         {250, {Factionless, Laut}},
                                                         {1750, {Factionless, Laut, Hawaii, Eggy}},
                                                         {2500, {Factionless, Laut, Hawaii, Eggy, Seabie}}};
  for (const auto& [bestIndex, open] : cases) {
    SCOPED_TRACE(bestIndex);
    Player().SetMaxEndlessIndex(bestIndex);
    while (ArtifactWorkshop::HasCraftsLeft()) ASSERT_NE(ArtifactWorkshop::Craft(), ArtifactId::Undefined);
    for (const CardFaction faction : {Factionless, Laut, Hawaii, Eggy, Seabie}) {
      for (const ArtifactId id : ArtifactComposer::GetFactionArtifacts(faction))
        EXPECT_EQ(Artifacts().HasArtifact(id), open.contains(faction)) << ToName(id);
    }
    EXPECT_EQ(Artifacts().HasArtifact(AddSkorHPIf4DiffFactionFren), open.contains(Laut));
    const int ideas = Ideas();
    EXPECT_EQ(ArtifactWorkshop::Craft(), ArtifactId::Undefined);
    EXPECT_EQ(Ideas(), ideas);
  }
}

TEST_F(Workshop, NoRoundOfCraftUpgradeAndSalvageMakesIdeas) {
  constexpr int Purse = 1'000'000'000;
  Player().SetMaxEndlessIndex(2500);
  Player().AddToGem(100'000);
  app.world.ReplaceScene([](Node&) {}, {});
  for (const ArtifactId id : ArtifactComposer::CraftableArtifacts()) {
    for (const int level : {1, 2, 3, Factory().GetArtifactMaxLevel(id)}) {
      SCOPED_TRACE(ToName(id) + " at " + std::to_string(level));
      SetIdeas(Purse);
      ASSERT_EQ(ArtifactWorkshop::Craft(id), id);
      const int paid = static_cast<int>(Factory().GetArtifactEffect(id)->GetPaidCost(level));
      if (level > 3) {
        SetIdeas(Ideas() - paid);  // Thousands of presses.
        Artifacts().ModifyArtifact(id, level);
        EXPECT_FALSE(ArtifactWorkshop::Upgrade(id));
      }
      while (Artifacts().GetArtifactLevel(id) < level) ASSERT_TRUE(ArtifactWorkshop::Upgrade(id));
      ASSERT_TRUE(ArtifactWorkshop::Salvage(id));
      EXPECT_LE(Ideas(), Purse);
      EXPECT_GE(Ideas(), Purse - (level > 1 ? 2 : 0));
    }
  }
}

TEST_F(Workshop, RefusedDealsChangeNothing) {
  Artifacts().AddArtifact(AddTapDamage, 5);
  Artifacts().AddArtifact(AddSkorHP, 1);
  Artifacts().AddArtifact(PizzaBoostTap, 1);
  Player().AddToGem(14 - Player().Data().gem);
  SetIdeas(0);
  EXPECT_EQ(ArtifactWorkshop::Craft(), Undefined);
  EXPECT_EQ(ArtifactWorkshop::Reroll(AddTapDamage), Undefined);
  EXPECT_FALSE(ArtifactWorkshop::Upgrade(AddTapDamage));
  EXPECT_FALSE(ArtifactWorkshop::Salvage(AddTapDamage));
  SetIdeas(100);
  Player().AddToGem(100);
  EXPECT_FALSE(ArtifactWorkshop::Salvage(AddSkorHP));
  EXPECT_FALSE(ArtifactWorkshop::Upgrade(PizzaBoostTap));
  EXPECT_EQ(Artifacts().TotalArtifactsLevel(), 7);
  EXPECT_EQ(Ideas(), 100);
  EXPECT_EQ(Player().Data().gem, 114);
}

TEST_F(Workshop, ACraftWithoutARowTakesNothingAway) {
  const ArtifactFactory onlyOne(SO_ArtifactStaticData::Read(
      ParseTable(R"([{"bonusDamagePerLevel": 8, "artifacts": [{"id": "AddTapDamage", "values": [1], "maxLevel": 2}]}])",
                 "test.json")[0]));
  const ArtifactFactory::Replacement replacement(onlyOne);
  SetIdeas(10);
  ASSERT_EQ(ArtifactWorkshop::Craft(AddTapDamage), AddTapDamage);
  for (int ideas = Ideas(); ideas > 0; ideas = Ideas()) {
    const ArtifactId drawn = ArtifactWorkshop::Reroll(AddTapDamage);
    EXPECT_TRUE(Artifacts().HasArtifact(AddTapDamage));
    if (drawn == Undefined) {
      EXPECT_EQ(Ideas(), ideas);
      return;
    }
  }
  ADD_FAILURE() << "no other was drawn";
}

TEST_F(Workshop, APurchaseOutlastsAPowerCut) {
  SetIdeas(10);
  const ArtifactId id = ArtifactWorkshop::Craft(AddTapDamage);
  ASSERT_TRUE(ArtifactWorkshop::Upgrade(id));
  app.Step();
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Artifacts().GetArtifactLevel(id), 2);
  EXPECT_EQ(Ideas(), 8);
}

TEST_F(Workshop, ARestoredRecordTakesOverInTheMiddleOfABattle) {
  Artifacts().AddArtifact(AddSkorDamage, 10);
  PlayerRuntimeData record = Player().Data();
  record.artifactsDict = {{AddSkorHP, 2}, {HeroicTapChances, 3}};
  Player().SetRuntimeData(record);
  EXPECT_EQ(Hand().SkorDamageBonus.AdditiveBonus(), 0);
  EXPECT_NEAR(Hand().SkorHPBonus.AdditiveBonus(), Artifacts().GetArtifact(AddSkorHP)->GetBonusValue(2), 1e-9);

  Artifacts().ModifyArtifact(AddSkorHP, 4);
  game.Restart(SceneId::Deck);
  EXPECT_THAT(Artifacts().ArtifactsList(), testing::ElementsAre(AddSkorHP));
  EXPECT_EQ(Artifacts().GetArtifactLevel(AddSkorHP), 4);
  EXPECT_TRUE(Player().Data().artifactsDict.Has(HeroicTapChances)) << "one without a row is kept";
}

}  // namespace
