#include "research/challenges/custom_tap_challenge.h"

#include "engine/tables/table.h"
#include "modes/tap_challenge/tap_challenge.h"

namespace {

// It pays stones, and nothing else.
bool PromisesPrizes(const TableRow& row) {
  for (const char* field : {"firstClearRewards", "rewards"}) {
    if (!row.Has(field)) continue;
    row.Complain(field, "is never paid here");
    return true;
  }
  return false;
}

}  // namespace

std::vector<CustomTapChallenge> ReadTapChallenges(const Table& table) {
  constexpr size_t Factor = TapChallenge::RewardMultiplierIndex;
  std::vector<CustomTapChallenge> challenges;
  for (const TableRow& row : table) {
    std::optional<SO_CustomWaveData> read = ReadCustomWaveData(row);
    if (!read || PromisesPrizes(row)) continue;
    if (read->extraValue.size() <= Factor || read->extraValue[Factor] <= 0) {
      row.Complain("extraValue", "needs the stones that 1000 damage pay");
      continue;
    }
    challenges.push_back({ReadRequirements(row), std::move(*read)});
  }
  return challenges;
}

const std::vector<CustomTapChallenge>& TapChallenges() {
  static const auto challenges = ReadTapChallenges(ReadTable("research/tap_challenges.json", "name"));
  return challenges;
}
