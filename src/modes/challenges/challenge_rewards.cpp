#include "modes/challenges/challenge_rewards.h"

#include <algorithm>

#include "cards/decks/deck_screen.h"

namespace {

constexpr std::array Books = {RewardKind::BookNeutral, RewardKind::BookEpic, RewardKind::BookLegendary,
                              RewardKind::BookZhuangBi};

}  // namespace

std::vector<Reward> RewardsOf(const ChallengeRewards& won) {
  std::vector<Reward> rewards;
  for (const auto& [kind, count] : won.bookRewards) {
    if (count > 0) rewards.push_back({Books.at(static_cast<size_t>(kind)), count});
  }
  for (const CardId card : won.cardRewardsIdList) rewards.push_back({RewardKind::Card, won.cardRewards.at(card), card});
  return rewards;
}

bool AddDrop(ChallengeRewards& won, const Reward& drop) {
  const auto book = std::ranges::find(Books, drop.kind);
  if (book != Books.end()) won.AddBookReward(static_cast<int>(book - Books.begin()), drop.count);
  if (drop.kind == RewardKind::Card) won.AddCardReward(drop.card, drop.count);
  return book != Books.end() || drop.kind == RewardKind::Card;
}

// The popup shows its gifts one after the other. However many cards there are, only the first is shown.
void HandleBossChallengeRewards(const ChallengeRewards& won, DeckScreen& hub) {
  const auto books = [&](int kind) { return won.bookRewards.contains(kind) ? won.bookRewards.at(kind) : 0; };
  hub.GiftBookNeutral(books(0));
  hub.GiftBookEpic(books(1));
  hub.GiftBookLegendary(books(2));
  hub.GiftBookZhuangBi(books(3));
  if (won.cardRewardsIdList.empty()) return;
  const CardId first = won.cardRewardsIdList.front();
  hub.GiftCard(first, won.cardRewards.at(first));
}
