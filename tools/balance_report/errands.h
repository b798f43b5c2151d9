#pragma once

#include <vector>

#include "records/ids/card_kinds.h"

class PlayTime;

// What a scripted player does between his battles: he claims what is his, and spends it as it comes.
namespace errands {

struct Savings {
  int ideasForCrafts = 0, ideasForLevels = 0;
};

// --- In the hub
void ClaimRewards();  // Of missions, chests and the tap challenge's scores.
void WatchShopClip(PlayTime& time);
void BuyPacks(PlayTime& time);
void BuyPizza();
void BuyResearch();
void BuyArtifacts(Savings& savings);
void ChooseDeck(const std::vector<CardId>& deck);
void RaiseCards();  // Those in use.

// --- From the hub and back to it
void FightHeroes(PlayTime& time);
void FightBosses(PlayTime& time);
void FightDraft(PlayTime& time);  // With tickets that the bosses have left over.
void PlayTapChallenges(PlayTime& time);

}  // namespace errands
