/*
 * Checks how a player's record is written to the preferences, read back, repaired and exchanged
 * with the cloud. FullRecord() fills a record with values of its own; PlayerPrefsDataLayer stores
 * it part by part as signed values, while SetRaw() goes around the signing to place edited text.
 * The cloud tests send the same record through CloudAnswer() and FromFunctionData(), which gives
 * no record for a malformed answer. The last two tests read the table that a new player starts
 * from.
 */
#include <bit>
#include <fstream>
#include <nlohmann/json.hpp>
#include <numeric>
#include <sstream>

#include "data/cloud/cloud_record.h"
#include "data/new_player.h"
#include "data/storage/player_prefs_data_layer.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/digest.h"
#include "engine/system/clock.h"
#include "engine/system/device.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "records/stored/text_record.h"
#include "support/cloud_answer.h"
#include "support/stored_player.h"
#include "support/time_zone.h"

namespace {

using StorageTest = StoredPlayer;

// All that the record has, whether or not anything else knows of them.
using Numbers = std::array<int, sizeof(PlayerNumbers) / sizeof(int)>;
// Views the struct as plain ints, so a field added to PlayerNumbers is compared without a change
// here. bit_cast compiles only while the struct is trivially copyable and its size is a whole
// number of ints.
Numbers NumbersOf(const PlayerNumbers& data) { return std::bit_cast<Numbers>(data); }

// A record in which every part holds something of its own.
PlayerRuntimeData FullRecord() {
  PlayerRuntimeData data;
  data.playerName = "Ah *Beng* 阿明";
  Numbers numbers;
  // Counts 1, 2, 3 and so on through the fields in their order, so that two fields mixed up would
  // show. gem is the third, which the test of broken parts relies on when it expects 3.
  std::iota(numbers.begin(), numbers.end(), 1);
  // Assigns only the base part, so the playerName set above stays.
  static_cast<PlayerNumbers&>(data) = std::bit_cast<PlayerNumbers>(numbers);
  data.recoveryCode = "RC-13";
  data.endlessDeckId = 1;
  data.favouriteDeckId = 2;
  data.artifactsDict = {{ArtifactId::TapEnable, 1}, {ArtifactId::AddSkorHP, 15}};
  data.tcuDict = {{TapChallengeUpgradeType::SlingshotResearch, 1}};
  // The order matters to the tests that name stored keys: FrdChef is second and so becomes card_1.
  data.cardsDict = {{CardId::NeuPizzaBoy, 3}, {CardId::FrdChef, 2}, {CardId::EggyPtah, 1}};
  data.decksList = {{CardId::FrdChef, CardId::NeuPizzaBoy}, {}, {CardId::EggyPtah}};
  data.challengeProgressDict[ChallengeId::BC_Pele_Hard] = {ChallengeId::BC_Pele_Hard, 1};
  data.cardPackProgressDict[CardPackId::LautSolo] = {CardPackId::LautSolo, 19};
  data.cardUpgradePointDict[CardId::FrdChef] = {CardId::FrdChef, 2, {0, 1, -1}};
  data.tutorialShownLockDict[TutorialShownLockId::CoreDone] = {TutorialShownLockId::CoreDone, 1};
  data.achievementData = {std::make_shared<MissionRecord>(MissionRecord{MissionId::ReachStage50, 12, {250}, true})};
  data.dailyMission = {std::make_shared<MissionRecord>(MissionRecord{MissionId::DM_WatchAdsTierOne, 0, {2}}),
                       std::make_shared<MissionRecord>(MissionRecord{MissionId::DM_TapCountTierTwo, 5, {500}})};
  data.battleChest = {{.id = BattleChestId::Epic, .index = 4, .rerolledCount = 1, .createdTime = DateTime::Now()}};
  data.dtavDict[DateTimeAndValueEnum::tcu_tries] = {DateTimeAndValueEnum::tcu_tries, DateTime::Now(), 2, "x"};
  data.arenaOffenseBoard = {{CardId::FrdChef}, {NoCard, CardId::EggyPtah}};
  data.heroesChallengeData = {{2}, {0}};
  data.dailyMissionStreak = {DateTime::Now(), 3, {1, 2}};
  data.careerStatsData.totalPlayerTap = 1234;
  // Init() comes first, because it puts stored or fresh limits in place and would undo the value
  // set next.
  data.bounds.Init();
  data.bounds.dailyBoundGem.SetValue(1);
  return data;
}

// Stores the text as it is, without the signature that SecuredPlayerPrefs would add.
void SetRaw(const std::string& key, const std::string& text) { Preferences::Get().SetText(key, text); }

}  // namespace

TEST_F(StorageTest, OnlySignedValuesCount) {
  SecuredPlayerPrefs::SetString("value", "25");
  // Has the form 25*signature. Putting 99 in place of the first two characters gives a changed
  // value with the signature of the old one, which must be refused.
  const std::string stored = Preferences::Get().GetText("value");
  std::string shouted = stored;
  for (char& c : shouted) c = static_cast<char>(std::toupper(c));

  const struct {
    const char* name;
    std::string stored;
    int read;
  } cases[] = {
      {"as it was written", stored, 25}, {"another value", "99" + stored.substr(2), -1}, {"no signature", "25", -1},
      {"an empty signature", "25*", -1}, {"a signature in capitals", shouted, -1},       {"nothing", "", -1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SetRaw("value", c.stored);
    EXPECT_EQ(SecuredPlayerPrefs::GetInt("value", -1), c.read);
  }

  // A star inside the value must not be taken for the one before the signature: "5*5" is stored
  // with two stars, and the last one counts. The empty text is a value too and must not turn into
  // the fallback.
  for (const char* text : {"", "*", "5*5", "a*", "*b*"}) {
    SecuredPlayerPrefs::SetString("text", text);
    EXPECT_EQ(SecuredPlayerPrefs::GetString("text", "fallback"), text) << "the sign between value and signature";
  }
  SecuredPlayerPrefs::SetInt("number", -2147483647);
  EXPECT_EQ(SecuredPlayerPrefs::GetInt("number"), -2147483647);
  // Signed correctly but not a number, so the fallback is given.
  SecuredPlayerPrefs::SetString("number", "many");
  EXPECT_EQ(SecuredPlayerPrefs::GetInt("number", 7), 7);
  SecuredPlayerPrefs::SetFloat("float", 0.1f);
  // Compared exactly, so the stored text has to keep enough digits to give back the same float.
  EXPECT_EQ(SecuredPlayerPrefs::GetFloat("float"), 0.1f);
}

TEST_F(StorageTest, EveryReleaseReadsTheSavesOfTheFirst) {
  // Builds the signature by hand and not through SetInt(), so a change to how values are signed
  // fails here before it makes existing saves unreadable. The device id is part of it, so a value
  // signed on one device does not count on another.
  SetRaw("value", "25*" + MD5Hash::GetMd5Hash("25tofu&pizza-4-all" + device::UniqueId()));
  EXPECT_EQ(SecuredPlayerPrefs::GetInt("value"), 25);
}

TEST_F(StorageTest, EveryPartComesBackAfterARestart) {
  const PlayerRuntimeData data = FullRecord();
  EXPECT_FALSE(PlayerPrefsDataLayer::PlayerExist());
  PlayerPrefsDataLayer::SaveAll(data);
  // The limits have a SaveAll() of their own, which is called beside the one for the record.
  data.bounds.SaveAll();
  ASSERT_TRUE(Preferences::Get().Flush());
  // Opens the file again, so that the values come from it and not from memory.
  Preferences::Get().Open(file);

  ASSERT_TRUE(PlayerPrefsDataLayer::PlayerExist());
  const PlayerRuntimeData read = PlayerPrefsDataLayer::LoadPlayerData();
  EXPECT_EQ(NumbersOf(read), NumbersOf(data));
  EXPECT_EQ(ToFunctionData(read, ""), ToFunctionData(data, ""));
  EXPECT_EQ(read.recoveryCode, data.recoveryCode);
  // The deck id and the arena board are not in the cloud form compared above, so they need checks
  // of their own.
  EXPECT_EQ(read.endlessDeckId, data.endlessDeckId);
  EXPECT_EQ(read.arenaOffenseBoard, data.arenaOffenseBoard);
  EXPECT_TRUE(warnings.empty());
}

TEST_F(StorageTest, TheFormsOfStoredLists) {
  PlayerPrefsDataLayer::SaveAll(FullRecord());
  // Id and count: FrdChef has the id 3 and is owned twice.
  EXPECT_EQ(SecuredPlayerPrefs::GetString("card_1"), "3|2");
  EXPECT_EQ(SecuredPlayerPrefs::GetString("deck_0"), "3|5000");
  // With "none" as the fallback, the empty text shows that an empty deck is stored and not left
  // out.
  EXPECT_EQ(SecuredPlayerPrefs::GetString("deck_1", "none"), "");
  EXPECT_EQ(SecuredPlayerPrefs::GetString("tutorialshownlock_0"), R"({"id":"CoreDone","index":"1"})");
  EXPECT_EQ(SecuredPlayerPrefs::GetString("hcrun_0"), R"({"index":"2"})");
}

TEST_F(StorageTest, ShorterListsLeaveNothingBehind) {
  PlayerRuntimeData data = FullRecord();
  PlayerPrefsDataLayer::SaveAll(data);
  data.cardsDict = {{CardId::EggyPtah, 1}};
  data.dailyMission.clear();
  data.decksList.clear();
  // The address of the member tells Save() which part to write, so it has to point into the same
  // record.
  PlayerPrefsDataLayer::Save(data, &data.cardsDict);
  PlayerPrefsDataLayer::Save(data, &data.dailyMission);
  PlayerPrefsDataLayer::Save(data, &data.decksList);

  const PlayerRuntimeData read = PlayerPrefsDataLayer::LoadPlayerData();
  EXPECT_EQ(read.cardsDict.size(), 1u);
  // Three cards were stored before, so the rows past the new end have to be deleted, or they would
  // come back with the next load.
  EXPECT_FALSE(Preferences::Get().Has("card_2"));
  EXPECT_TRUE(read.dailyMission.empty());
  // Saving an empty list of decks leaves the three from before in place.
  EXPECT_EQ(read.decksList.size(), 3u) << "decks are never all deleted";
}

TEST_F(StorageTest, ABrokenPartStartsAfreshAndTheOldFileIsKept) {
  const struct {
    const char* name;
    std::function<void()> breakIt;
    // Tells whether the broken part has lost no more than it had to, or is back at its starting
    // value.
    std::function<bool(const PlayerRuntimeData&)> isSound;
  } cases[] = {
      {"an edited balance", [] { SetRaw("idea_count", "9999*"); }, [](const auto& d) { return d.idea == 0; }},
      {"an edited card", [] { SetRaw("card_1", "3|99*0"); },
       [](const auto& d) { return d.cardsDict.size() == 2 && d.cardsDict.Has(CardId::EggyPtah); }},
      {"an edited deck keeps its place", [] { SetRaw("deck_0", "3|5000"); },
       [](const auto& d) { return d.decksList.size() == 3 && d.decksList[0].empty() && !d.decksList[2].empty(); }},
      {"a gap", [] { Preferences::Get().Delete("card_1"); },
       [](const auto& d) { return d.cardsDict.size() == 2 && d.cardsDict.Has(CardId::EggyPtah); }},
      {"a long gap among decks, which keep their places",
       [] {
         // Two missing rows must not end the reading, as deck_2 has to come back at index 2. A
         // missing card, by contrast, just makes its list shorter.
         for (const char* key : {"deck_0", "deck_1"}) Preferences::Get().Delete(key);
       },
       [](const auto& d) { return d.decksList.size() == 3 && !d.decksList[2].empty(); }},
      {"a card of a newer game", [] { SecuredPlayerPrefs::SetString("card_0", "88888|1"); },
       [](const auto& d) { return d.cardsDict.size() == 2; }},
      {"a card that is only a name", [] { SecuredPlayerPrefs::SetString("card_0", "11000|1"); },
       [](const auto& d) { return d.cardsDict.size() == 2; }},
      {"a mission of a newer game", [] { SecuredPlayerPrefs::SetString("dailymission_0", R"({"id":"DM_Fly"})"); },
       [](const auto& d) { return d.dailyMission.size() == 1; }},
      {"half a record", [] { SecuredPlayerPrefs::SetString("dms_", R"({"startDay")"); },
       [](const auto& d) { return d.dailyMissionStreak.index == 0; }},
      {"an edited limit", [] { SetRaw("dailybound_shop_getgem", "{}"); },
       [](const auto& d) { return d.bounds.dailyBoundGem.count == 3; }},
  };
  int copies = 0;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const PlayerRuntimeData data = FullRecord();
    // Writes the full record anew, so that what the case before has broken plays no part.
    PlayerPrefsDataLayer::SaveAll(data);
    data.bounds.SaveAll();
    warnings.clear();
    c.breakIt();

    const PlayerRuntimeData read = PlayerPrefsDataLayer::LoadPlayerData();
    EXPECT_TRUE(c.isSound(read));
    EXPECT_EQ(read.gem, 3) << "all else stays";
    PlayerPrefsDataLayer::LoadPlayerData();  // Has nothing more to say.
    // Two loads, but one warning and one more copy of the damaged file: the first load repairs
    // what it found, so the second finds nothing wrong.
    EXPECT_EQ(warnings.size(), 1u);
    EXPECT_EQ(FilesNamed("damaged"), ++copies);
  }
}

TEST_F(StorageTest, OfTwoBrokenFilesTheValueThatIsRightlySignedCounts) {
  for (const char* key : {"gems", "ideas"}) SecuredPlayerPrefs::SetInt(key, 17);
  // After two saves both the file and preferences.last-good.txt hold the values. Each is then
  // spoiled in another place.
  for (int save = 0; save < 2; ++save) {
    Preferences::Get().Save();
    ASSERT_TRUE(Preferences::Get().Flush());
  }
  const auto flipADigit = [](const std::filesystem::path& where, const std::string& key) {
    std::string text = (std::ostringstream() << std::ifstream(where).rdbuf()).str();
    // Turns 17 into 97 while the signature stays that of 17. The search starts at the key, and
    // at() throws if nothing is found, so the test cannot go on with an unspoiled file.
    text.at(text.find("17*", text.find(key))) = '9';
    std::ofstream(where) << text;
  };
  flipADigit(file, "gems");
  flipADigit(folder / "preferences.last-good.txt", "ideas");
  Preferences::Get().Open(file);
  // gems is now sound only in the last-good copy and ideas only in the file itself, so neither
  // would do alone.
  SecuredPlayerPrefs::Mend();
  EXPECT_EQ(SecuredPlayerPrefs::GetInt("gems"), 17);
  EXPECT_EQ(SecuredPlayerPrefs::GetInt("ideas"), 17);
}

TEST_F(StorageTest, DailyLimitsStartOverAtMidnight) {
  const TimeZone zone("Asia/Kuala_Lumpur");
  const auto midnight = std::chrono::sys_days(std::chrono::year(2026) / 3 / 10) - std::chrono::hours(8);
  const struct {
    const char* name;
    // Both count from local midnight, and a negative one lies on the day before.
    std::chrono::seconds savedAt, loadedAt;
    int left;
  } cases[] = {
      {"the same day", std::chrono::seconds(1), std::chrono::hours(23), 1},
      {"saved at midnight", std::chrono::seconds(0), std::chrono::hours(23), 1},
      {"saved just before midnight", std::chrono::seconds(-1), std::chrono::seconds(1), 3},
      {"the clock was turned back a day", std::chrono::hours(25), std::chrono::hours(1), 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Clock::Get().StopAt(midnight + c.savedAt);
    PlayerBound bounds;
    bounds.dailyBoundGem.SetValue(1);
    bounds.SaveAll();
    Clock::Get().StopAt(midnight + c.loadedAt);
    PlayerBound later;
    // Takes over the stored limit only if it is not from an earlier day: saved a second before
    // midnight and read a second after, it starts again at 3. Saved on the 11th and read on the
    // 10th, it stays at 1, so turning the clock back gains nothing.
    later.Init();
    EXPECT_EQ(later.dailyBoundGem.count, c.left);
    EXPECT_EQ(later.dailyBoundEndlessDawgGem.count, 150) << "never set";
  }
  // Only EXPECT checks stand above, as a failed ASSERT would return before the clock is released.
  Clock::Get().Release();
}

TEST_F(StorageTest, TheCloudGivesBackWhatItGot) {
  PlayerRuntimeData data = FullRecord();
  // Removes anything that filling the record has stored, so that the check below speaks of reading
  // alone.
  Preferences::Get().DeleteAll();
  const auto read = FromFunctionData(CloudAnswer(data).dump());
  ASSERT_TRUE(read);
  EXPECT_FALSE(Preferences::Get().Has("dailybound_shop_getgem")) << "reading stores nothing";
  EXPECT_EQ(NumbersOf(*read), NumbersOf(data));
  EXPECT_EQ(ToFunctionData(*read, "user-1"), ToFunctionData(data, "user-1"));

  // Gives the whole file that a record makes after all else is cleared. Comparing two such files
  // also covers parts that ToFunctionData() leaves out.
  const auto stored = [this](const PlayerRuntimeData& record) {
    Preferences::Get().DeleteAll();
    PlayerPrefsDataLayer::SaveAll(record);
    EXPECT_TRUE(Preferences::Get().Flush());
    std::ifstream text(file);
    return std::string(std::istreambuf_iterator<char>(text), {});
  };
  // These stay on the machine.
  data.endlessDeckId = 0;
  data.arenaOffenseBoard.clear();
  EXPECT_EQ(stored(*read), stored(data)) << "a part that the copy forgets";
}

TEST_F(StorageTest, CloudRecordsOfOtherShapes) {
  // A small record in loose forms: the name 7 becomes text, "12" and 3.0 are read as numbers, and
  // the unknown card 88888 is dropped from the cards and from the deck.
  const auto least = nlohmann::ordered_json::parse(R"({
      "staticInfo": {"playername": 7, "idea": "12", "gem": 3.0, "maxEndlessIndex": 5},
      "recoverycode": "c", "cardList": [{"id": 3, "count": 2}, {"id": 88888, "count": 1}], "decksList": [[3, 88888], []],
      "DateTimeAndValue": [{"id": 1, "time": "", "value": 2, "extraSaveString": ""}],
      "cardUpgradePoint": {"x": {"id": 3, "indexes": [{"index":0},{"index":1},{"index":-1},{"index":-1},{"index":-1},{"index":-1}]},
                           "y": {"id": 4, "indexes": [], "level": 0}}})");
  const auto read = FromFunctionData(least.dump());
  ASSERT_TRUE(read);
  EXPECT_EQ(read->playerName, "7");
  EXPECT_EQ(read->idea, 12);
  EXPECT_EQ(read->cardsDict.size(), 1u) << "unknown cards would break every screen";
  EXPECT_EQ(read->decksList, (std::vector<Deck>{{CardId::FrdChef}, {}}));
  // No level is given, so it follows from the list: six slots at three for each level above the
  // first make level 3.
  EXPECT_EQ(read->cardUpgradePointDict.Find(CardId::FrdChef)->level, 3) << "by its points";
  // A level of 0 is raised to the first level.
  EXPECT_EQ(read->cardUpgradePointDict.Find(CardId::FrdNerd)->level, 1);
  EXPECT_GT(read->dtavDict.Find(DateTimeAndValueEnum::daily_draw)->time, DateTime()) << "without a time: from now";

  for (const char* key : {"staticInfo", "recoverycode", "cardList", "decksList"}) {
    // A fresh copy for each key, so that just one is missing at a time.
    auto answer = least;
    answer.erase(key);
    EXPECT_FALSE(FromFunctionData(answer.dump())) << "without " << key;
  }
  for (const char* key : {"playername", "idea", "gem", "maxEndlessIndex"}) {
    auto answer = least;
    answer["staticInfo"].erase(key);
    EXPECT_FALSE(FromFunctionData(answer.dump())) << "without " << key;
  }
  auto answer = least;
  // Text will do for a number only if it is one: "12" was read above, while "lots" makes the whole
  // answer invalid.
  answer["staticInfo"]["gem"] = "lots";
  EXPECT_FALSE(FromFunctionData(answer.dump()));
  // An answer that is not JSON, such as an error page, gives no record and must not throw.
  EXPECT_FALSE(FromFunctionData("<html>"));
}

TEST_F(StorageTest, AMalformedDownloadIsNoRecord) {
  const std::pair<const char*, const char*> cases[] = {
      {"/cardList", "null"},
      {"/decksList", "5"},
      {"/decksList/0", "5"},
      {"/staticInfo/playername", "null"},
      {"/staticInfo/gem", "true"},
      {"/careerStats", R"("x")"},
      {"/careerStats", "{}"},
      {"/careerStats/totalGemEarned", R"("nan")"},
      {"/bounds", "7"},
      {"/bounds", "{}"},
      {"/bounds/dailybound_shop_getgem", "{}"},
      {"/dailyMission/0", "{}"},
      {"/dailyMission/0", R"({"id": "TotalKillNeutralsTierOne"})"},
      {"/dailyMissionStreak", "{}"},
      {"/cardUpgradePoint", "[]"},
  };
  const auto sound = CloudAnswer(FullRecord());
  for (const auto& [path, value] : cases) {
    auto answer = sound;
    // Puts one bad value into an answer that is otherwise sound, so a refusal can only come from
    // that value.
    answer[nlohmann::ordered_json::json_pointer(path)] = nlohmann::ordered_json::parse(value);
    EXPECT_FALSE(FromFunctionData(answer.dump())) << path << " = " << value;
  }

  auto older = sound;
  older["careerStats"].erase("totalDailyMissionCompleted");
  older["bounds"].erase("dailybound_tc_timeRediction");
  // An unknown mission id costs just that mission, whereas the empty mission among the cases above
  // spoils the whole answer.
  older["dailyMission"][0]["id"] = "OfAnotherVersion";
  const auto read = FromFunctionData(older.dump());
  ASSERT_TRUE(read) << "later additions may be missing";
  EXPECT_EQ(read->dailyMission.size(), sound["dailyMission"].size() - 1);
}

TEST_F(StorageTest, TheFirstRecordCanHoldProgress) {
  // Has to exist before the table is read, as it collects the complaints made meanwhile.
  const TableComplaints complaints;
  const PlayerStartTable start = ReadPlayerStartTable(ParseTable(R"({
    "newPlayer": {"playerName": "ann", "cards": {"FrdChef": 1},
      "challengeProgress": [{"id": "BC_Pele_Hard", "index": 1}, {"id": "Nonsense"}],
      "cardUpgrades": [{"id": "FrdChef", "level": 2, "indexes": [1, -1, -1]}],
      "achievements": [{"index": 2.5, "claimed": true}], "chests": [{"index": 4}], "pets": [{}, {}],
      "arenaBoards": [{"cards": ["FrdChef"]}], "heroesChapters": [{"index": 3}], "career": {"totalPlayerTap": 7}},
    "debugDeck": {"use": true, "cards": ["FrdNurse"]},
    "debugCareer": {"use": false, "totalPlayerTap": 9}})",
                                                                 "start.json"));
  const PlayerRuntimeData& player = start.newPlayer;
  // The unknown challenge is dropped with a complaint and the valid one beside it stays. The index
  // 2.5 and the fields left out bring no complaint.
  EXPECT_EQ(complaints.lines.size(), 1u) << "of the challenge that does not exist";
  EXPECT_TRUE(player.challengeProgressDict.Has(ChallengeId::BC_Pele_Hard));
  EXPECT_EQ(player.cardUpgradePointDict.Find(CardId::FrdChef)->indexes, (std::vector{1, -1, -1}));
  EXPECT_TRUE(player.achievementData.at(0)->claimed);
  EXPECT_EQ(player.battleChest.at(0).index, 4);
  EXPECT_EQ(player.petDataList.size(), 2u);
  EXPECT_EQ(player.arenaOffenseBoard.at(0), Deck{CardId::FrdChef});
  EXPECT_EQ(player.heroesChallengeData.at(0).index, 3);
  EXPECT_EQ(player.careerStatsData.totalPlayerTap, 7);
  // The use field decides: true gives the deck, while false leaves debugCareer empty although it
  // holds a number.
  EXPECT_EQ(start.debugDeck, Deck{CardId::FrdNurse});
  EXPECT_FALSE(start.debugCareer);
}

TEST_F(StorageTest, TheFirstRecordIsPlayable) {
  const TableComplaints complaints;
  // Called without a table, it reads the game's own one, so an edit to that data is checked here
  // too.
  const PlayerStartTable start = ReadPlayerStartTable();
  EXPECT_TRUE(complaints.lines.empty()) << complaints.lines[0];
  EXPECT_FALSE(start.startAsDebugPlayer) << "it would delete what the player has";
  // Both records have to pass, since startAsDebugPlayer chooses between them.
  for (const PlayerRuntimeData* player : {&start.newPlayer, &start.debugPlayer}) {
    ASSERT_EQ(player->decksList.size(), 8u);
    EXPECT_FALSE(player->decksList[0].empty());
    for (const Deck& deck : player->decksList) {
      for (const CardId card : deck) EXPECT_TRUE(player->cardsDict.Has(card)) << ToName(card) << " is not owned";
    }
  }
}
