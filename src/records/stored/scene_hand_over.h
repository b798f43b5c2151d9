#pragma once

#include <map>
#include <memory>
#include <variant>
#include <vector>

#include "records/ids/card_kinds.h"

struct ArenaBattleInstance;
struct SO_CustomWaveData;

// What a won challenge has dropped. It is paid when it is handed over.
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

// Also paid already.
struct TapChallengeRewards {
  int stoneCount = 0;
};

// What the scene that is left hands to the one that is entered: nothing, the challenge or arena battle to fight, or
// what was won.
using SceneHandOver = std::variant<std::monostate, const SO_CustomWaveData*, std::shared_ptr<const ArenaBattleInstance>,
                                   ChallengeRewards, TapChallengeRewards>;
