#include <gtest/gtest.h>

#include "engine/table.h"
#include "records/artifact_ids.h"
#include "records/audio_ids.h"
#include "records/battle_ids.h"
#include "records/card_ids.h"
#include "records/challenge_ids.h"
#include "records/effect_ids.h"
#include "records/endless_card_ids.h"
#include "records/endless_ids.h"
#include "records/mission_ids.h"
#include "records/player_ids.h"
#include "records/research_ids.h"
#include "records/reward_ids.h"
#include "records/scene_ids.h"

// Stored records and tables hold these numbers: an insertion in the middle of a list would shift what players own.
TEST(NamedEnum, StoredNumbersStayWhatTheyAre) {
  EXPECT_EQ(ToInt(CardId::FrdLalaZai), 19);
  EXPECT_EQ(ToInt(CardId::MsiaWarlock), 10014);
  EXPECT_EQ(ToInt(CardId::HawaiiAenjinearShield), 45010);
  EXPECT_EQ(ToInt(CardId::SeabieFakeMermaid), 55008);
  EXPECT_EQ(ToInt(CardId::EggyScarabMelee), 75011);
  EXPECT_EQ(ToInt(CardId::SSNerd), 100004);
  EXPECT_EQ(ToInt(ArtifactId::DoubleSkill), 49);
  EXPECT_EQ(ToInt(ArtifactId::TapBoostForNewbie), 207);
  EXPECT_EQ(ToInt(ArtifactId::HawaiiSpawnOilWhenStackFireHawaii), 4007);
  EXPECT_EQ(ToInt(AudioId::SFX_GenericCardClick), 47);
  EXPECT_EQ(ToInt(AudioId::SFX_Skorbly_StartSkill), 10033);
  EXPECT_EQ(ToInt(AudioId::BGM_TitleScreenLoop), 100012);
  EXPECT_EQ(ToInt(GameplayEffectType::TaekwondoUltimateKickEffect), 98);
  EXPECT_EQ(ToInt(GameplayUIEffectType::YellowMultiplierText), 26);
  EXPECT_EQ(ToInt(PokerCardsId::SpadeKing), 52);
  EXPECT_EQ(ToInt(PokerCardsId::XXIWorld), 75);
  EXPECT_EQ(ToInt(TapChallengeUpgradeType::SpecialStoneDamage), 113);
  EXPECT_EQ(ToInt(TapChallengeUpgradeType::AceOfStones), 312);
  EXPECT_EQ(ToInt(MissionId::ReachStage2800), 9210);
  EXPECT_EQ(ToInt(MissionId::DM_ClearWaveTierFour), 10038);
  EXPECT_EQ(ToInt(ChallengeId::BC_Event_OpenBeta_Eggy), 10003);
  EXPECT_EQ(ToInt(BossBadgeId::Tefnut), 14);
  EXPECT_EQ(ToInt(MilestoneRewardType::Feature), 9);
  EXPECT_EQ(ToInt(InboxGiftType::PizzaSlice), 10);
}

TEST(NamedEnum, NamesAndNumbersAreTakenBothWays) {
  EXPECT_EQ(ToName(CardId::EggyMummyLvTwo), "EggyMummyLvTwo");
  EXPECT_EQ(ToName(CardId::Undefined), "Undefined");
  EXPECT_EQ(ToName(static_cast<CardId>(20)), "20") << "a value without a name prints as its number";

  EXPECT_EQ(FromName<CardId>("NeuPizzaBoy"), CardId::NeuPizzaBoy);
  EXPECT_EQ(FromName<CardId>("5000"), CardId::NeuPizzaBoy);
  EXPECT_EQ(FromName<CardId>("-7"), static_cast<CardId>(-7));
  for (const char* wrong : {"", "neupizzaboy", "5000x", " 5000", "99999999999"}) {
    EXPECT_EQ(FromName<CardId>(wrong), std::nullopt) << wrong;
  }
}

TEST(NamedEnum, TablesReadTheNames) {
  const TableComplaints complaints;
  const Table table = ParseTable(R"([{"card": "FrdChef", "pack": ["EggySolo"]}])", "cards.json");
  EXPECT_EQ(table[0].Enum<CardId>("card"), CardId::FrdChef);
  EXPECT_EQ(table[0].Enums<CardPackId>("pack"), std::vector{CardPackId::EggySolo});
  EXPECT_TRUE(complaints.lines.empty());
}
