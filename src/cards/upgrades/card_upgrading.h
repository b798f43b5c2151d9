#pragma once

#include <optional>
#include <vector>

#include "cards/rewards/reward.h"
#include "data/player.h"
#include "records/ids/card_kinds.h"

// Raising the player's cards, and placing the skill points that come with every level.
namespace CardUpgrading {

// All that can ever be raised, owned or not, in the order of the catalogue.
const std::vector<CardId>& Cards();

// What the next level takes. Copies are only counted, books are spent.
struct Price {
  int copies = 0, copiesOwned = 0;
  int books = 0, booksOwned = 0;
  bool isAtLastLevel = false;

  bool HasCopies() const { return copiesOwned >= copies; }
  bool HasBooks() const { return booksOwned >= books; }
  bool IsAffordable() const { return !isAtLastLevel && HasCopies() && HasBooks(); }
};
Price PriceOf(CardId id);
// How many cards the player could raise now, one after the other: each book pays once.
int CountWithinReach();
// A component's `refresh`, called whenever books or copies change that this depends on.
template <class Refresh>
void WatchReach(const Refresh& refresh) {
  using enum RewardKind;
  for (const RewardKind books : {BookNeutral, BookEpic, BookLegendary, BookZhuangBi})
    BalanceChanged(books).Add(refresh);
  Player().RuntimeCardsDictChanged.Add(refresh);
}
// False when the player cannot pay.
bool Raise(CardId id);
// Only of a card without a skill: all others go on earning skill points.
std::optional<int> LastLevel(CardId id);

int PointsLeft(CardId id);
int CountOptions(CardId id);  // For a point. Only skills have some.
bool PlacePoint(CardId id, int option);

// In gems; 0 while no point is placed.
int ResetPrice(CardId id);
bool ResetPoints(CardId id);

}  // namespace CardUpgrading
