#pragma once

#include <functional>
#include <memory>

#include "board/card_passive.h"
#include "records/card_ids.h"

// Brings a card of the catalogue to life on a pooled card object.
namespace CardMaker {

// Gives it its identity, character, attack and skill. Stats, level and card back are the caller's.
void InitCard(Card& card, CardId id);

// Filled by the skills at start-up. Answers nothing for a card without one.
inline std::function<std::unique_ptr<CardPassiveLink>(CardId)> makePassive;

}  // namespace CardMaker
