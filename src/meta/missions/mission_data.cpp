/*
 * Turns the tables of achievements and daily missions into checked rows, and hands out rewards
 * through the gift popup. `ReadAchievements` and `ReadDailyMissions` both build their rows with
 * `AddRow`, which leaves out unusable ones, and then check the table as a whole.
 * `AchievementTable` and `DailyMissionTable` read their files on first use and keep the result for
 * the rest of the run.
 */
#include "meta/missions/mission_data.h"

#include <algorithm>

#include "cards/rewards/gift_popup.h"
#include "core/shell/app_debug.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"
#include "meta/missions/mission_constants.h"
#include "records/ids/card_ids.h"

namespace {

template <class Row>
bool HasRow(const std::vector<Row>& rows, MissionId id) {
  return std::ranges::any_of(rows, [id](const Row& row) { return row.data.id == id; });
}

// Gives the one number that a mission is made with: the id of a card if the row names one,
// otherwise the amount to reach. Nothing comes back for `NoCard` or an amount below 1, and
// `AddRow` then drops the row.
std::optional<double> ReadTarget(const TableRow& row) {
  if (row.Has("card")) {
    const auto card = row.Enum<CardId>("card");
    return card == NoCard ? std::nullopt : std::optional<double>(ToInt(card));
  }
  const double target = row.Double("target", {.most = 1e8});
  if (target >= 1) return target;
  row.Complain("target", "must be 1 or more");
  return std::nullopt;
}

// What achievements and daily missions have in common. Appends the row to `rows`, or leaves it out.
template <class Row>
Row* AddRow(std::vector<Row>& rows, const TableRow& row, const std::string& textSection) {
  // All cells are read before the row is judged, so that one bad cell doesn't keep the others from
  // being checked.
  const auto id = row.Enum<MissionId>("id");
  const std::optional<double> target = ReadTarget(row);
  const std::optional<Reward> reward = ReadReward(row.Row("reward"));
  const std::string description = TextNames(textSection).Read(row, "description");
  if (id == MissionId::Undefined || !target || !reward) return nullptr;
  if (HasRow(rows, id)) {
    row.Complain("id", "stands in two rows");
    return nullptr;
  }
  // The returned pointer leads into `rows` and holds only until the next row is appended.
  Row& added = rows.emplace_back();
  added.data = {.id = id, .lkDescription = description, .reward = {*reward}};
  added.values = {*target};
  return &added;
}

std::vector<DailyMissionStreakData> ReadStreak(const std::vector<TableRow>& rows) {
  std::vector<DailyMissionStreakData> days;
  for (const TableRow& row : rows) {
    const int day = row.Int("day");
    const std::optional<Reward> reward = ReadReward(row.Row("reward"));
    // Days may skip numbers but must rise: of 1, 3, 3 the second 3 is left out. The streak's end
    // is taken from the last row, which relies on this order.
    if (day <= (days.empty() ? 0 : days.back().index)) {
      row.Complain("day", "must rise from 1");
    } else if (reward) {
      // Such a row is reported and still added.
      if (reward->kind != RewardKind::Gem) row.Complain("reward", "must be gems, nothing else is paid");
      days.push_back({day, *reward});
    }
  }
  return days;
}

}  // namespace

// Needs a `GiftPopup` to exist. `onClaimed` is moved on to it and isn't called here.
void MissionReward::Claim(Callback<> onClaimed) const {
  GiftPopup::Instance()->Do(*this, WxLocalization::GetValue("Generic/g_reward"), std::move(onClaimed));
}

const MissionData* SO_MissionStaticData::GetData(MissionId id) const {
  if (const auto row = std::ranges::find(data, id, &MissionData::id); row != data.end()) return &*row;
  AppDebug::LogError("Mission data not found for " + ToName(id));
  return nullptr;
}

SO_AchievementStaticData ReadAchievements(const Table& table) {
  std::vector<AchievementData> rows;
  for (const TableRow& row : table) {
    const std::vector<MissionId> required =
        row.Has("requiredClaimed") ? row.Enums<MissionId>("requiredClaimed") : std::vector<MissionId>();
    if (auto* added = AddRow(rows, row, WxLocalization::AchievementDesc)) added->requiredClaimed = required;
  }
  // A second pass, because a row may require one that stands further down. An achievement with an
  // unknown requirement stays in the table, but is never offered.
  for (const AchievementData& row : rows) {
    for (const MissionId required : row.requiredClaimed) {
      if (!HasRow(rows, required)) table.Complain(ToName(row.data.id) + " waits for ever for " + ToName(required));
    }
  }
  return {rows};
}

SO_DailyMissionStaticData ReadDailyMissions(const TableRow& file) {
  SO_DailyMissionStaticData table{.data = {},
                                  .streakData = ReadStreak(file.Rows("streak")),
                                  .rerollCost = file.Int("rerollCost", {.least = 0, .most = 9999})};
  for (const TableRow& row : file.Rows("missions")) {
    const int minEndlessIndex = row.Int("minEndlessIndex");
    if (auto* added = AddRow(table.data, row, WxLocalization::DailyMissionDesc))
      added->minEndlessIndex = minEndlessIndex;
  }
  // A pooled id without a row is passed over by the draw, so the gap would otherwise go unnoticed.
  for (const MissionId id : MissionConstants::DailyMissionPool()) {
    if (!HasRow(table.data, id)) file.Complain("missions", "lacks " + ToName(id));
  }
  // The limit of 1 matches `DrawRow`, which subtracts 1 before comparing: such a row is open at a
  // best index of 0.
  if (std::ranges::none_of(table.data, [](const DailyMissionData& row) { return row.minEndlessIndex <= 1; })) {
    file.Complain("missions", "has none for a new player");
  }
  return table;
}

const SO_AchievementStaticData& AchievementTable() {
  static const auto table = ReadAchievements(ReadTable("meta/achievements.json", "id"));
  return table;
}

const SO_DailyMissionStaticData& DailyMissionTable() {
  static const auto table = ReadDailyMissions(ReadAsOneRow("meta/daily_missions.json")[0]);
  return table;
}
