#include "robot/belongings.h"

#include "data/gems_in_flight.h"
#include "data/player.h"
#include "data/player_numbers.h"
#include "records/ids/card_ids.h"
#include "records/stored/text_record.h"

namespace robot {

namespace {

void AddBalances(Belongings& all, const PlayerRuntimeData& has) {
  for (const PlayerNumber& number : EachPlayerNumber()) {
    if (number.reward) all[number.name] = ToText(has.*number.value);
  }
  all["gem"] = std::to_string(int64_t{has.gem} + GemsInFlight::Count());
}

void AddCollections(Belongings& all, const PlayerRuntimeData& has) {
  for (const auto& [id, copies] : has.cardsDict) all["card " + ToText(id)] = ToText(copies);
  for (const auto& [id, points] : has.cardUpgradePointDict) all["level of " + ToText(id)] = ToJson(points);
  for (const auto& [id, level] : has.artifactsDict) all["artifact " + ToText(id)] = ToText(level);
  for (const auto& [id, level] : has.tcuDict) all["research " + ToText(id)] = ToText(level);
  for (const BattleChestRuntime& chest : has.battleChest) all["chests"] += ToName(chest.id) + " ";
  for (size_t i = 0; i < has.decksList.size(); ++i) {
    if (!has.decksList[i].empty()) all["deck " + std::to_string(i)] = ToText(has.decksList[i]);
  }
  for (const Deck& board : has.arenaOffenseBoard) {
    for (const CardId id : board) {
      if (id != NoCard) all["arena boards"] += ToText(id) + " ";
    }
  }
  all["pets"] = std::to_string(has.petDataList.size());
}

// What is forgotten of these could be claimed a second time.
void AddProgress(Belongings& all, const PlayerRuntimeData& has) {
  all["name"] = has.playerName;
  all["best wave"] = ToText(has.maxEndlessIndex);
  all["tap score claimed"] = ToText(has.careerStatsData.claimedTapChallengeScore);
  for (const auto& [id, progress] : has.challengeProgressDict) all["challenge " + ToText(id)] = ToText(progress.index);
  for (const auto& [id, progress] : has.cardPackProgressDict) all["packs " + ToText(id)] = ToText(progress.index);
  for (int chapter = 0; const auto& heroes : has.heroesChallengeData) {
    if (++chapter; heroes.index > 0) all["heroes " + ToText(chapter)] = ToText(heroes.index);
  }
  for (const auto& mission : has.achievementData) {
    all["achievement " + ToText(mission->id)] = ToText(mission->valueIndexes) + (mission->claimed ? " claimed" : "");
  }
}

// These are new on the next day.
void AddTodays(Belongings& all, const PlayerRuntimeData& has) {
  for (const auto& mission : has.dailyMission) {
    all["today's missions"] += ToText(mission->id) + (mission->claimed ? " claimed, " : ", ");
  }
  all["today's streak"] = ToText(has.dailyMissionStreak.index);
  PlayerBound::ForEach(has.bounds, [&](const DailyBoundCount& bound) {
    all[std::string("today's ") + bound.Key()] = ToText(bound.count);
  });
}

}  // namespace

Belongings CurrentBelongings() {
  Belongings all;
  if (!PlayerDataController::Instance()) return all;
  for (const auto add : {AddBalances, AddCollections, AddProgress, AddTodays}) {
    add(all, Player().Data());
  }
  return all;
}

std::string Differences(const Belongings& before, const Belongings& after) {
  std::map<std::string, std::pair<std::string, std::string>> both;
  for (const auto& [name, value] : before) both[name] = {value, "none"};
  for (const auto& [name, value] : after) both.try_emplace(name, "none", "").first->second.second = value;
  std::string lines;
  for (const auto& [name, values] : both) {
    if (values.first != values.second) lines += "  " + name + ": " + values.first + ", then " + values.second + "\n";
  }
  return lines;
}

}  // namespace robot
