#include "data/player_data_controller.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/constants/game_constant_data.h"
#include "data/calendar.h"
#include "data/gems_in_flight.h"
#include "data/new_player.h"
#include "data/player_numbers.h"
#include "data/storage/lasting_keys.h"
#include "data/storage/player_prefs_data_layer.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/app.h"
#include "engine/system/clock.h"
#include "engine/system/preferences.h"
#include "records/ids/endless_constants.h"

namespace {

// Nothing that is reckoned with a record's numbers may overflow, wherever the record comes from.
void KeepCountable(PlayerRuntimeData& data) {
  static constexpr int Most = 1'000'000;  // Far above what anybody reaches.
  const auto limit = [](auto&... counts) { ((counts = std::clamp(counts, 0, Most)), ...); };
  // Below nothing, a balance would refuse even what is earned.
  for (const PlayerNumber& number : EachPlayerNumber()) {
    data.*number.value = std::clamp(data.*number.value, 0, number.most);
  }
  data.endlessDeckId = std::clamp(data.endlessDeckId, 0, GameConstantData::MaxDecks - 1);
  for (auto& [id, count] : data.cardsDict) count = std::max(count, -Most);
  for (auto& [id, level] : data.artifactsDict) limit(level);
  for (auto& [id, level] : data.tcuDict) limit(level);
  for (auto& [id, packs] : data.cardPackProgressDict) limit(packs.index);
  for (auto& [id, stamp] : data.dtavDict) stamp.value = std::clamp(stamp.value, -Most, Most);
  for (BattleChestRuntime& chest : data.battleChest) limit(chest.index, chest.rerolledCount);
  for (auto& chapter : data.heroesChallengeData) limit(chapter.index);
  limit(data.dailyMissionStreak.index, data.careerStatsData.adsDawgClicked);
}

// The copy of all that was lost holds it, too. To set it aside later would name a second file, and the wrong one.
void ForgetUnreadableRun() {
  constexpr const char* Keys[] = {EndlessConstants::PPKeyEndlessGameData, EndlessConstants::PPKeyEndlessPlayerData};
  if (std::ranges::all_of(Keys, [](const char* key) { return SecuredPlayerPrefs::Find(key).has_value(); })) return;
  for (const char* key : Keys) Preferences::Get().Delete(key);
}

}  // namespace

void PlayerDataController::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
  App::Get().MinutePassed.Add(Bind(*this, &PlayerDataController::SaveWhatCountsOn));
  node.Add<Calendar>().DayBegan.Add(Bind(*this, &PlayerDataController::OnDayBegan));
  LoadRecord();
  if (hasLostAll) ForgetUnreadableRun();
  countedUntil = Clock::Get().Monotonic();
  loadedPlayerData = true;
  GemsInFlight::LandAll();
  if (Preferences::Get().WasDamaged()) Preferences::Get().Flush();  // What was recovered is safe before he plays on.
  PlayerDataLoaded.Raise();
}

void PlayerDataController::LoadRecord() {
  SecuredPlayerPrefs::Mend();
  PlayerStartTable start = ReadPlayerStartTable();
  bonusHealthPerLevel = start.bonusHealthPerLevel;
  const bool isKnown = PlayerPrefsDataLayer::AnyPartExists();
  if (isKnown && !start.startAsDebugPlayer) return LoadKnownPlayer(start.newPlayer);
  if (start.startAsDebugPlayer) {
    if (isKnown) Preferences::Get().KeepCopy("before-debug-player");
    StartAsDebugPlayer(start);
  } else {
    InitializeRuntimeData(std::move(start.newPlayer));
    hasLostAll = Preferences::Get().WasDamaged();
    // He knows the game, and his account's copy waits in the hub.
    if (hasLostAll) runtimeData.tutorialIndex = 0;
  }
  PlayerPrefsDataLayer::SaveAll(runtimeData);
  runtimeData.bounds.Init();
}

void PlayerDataController::LoadKnownPlayer(const PlayerRuntimeData& newPlayer) {
  InitializeRuntimeData(PlayerPrefsDataLayer::LoadPlayerData());
  if (!cardsList.empty()) return;
  hasLostAll = runtimeData.tutorialIndex == 0;  // Everybody else has begun his lessons.
  GiveFirstCards(newPlayer);
}

void PlayerDataController::StartAsDebugPlayer(const PlayerStartTable& start) {
  InitializeRuntimeData(start.debugPlayer);
  if (start.debugDeck) SetDeck(0, *start.debugDeck);
  if (start.debugCareer) runtimeData.careerStatsData = *start.debugCareer;
}

// Without a card nobody can play, nor win one. A record from another machine has lost all of them.
void PlayerDataController::GiveFirstCards(const PlayerRuntimeData& newPlayer) {
  runtimeData.decksList = newPlayer.decksList;
  Save(runtimeData.decksList);
  BulkAddCard(newPlayer.cardsDict);
}

void PlayerDataController::InitializeRuntimeData(PlayerRuntimeData data) {
  runtimeData = std::move(data);
  if (runtimeData.decksList.empty()) runtimeData.decksList.emplace_back();  // Screens count on a first deck.
  KeepCountable(runtimeData);
  cardsList.clear();
  for (const auto& [id, count] : runtimeData.cardsDict) cardsList.push_back(id);
}

void PlayerDataController::NotifyOnPlayerDataLoaded(Callback<> handler) {
  if (loadedPlayerData) return handler();
  PlayerDataLoaded.AddOnce(std::move(handler));
}

void PlayerDataController::OnAppPaused(bool paused) {
  if (paused) {
    SaveWhatCountsOn();
  } else {
    countedUntil = Clock::Get().Monotonic();  // The pause is no time played.
  }
}

// What changes all the time is not saved at each change.
void PlayerDataController::SaveWhatCountsOn() {
  UpdateCareerStats();
  Save(runtimeData.achievementData);
  Save(runtimeData.dailyMission);
  Save(runtimeData.battleChest);
  Save(runtimeData.decksList);
  SaveArtifactsDict();
  SaveTcusDict();
}

void PlayerDataController::SavePart(const void* part) const { PlayerPrefsDataLayer::Save(runtimeData, part); }

void PlayerDataController::UpdateCareerStats() {
  const double now = Clock::Get().Monotonic();
  const std::chrono::duration<double> played(now - std::exchange(countedUntil, now));
  runtimeData.careerStatsData.totalPlaytime += std::chrono::round<TimeSpan>(played);
  Save(runtimeData.careerStatsData);
}

DateTime PlayerDataController::LastActiveTime() const {
  const std::chrono::duration<double> played(Clock::Get().Monotonic() - countedUntil);
  return DateTime::Now() - std::chrono::round<TimeSpan>(played);
}

void PlayerDataController::SetCareerStatsData(const CareerStatsData& data) {
  runtimeData.careerStatsData = data;
  RuntimeCareerStatsChanged.Raise();
}

bool PlayerDataController::SetRuntimeData(PlayerRuntimeData newData) {
  SaveWhatCountsOn();
  if (!Preferences::Get().KeepCopy("before-restore")) return false;
  // All of it reaches the disk together, after this frame: there is no moment without a player.
  Preferences::Get().DeleteAll(LastingKeys::All);
  InitializeRuntimeData(std::move(newData));
  PlayerPrefsDataLayer::SaveAll(runtimeData);
  runtimeData.bounds.ApplyDailyReset();  // The copy may be from another day.
  hasLostAll = false;

  RuntimePlayerNameChanged.Raise(runtimeData.playerName);
  RuntimeCardsDictChanged.Raise();
  RuntimeArtifactDictChanged.Raise();
  RuntimeTcuDictChanged.Raise();
  for (const PlayerNumber& number : EachPlayerNumber()) AnnounceNumber(number);
  RuntimeCareerStatsChanged.Raise();
  RuntimeChallengeProgressChanged.Raise();
  RuntimeCardUpgradePointsChanged.Raise();
  FavouriteDeckChanged.Raise();
  RuntimeAchievementChanged.Raise();
  RuntimeDailyMissionChanged.Raise();
  RuntimeBattleChestChanged.Raise();
  RuntimePetDataListChanged.Raise();
  RuntimeDateTimeAndValueChanged.Raise();
  RuntimeDataReplaced.Raise();
  return true;
}

AdditionOperationResult PlayerDataController::AddTo(int PlayerNumbers::*balance, int count) {
  const PlayerNumber& number = NumberOf(balance);
  int& total = runtimeData.*balance;
  const int64_t sum = int64_t{total} + count;
  if (sum < 0) return AdditionOperationResult::Insufficient;
  total = static_cast<int>(std::min<int64_t>(sum, std::numeric_limits<int>::max()));
  Save(total);
  AnnounceNumber(number);
  if (number.increased && count > 0) (this->*number.increased).Raise(count);
  return AdditionOperationResult::Success;
}

void PlayerDataController::AnnounceNumber(const PlayerNumber& number) {
  if (number.changed) (this->*number.changed).Raise(runtimeData.*number.value);
}
