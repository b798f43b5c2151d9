#pragma once

#include <optional>
#include <string>
#include <vector>

#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

class TableRow;
struct CardPackComposerDataPair;

// What is in a kind of pack.
struct CardPack {
  static constexpr int MostCards = 5;  // The opening has places for so many.

  CardPackId cardPackId{};
  CardPackComposerId composerId{};
  int cardsCount = 1;
  std::vector<CardFaction> includeFactions{};
  std::vector<CardId> includeCards{}, excludeCards{};
  std::vector<CardRarity> guaranteedRarity{};

  const std::string& Name() const;
  std::vector<CardId> Pool() const;
  const CardPackComposerDataPair& Rates() const;
  // That a card which is at least `minimum` has this rarity, in percent.
  double Chance(CardRarity rarity, CardRarity minimum = CardRarity::Common) const;
};

std::optional<CardPack> ReadCardPack(const TableRow& row);  // None when it cannot be drawn.
