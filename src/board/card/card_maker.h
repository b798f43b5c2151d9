#pragma once

#include <memory>

#include "board/card/card_passive.h"

// Brings a card of the catalogue to life on a pooled card object.
namespace CardMaker {

// Gives it its identity, character, attack and skill. Its stats are the caller's.
void InitCard(Card& card, CardId id);

// A skill with its numbers, on no card yet: good for its texts. None for a card without one.
std::unique_ptr<CardPassive> MakePassive(CardId id);

// Gives a skill the points that the player has spent on its card, and with `initData` its numbers too.
void InitPlayerPassive(CardId id, CardPassive& passive, bool initData);

}  // namespace CardMaker
