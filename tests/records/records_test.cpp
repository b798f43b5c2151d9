#include <gtest/gtest.h>

#include "engine/base/digest.h"
#include "engine/tables/table.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/audio_ids.h"
#include "records/ids/battle_ids.h"
#include "records/ids/card_ids.h"
#include "records/ids/challenge_ids.h"
#include "records/ids/effect_ids.h"
#include "records/ids/endless_card_ids.h"
#include "records/ids/endless_ids.h"
#include "records/ids/mission_ids.h"
#include "records/ids/player_ids.h"
#include "records/ids/research_ids.h"
#include "records/ids/reward_ids.h"
#include "records/ids/scene_ids.h"
#include "records/stored/battle_chest.h"
#include "records/stored/card_upgrade_point.h"
#include "records/stored/career_stats_data.h"
#include "records/stored/date_time_and_value.h"
#include "records/stored/date_time_and_value_constants.h"
#include "records/stored/date_time_helper.h"
#include "records/stored/mission_records.h"
#include "records/stored/progress_records.h"
#include "records/stored/text_record.h"
#include "support/time_zone.h"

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
  EXPECT_EQ(ToName(NoCard), "Undefined");
  EXPECT_EQ(ToName(static_cast<CardId>(4999)), "4999") << "a value without a name prints as its number";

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

namespace {

constexpr TimeSpan Hour = std::chrono::hours(1);
constexpr DateTime Summer{TimeSpan(638'869'968'001'234'567), DateTime::Kind::Local};  // 2025-07-01 20:00:00.1234567

TEST(DateTimeHelper, CountsMillisecondsSince1970) {
  const DateTime moment = *DateTime::Parse("2001-09-09 01:46:40");
  EXPECT_EQ(DateTimeHelper::DateTimeToMillisecond(moment + TimeSpan(5000)), 1e12 + 0.5);
  EXPECT_EQ(DateTimeHelper::MillisecondToDateTime(1e12).ToString(), moment.ToString());
}

TEST(DateTimeAndValueConstants, NameEveryId) {
  for (const auto& [id, storedName] : EnumNames(DateTimeAndValueEnum{})) {
    EXPECT_TRUE(DateTimeAndValueConstants::Pair.HasKey(static_cast<DateTimeAndValueEnum>(id))) << storedName;
  }
}

TEST(MD5Hash, VerifiesWhateverTheCaseOfTheLetters) {
  EXPECT_TRUE(MD5Hash::VerifyMd5Hash("abc", "900150983CD24FB0D6963F7D28E17F72"));
  EXPECT_FALSE(MD5Hash::VerifyMd5Hash("abd", "900150983cd24fb0d6963f7d28e17f72"));
  EXPECT_FALSE(MD5Hash::VerifyMd5Hash("abc", "900150983cd24fb0"));
}

}  // namespace

TEST(StoredDate, LocalMomentsKeepTheirInstantInEveryZone) {
  TimeZone zone("Asia/Kuala_Lumpur");
  const std::string stored = PackDateTime(Summer);
  EXPECT_EQ(stored.front(), '-');
  EXPECT_EQ(UnpackDateTime(stored), Summer) << "to the last tick";
  EXPECT_EQ(Summer.ToString(), "2025-07-01 20:00:00");

  zone.Set("Europe/Berlin");
  EXPECT_EQ(UnpackDateTime(stored), Summer - 6 * Hour) << "summer time counts";
  zone.Set("America/New_York");
  EXPECT_EQ(UnpackDateTime(stored), Summer - 12 * Hour);
}

TEST(StoredDate, EdgesOfTheCalendar) {
  EXPECT_EQ(PackDateTime({}), "0");
  for (const char* name : {"Asia/Kuala_Lumpur", "America/New_York", "UTC"}) {
    SCOPED_TRACE(name);
    const TimeZone zone(name);
    const DateTime first{TimeSpan(1), DateTime::Kind::Local};
    EXPECT_EQ(UnpackDateTime(PackDateTime(first)), first);
  }
  const DateTime utc{TimeSpan(5), DateTime::Kind::Utc};
  EXPECT_EQ(PackDateTime(utc), "4611686018427387909");
  EXPECT_EQ(UnpackDateTime(PackDateTime(utc))->kind, DateTime::Kind::Utc);
  for (const char* wrong : {"", "today", "12 ", "3155378976000000000"}) EXPECT_FALSE(UnpackDateTime(wrong)) << wrong;
}

TEST(StoredRecord, IsWrittenAsTextsInOrder) {
  EXPECT_EQ(ToJson(ChallengeProgress{ChallengeId::BC_Pele_Hard, 1}), R"({"id":"BC_Pele_Hard","index":"1"})");
  EXPECT_EQ(ToJson(CardUpgradePoint{CardId::FrdFisherman, 3, {0, 2, -1, -1, -1, -1}}),
            R"({"id":"FrdFisherman","level":"3","indexes":"0|2|-1|-1|-1|-1"})");
  EXPECT_EQ(
      ToJson(MissionRecord{.index = 12, .valueIndexes = {50, 0.25}}),
      R"({"id":"TotalKillNeutralsTierOne","index":"12","valueIndexes":"50|0.25","claimed":"0","createdTime":"0"})");
  EXPECT_EQ(ToJson(MissionRecord{.index = 1e15}).substr(0, 62),
            R"({"id":"TotalKillNeutralsTierOne","index":"1000000000000000","v)")
      << "no exponent";
  EXPECT_EQ(ToJson(BattleChestRuntime{.id = BattleChestId::Epic}),
            R"({"id":"2","index":"0","rerolledCount":"0","createdTime":"0"})");
  EXPECT_EQ(ToJson(DateTimeAndValueClass{.id = DateTimeAndValueEnum::daily_draw, .value = 3}),
            R"({"id":"daily_draw","time":"0","value":"3","extraSaveString":""})");
}

TEST(StoredRecord, ReadsWhatIsThere) {
  const auto mission =
      FromJson<MissionRecord>(R"({"new": "x", "valueIndexes": "5||7", "claimed": "true", "id": "10026", "index": ""})");
  ASSERT_TRUE(mission);
  EXPECT_EQ(mission->id, MissionId::DM_PlayCardsTierTwo) << "numbers stand for names, in any order of members";
  EXPECT_EQ(mission->valueIndexes, (std::vector<double>{5, 7}));
  EXPECT_FALSE(mission->claimed) << "only 1 means claimed";
  EXPECT_EQ(mission->index, 0);

  const auto upgrade = FromJson<CardUpgradePoint>("{}");
  ASSERT_TRUE(upgrade);
  EXPECT_EQ(upgrade->level, 1);
  EXPECT_TRUE(upgrade->indexes.empty());

  for (const char* broken : {"", "{", "[]", R"({"id":"Nobody"})", R"({"index":"1.5"})"}) {
    EXPECT_FALSE(FromJson<ChallengeProgress>(broken)) << broken;
  }
}

TEST(StoredRecord, CareerStatsComeBackWhole) {
  CareerStatsData career;
  career.totalIdeaEarned = 123456789012;
  career.totalPlaytime = 30 * Hour;
  career.highestDamageDealt = *Number::TryParse("123456789012345678901234");
  const auto read = FromJson<CareerStatsData>(ToJson(career));
  ASSERT_TRUE(read);
  EXPECT_EQ(ToJson(*read), ToJson(career));
  EXPECT_EQ(read->highestDamageDealt, career.highestDamageDealt);
  EXPECT_EQ(read->startTime, career.startTime);
  EXPECT_EQ(read->totalPlaytime, career.totalPlaytime);
}
