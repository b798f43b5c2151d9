#include "modes/challenges/draft/draft_rules.h"

#include <algorithm>

#include "engine/tables/table.h"

namespace {

constexpr size_t MostPicks = 10;  // That the screen holds.

DraftRules ReadRules() {
  const Table table = ReadTable("challenges/draft.json", "id");
  if (table.size() == 0) return {};
  const TableRow& row = table[0];
  DraftRules rules{row.Enums<CardRarity>("picks"), ReadRewardedChallenge(row)};
  const bool hasNoRarity = std::ranges::any_of(rules.picks, [](CardRarity r) { return r >= CardRarity::Count; });
  if (rules.picks.empty() || rules.picks.size() > MostPicks || hasNoRarity) {
    row.Complain("picks", "must be one to ten rarities");
    return {};
  }
  return rules;
}

}  // namespace

const DraftRules& DraftRules::Instance() {
  static const DraftRules rules = ReadRules();
  return rules;
}
