#include "online/backend/rivals.h"

#include <algorithm>
#include <numeric>

#include "core/constants/game_constant_data.h"
#include "engine/base/random.h"
#include "online/backend/backend_content.h"

namespace {

using GameConstantData::ArenaMaxUniqueCard;

constexpr int HighestLevel = 1000;  // Whatever an upload claims.

// Of the board that he could put up.
int TypicalLevel(const Contender& player) {
  std::vector<int> levels;
  for (const auto& [id, level] : player.levels) levels.push_back(std::clamp(level, 1, HighestLevel));
  std::ranges::sort(levels, std::greater{});
  levels.resize(ArenaMaxUniqueCard, 1);
  return (std::reduce(levels.begin(), levels.end()) + ArenaMaxUniqueCard / 2) / ArenaMaxUniqueCard;
}

// One or two tanks, mostly a healer, and fighters for the rest.
std::vector<RivalCard> PickTeam(const ArenaRules& rules, int bestIndex, Random& luck) {
  std::vector<RivalCard> cards = rules.cards, team;
  std::erase_if(cards, [&](const RivalCard& card) { return card.unlockIndex > std::max(0, bestIndex); });
  luck.Shuffle(cards);
  const auto take = [&](CardRole role, int count) {
    for (const RivalCard& card : cards) {
      if (card.role == role && count-- > 0) team.push_back(card);
    }
  };
  take(CardRole::Tank, luck.Int(1, 3));
  take(CardRole::Healer, luck.Percent(80) ? 1 : 0);
  take(CardRole::DPS, ArenaMaxUniqueCard - static_cast<int>(team.size()));
  return team;
}

// Tanks take the front, and the others the plates behind it.
std::vector<DefenseBoardInstance> LineUp(const std::vector<RivalCard>& team, Random& luck) {
  std::vector<int> front = {3, 6}, back = {1, 2, 4, 5};
  luck.Shuffle(front);
  luck.Shuffle(back);
  std::vector<DefenseBoardInstance> board;
  for (const RivalCard& card : team) {
    std::vector<int>& plates = card.role == CardRole::Tank || back.empty() ? front : back;
    const auto [row, column] = GameConstantData::GetPlateCoord(plates.back());
    plates.pop_back();
    board.push_back({card.id, column, row});
  }
  return board;
}

void Train(OtherPlayerArg& rival, const RivalCard& card, int level, Random& luck) {
  rival.levelData[card.id] = level;
  if (card.skillOptions == 0) return;
  std::vector<int>& points = rival.upgradePoints[card.id];
  points.resize((level - 1) * GameConstantData::SkillPointPerLevel);
  for (int& option : points) option = luck.Int(0, card.skillOptions);
}

}  // namespace

std::vector<OtherPlayerArg> MakeRivals(const ArenaRules& rules, const Contender& player, uint64_t seed) {
  Random luck(seed);
  std::vector<std::string> names = rules.rivalNames;
  luck.Shuffle(names);
  const int typicalLevel = TypicalLevel(player);

  std::vector<OtherPlayerArg> rivals;
  for (int i = 0; i < rules.rivalCount; ++i) {
    const int lead = luck.Int(-rules.ratingRange, rules.ratingRange + 1);
    OtherPlayerArg rival{
        .id = "rival-" + std::to_string(i), .rating = std::max(0, player.rating + lead), .name = names[i]};
    const std::vector<RivalCard> team = PickTeam(rules, player.bestIndex, luck);
    rival.defenseBoard = LineUp(team, luck);
    for (const RivalCard& card : team) {
      // One who is rated higher has the better cards.
      const int step = luck.Int(0, rules.levelRange + 1) * (lead > 0 ? 1 : -1);
      Train(rival, card, std::max(1, typicalLevel + step), luck);
    }
    rivals.push_back(std::move(rival));
  }
  std::ranges::stable_sort(rivals, std::greater{}, &OtherPlayerArg::rating);
  return rivals;
}
