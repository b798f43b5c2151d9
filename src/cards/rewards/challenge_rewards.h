#pragma once

#include <vector>

#include "cards/rewards/reward.h"

struct ChallengeRewards;

// A challenge's drops, one by one: the books from the plainest on, then the cards.
std::vector<Reward> RewardsOf(const ChallengeRewards& won);
// False for what never drops in a challenge.
bool AddDrop(ChallengeRewards& won, const Reward& drop);
