#pragma once

#include <optional>
#include <string>
#include <vector>

#include "records/ids/card_kinds.h"

// A card on its plate. Also used to put a card straight onto the board.
struct PlateData {
  CardId cardId = NoCard;
  int rowId = 0;
  int colId = 0;
  float healthPercent = 1;  // A share: 1 is full health.
  double strength = 1;      // Times its usual attack and health: some cards are summoned stronger.
  int passiveLevel = 0;     // Of its skill.
};

// The player's side of a saved run.
struct BoardData {
  std::vector<CardId> cardsInHand;
  std::vector<PlateData> plateData;

  std::string ToJson() const;
  static std::optional<BoardData> FromJson(const std::string& text);  // None for a broken text.
};
