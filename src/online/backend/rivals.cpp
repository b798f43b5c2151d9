#include "online/backend/rivals.h"

#include <algorithm>
#include <limits>

#include "core/constants/game_constant_data.h"
#include "engine/base/random.h"
#include "online/backend/backend_content.h"

namespace {

using GameConstantData::ArenaMaxUniqueCard;

constexpr int HighestLevel = 1000;  // Whatever the player's record claims.
constexpr int FewestCards = 3;      // Of the rival who is rated lowest. The next ones have more.

// Of his cards: one or two tanks, mostly a healer, and fighters for the rest. Neutrals stand in for friends he lacks.
std::vector<RivalCard> PickTeam(const ArenaRules& rules, const Contender& player, int size, Random& luck) {
  std::vector<RivalCard> cards = rules.cards, team;
  luck.Shuffle(cards);
  std::erase_if(cards, [&](const RivalCard& card) { return !player.levels.contains(card.id); });
  const auto take = [&](CardRole role, int count) {
    count = std::min(count, size - static_cast<int>(team.size()));
    for (const RivalCard& card : cards) {
      if (card.role == role && count-- > 0) team.push_back(card);
    }
  };
  take(CardRole::Tank, luck.Int(1, 3));
  take(CardRole::Healer, luck.Percent(80) ? 1 : 0);
  take(CardRole::DPS, size);
  take(CardRole::Neutral, size);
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
  std::vector<std::string> names = rules.rivalNames;
  Random day(seed);
  day.Shuffle(names);

  std::vector<OtherPlayerArg> rivals;
  for (int i = 0; i < rules.rivalCount; ++i) {
    // Each has his own, so that an upgrade of the player's does not deal all teams anew.
    Random luck(static_cast<uint64_t>(day.Int(0, std::numeric_limits<int>::max())));
    // Evenly spread around his own rating, so that there is always somebody he can beat.
    const float place = (static_cast<float>(i) + luck.Float(0, 1)) / static_cast<float>(rules.rivalCount);
    const int lead = static_cast<int>(static_cast<float>(rules.ratingRange) * (1 - 2 * place));
    OtherPlayerArg rival{
        .id = "rival-" + std::to_string(i), .rating = std::max(0, player.rating + lead), .name = names[i]};
    const int size = std::min(ArenaMaxUniqueCard, FewestCards + rules.rivalCount - 1 - i);
    const std::vector<RivalCard> team = PickTeam(rules, player, size, luck);
    rival.defenseBoard = LineUp(team, luck);
    for (const RivalCard& card : team) {
      Train(rival, card, std::clamp(player.levels.at(card.id), 1, HighestLevel), luck);
    }
    rivals.push_back(std::move(rival));
  }
  return rivals;
}
