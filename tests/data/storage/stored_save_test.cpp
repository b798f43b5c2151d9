// The save of a player who owns something under every id, and in owned.txt what that is. He must still own it, whatever
// becomes of the game: an id that gets another number or name turns what players have into something else.
//
// After ids have been added, NEW_SAVE=1 build/debug/tests --gtest_filter='StoredSave.*' makes a save that has them,
// too. That may only add to owned.txt. What changes there is lost to every player, and a new save would only hide it.
#include <cstdlib>
#include <fstream>

#include "data/player.h"
#include "data/player_numbers.h"
#include "data/storage/player_prefs_data_layer.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/poker_cards_raw_data.h"
#include "engine/system/app.h"
#include "engine/system/clock.h"
#include "engine/system/folders.h"
#include "modes/badges/boss_badge_raw_data.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "modes/endless/endless_save.h"
#include "records/ids/card_ids.h"
#include "records/ids/card_links.h"
#include "records/stored/text_record.h"
#include "robot/belongings.h"
#include "support/cloud_answer.h"
#include "support/stored_player.h"

namespace {

namespace fs = std::filesystem;
using robot::Belongings;

// --- The player

template <class Id>
std::vector<Id> All() {
  std::vector<Id> ids;
  for (const auto& [number, name] : EnumNames(Id{})) {
    const bool isMarker = name == "Undefined" || name == "Null";
    if (const auto id = static_cast<Id>(number); !isMarker && IsKnown(id)) ids.push_back(id);
  }
  return ids;
}

// Each has another count, so that two that change places are noticed.
int CountOf(auto id) { return ToInt(id) + 1; }

template <class Id>
void Fill(OrderedMap<Id, int>& map) {
  for (const Id id : All<Id>()) map[id] = CountOf(id);
}

template <class Id, class Record>
void Fill(OrderedMap<Id, Record>& map) {
  for (const Id id : All<Id>()) map[id] = {.id = id, .index = CountOf(id)};
}

PlayerRuntimeData FullPlayer() {
  PlayerRuntimeData data;
  data.playerName = "Ah Beng";
  for (int count = 0; const PlayerNumber& number : EachPlayerNumber()) data.*number.value = ++count;
  Fill(data.cardsDict);
  Fill(data.artifactsDict);
  Fill(data.tcuDict);
  Fill(data.challengeProgressDict);
  Fill(data.cardPackProgressDict);
  Fill(data.tutorialShownLockDict);
  for (const auto id : All<DateTimeAndValueEnum>()) data.dtavDict[id] = {id, DateTime::Now(), CountOf(id)};
  for (const auto id : All<BattleChestId>()) data.battleChest.push_back({.id = id});
  for (const auto id : All<MissionId>()) {
    const bool isDaily = id >= MissionId::DM_KillNeutralsTierOne;
    (isDaily ? data.dailyMission : data.achievementData).push_back(std::make_shared<MissionRecord>(MissionRecord{id}));
  }
  data.decksList = {{CardId::FrdChef, CardId::NeuPizzaBoy}, {CardId::EggyPtah}};
  data.cardUpgradePointDict[CardId::FrdChef] = {CardId::FrdChef, 2, {0, 1, -1}};
  for (size_t chapter = 1; chapter <= HeroesChapters::All().size(); ++chapter) {
    data.heroesChallengeData.push_back({static_cast<int>(chapter)});
  }
  data.dailyMissionStreak = {DateTime::Now(), 3, {1, 2}};
  data.careerStatsData.claimedTapChallengeScore = Number(1234);
  PlayerBound::ForEach(data.bounds, [](DailyBoundCount& bound) { bound.SetValue(2); });
  return data;
}

void SaveRun() {
  PokerCardsRawData cards{.currentCards = PokerCardsConstant::SuitCards()};
  std::ranges::copy(PokerCardsConstant::Arcana(), std::back_inserter(cards.currentCards));
  BossBadgeRawData badges;
  for (const auto id : All<BossBadgeId>()) badges.currentInstances.push_back({id, CountOf(id), DateTime::Now()});
  EndlessGameData game;
  game.index = 300;
  game.features = {{RunFeature::PokerCards, cards.ToJson()}, {RunFeature::BossBadges, badges.ToJson()}};
  SaveEndlessData({.cardsInHand = {CardId::FrdNurse}, .plateData = {{.cardId = CardId::FrdChef}}}, game);
}

// --- What he owns

void AddRun(Belongings& all) {
  const std::optional<SavedEndlessRun> run = LoadEndlessData();
  if (!run) return;
  all["run"] =
      ToText(run->game.index) + " " + ToText(run->board.cardsInHand) + " " + ToText(run->board.plateData.at(0).cardId);
  const auto cards = PokerCardsRawData::FromJson(run->game.features.at(RunFeature::PokerCards));
  for (size_t i = 0; i < cards->currentCards.size(); ++i) {
    all["run card " + std::to_string(i + 1)] = ToText(cards->currentCards[i]);
  }
  const auto badges = BossBadgeRawData::FromJson(run->game.features.at(RunFeature::BossBadges));
  for (const auto& badge : badges.currentInstances) all["run badge " + ToText(badge.badgeId)] = ToText(badge.level);
}

Belongings Owned() {
  Belongings all = robot::CurrentBelongings();
  const PlayerRuntimeData& has = Player().Data();
  for (const auto& [id, lock] : has.tutorialShownLockDict) all["introduction " + ToText(id)] = ToText(lock.index);
  for (const auto& [id, stamp] : has.dtavDict) all["stamp " + ToText(id)] = ToText(stamp.value);
  for (size_t i = 0; i < std::min(has.heroesChallengeData.size(), HeroesChapters::All().size()); ++i) {
    all["heroes of " + HeroesChapters::All()[i].chapterName] = ToText(has.heroesChallengeData[i].index);
  }
  AddRun(all);
  return all;
}

class StoredSave : public StoredPlayer {
 protected:
  // Its own day: on any other, daily limits begin anew.
  StoredSave() {
    using namespace std::chrono;
    Clock::Get().StopAt(sys_days(2026y / June / 10) + 12h);
  }
  ~StoredSave() override { Clock::Get().Release(); }

  void Open() {
    app.reset();
    fs::copy_file(save / "preferences.txt", file, fs::copy_options::overwrite_existing);
    app.emplace(App::Settings{.hasWindow = false, .preferences = file});
    player = app->world.SceneRoot().AddChild().Add<PlayerDataController>();
  }

  void MakeAnew() {
    const PlayerRuntimeData data = FullPlayer();
    PlayerPrefsDataLayer::SaveAll(data);
    data.bounds.SaveAll();
    SaveRun();
    ASSERT_TRUE(Preferences::Get().Flush());
    fs::copy_file(file, save / "preferences.txt", fs::copy_options::overwrite_existing);
    std::ofstream account(save / "account.json");
    const auto copy = CloudAnswer(data);
    for (char before = '{'; const auto& [key, part] : copy.items()) {
      account << std::exchange(before, ',') << '"' << key << "\": " << part.dump() << '\n';
    }
    account << "}\n";
    Open();
    std::ofstream owned(save / "owned.txt");
    for (const auto& [name, value] : Owned()) owned << name << ": " << value << '\n';
  }

  // What the save held when it was made, and no longer does. A newer game may find more in it.
  std::string Lost(bool hasRun) const {
    Belongings before, now = Owned();
    std::ifstream owned(save / "owned.txt");
    for (std::string line; std::getline(owned, line);) {
      const size_t colon = line.find(": ");
      if (hasRun || !line.starts_with("run")) before[line.substr(0, colon)] = line.substr(colon + 2);
    }
    EXPECT_FALSE(before.empty());
    std::erase_if(now, [&before](const auto& thing) { return !before.contains(thing.first); });
    return robot::Differences(before, now);
  }

  const fs::path save = ContentFolder().parent_path() / "tests/data/storage/save";
  std::optional<App> app;
  Ref<PlayerDataController> player;
};

}  // namespace

TEST_F(StoredSave, StillHoldsWhatItsPlayerOwned) {
  if (std::getenv("NEW_SAVE")) MakeAnew();
  Open();
  EXPECT_TRUE(Lost(true).empty()) << Lost(true);

  // His account's copy knows some ids by their numbers that the save knows by their names.
  const std::string copy = (std::ostringstream() << std::ifstream(save / "account.json").rdbuf()).str();
  const std::optional<PlayerRuntimeData> restored = FromFunctionData(copy);
  ASSERT_TRUE(restored);
  ASSERT_TRUE(player->SetRuntimeData(*restored));
  EXPECT_TRUE(Lost(false).empty()) << Lost(false);
  EXPECT_EQ(warnings, std::vector<std::string>());
}
