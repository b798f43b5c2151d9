#pragma once

#include <vector>

#include "records/ids/card_kinds.h"

struct CardPackComposerDataPair;

// Which cards a pack or a chest gives. Every candidate weighs what the draw table says of its rarity.
namespace CardPackRewardComposer {

// Each card once, without those that no pack hands out.
std::vector<CardId> GetPool(const std::vector<CardFaction>& includeFactions,
                            const std::vector<CardId>& includeCards = {}, const std::vector<CardId>& excludeCards = {});

// One card of at least each guaranteed rarity, and any others up to the count. Shuffled; a card may come twice.
std::vector<CardId> GetPackReward(int cardCount, const std::vector<CardFaction>& includeFactions,
                                  const std::vector<CardId>& includeCards, const std::vector<CardId>& excludeCards,
                                  const CardPackComposerDataPair& composerData,
                                  const std::vector<CardRarity>& guaranteedRarity);

// Card 0 when none is rare enough.
CardId GetCardByRate(const std::vector<CardId>& list, CardRarity minimumRarity,
                     const CardPackComposerDataPair& composerData);
// How often that draw gives a card of this rarity, in percent.
double GetChance(CardRarity rarity, const std::vector<CardId>& list, CardRarity minimumRarity,
                 const CardPackComposerDataPair& composerData);

// Different cards of exactly this rarity, as many as there are.
std::vector<CardId> GetUniqueCardsOnRarity(int cardCount, CardRarity rarity, const std::vector<CardId>& excludeCards,
                                           const std::vector<CardFaction>& includeFactions);

}  // namespace CardPackRewardComposer
