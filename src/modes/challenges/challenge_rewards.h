#pragma once

#include <map>
#include <vector>

#include "cards/rewards/reward.h"

class DeckScreen;

// What a won challenge has dropped. It is paid with the last blow; the hub shows it once more.
struct ChallengeRewards {
  void AddCardReward(CardId id, int count) {
    if (!cardRewards.contains(id)) cardRewardsIdList.push_back(id);
    cardRewards[id] += count;
  }
  void AddBookReward(int type, int count) { bookRewards[type] += count; }

  std::vector<CardId> cardRewardsIdList;  // In the order in which each first dropped.
  std::map<CardId, int> cardRewards;
  std::map<int, int> bookRewards;  // By the kind of book: neutral, epic, legendary, top.
};

// A challenge's drops, one by one: the books from the plainest on, then the cards.
std::vector<Reward> RewardsOf(const ChallengeRewards& won);
// False for what never drops in a challenge.
bool AddDrop(ChallengeRewards& won, const Reward& drop);

void HandleBossChallengeRewards(const ChallengeRewards& won, DeckScreen& hub);
