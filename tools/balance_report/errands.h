#pragma once

class PlayTime;

// What a scripted player does between his battles: he claims what is his, and spends it as it comes.
namespace errands {

struct Savings {
  int ideasForCrafts = 0, ideasForLevels = 0;
};

// --- In the hub
void ClaimRewards();  // Of missions, chests and the tap challenge's scores.
void BuyPacks(PlayTime& time);
void BuyPizza();
void BuyResearch();
void BuyArtifacts(Savings& savings);
void ChooseDeck();  // His rarest cards, a kind for each plate.
void RaiseCards();  // Those in use.

// --- From the hub and back to it
void FightHeroes(PlayTime& time);
void FightBosses(PlayTime& time);
void PlayTapChallenges(PlayTime& time);

}  // namespace errands
