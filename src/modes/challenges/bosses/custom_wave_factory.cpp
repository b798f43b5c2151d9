/*
 * Builds the bosses and their difficulties from a table once and answers lookups from that list.
 * The constructor adds each boss provisionally, fills it through AddDifficulty, and takes it back
 * if it breaks a rule. After that nothing changes the list, so the pointers that the lookups
 * return stay valid.
 */
#include "modes/challenges/bosses/custom_wave_factory.h"

#include <algorithm>

#include "core/shell/app_debug.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"

std::string CustomWavePair::GetLocalizedTitle() const {
  return WxLocalization::GetValue(WxLocalization::ChallengeTitle + lkTitle);
}

const CustomWaveFactory& CustomWaveFactory::Instance() {
  static const CustomWaveFactory factory(ReadTable("challenges/bosses.json", "id"));
  return factory;
}

CustomWaveFactory::CustomWaveFactory(const Table& table) {
  for (const TableRow& row : table) {
    TextNames(WxLocalization::ChallengeTitle).Check(row, "id", row.Name());
    // Goes in before it is checked, because AddDifficulty appends to the last pair and searches
    // all pairs for duplicates.
    pairs.push_back({.id = row.Enum<BossChallengeId>("id"),
                     .lkTitle = row.Name(),
                     .unlockEndlessIndex = row.Int("unlockEndlessIndex", {.least = 0}),
                     .faction = row.Enum<CardFaction>("faction", CardFaction::Factionless),
                     .poster = ChallengePoster::Read(row.Row("poster")),
                     .data = {}});
    for (const TableRow& difficulty : row.Rows("difficulties")) AddDifficulty(difficulty);
    // The new row counts itself, so a repeated id gives 2. With a limit of 10, the eleventh makes
    // the size 11 and is taken back. A good row skips the pop_back through continue.
    if (pairs.back().data.empty()) {
      row.Complain("difficulties", "has none that can be played");
    } else if (std::ranges::count(pairs, pairs.back().id, &CustomWavePair::id) > 1) {
      row.Complain("id", "stands in two rows, using the first");
    } else if (pairs.size() > MostBosses) {
      row.Complain("id", "is one more than the screen holds");
    } else {
      continue;
    }
    pairs.pop_back();
  }
}

void CustomWaveFactory::AddDifficulty(const TableRow& row) {
  std::optional<SO_CustomWaveData> challenge = ReadRewardedChallenge(row);
  if (!challenge) return;
  // Find covers this boss and those kept before it, so a difficulty's id is unique across bosses.
  if (Find(challenge->id)) return row.Complain(row.Name(), "stands in two rows, using the first");
  // Tested before the push, so four fit and the fifth is refused.
  if (pairs.back().data.size() == MostDifficulties)
    return row.Complain(row.Name(), "is one more than the screen holds");
  pairs.back().data.push_back(std::move(*challenge));
}

std::vector<BossChallengeId> CustomWaveFactory::GetAllBC() const {
  std::vector<BossChallengeId> ids;
  for (const CustomWavePair& pair : pairs) ids.push_back(pair.id);
  return ids;
}

const CustomWavePair* CustomWaveFactory::GetCustomWaveData(BossChallengeId id) const {
  const auto pair = std::ranges::find(pairs, id, &CustomWavePair::id);
  if (pair != pairs.end()) return &*pair;
  AppDebug::LogError("Custom Wave Data not found : " + ToName(id));
  return nullptr;
}

// Stays silent when nothing matches, unlike GetCustomWaveData, so it can test ids that may belong
// elsewhere.
const CustomWavePair* CustomWaveFactory::PairOf(ChallengeId difficulty) const {
  const auto hasIt = [difficulty](const CustomWavePair& pair) {
    return std::ranges::count(pair.data, difficulty, &SO_CustomWaveData::id) > 0;
  };
  const auto pair = std::ranges::find_if(pairs, hasIt);
  return pair == pairs.end() ? nullptr : &*pair;
}

const SO_CustomWaveData* CustomWaveFactory::Find(ChallengeId id) const {
  const CustomWavePair* pair = PairOf(id);
  // PairOf has already found the id in this pair, so the search cannot fail.
  return pair ? &*std::ranges::find(pair->data, id, &SO_CustomWaveData::id) : nullptr;
}
