#include "modes/arena/arena_board.h"

#include "core/constants/game_constant_data.h"

using namespace GameConstantData;

ArenaBoard BoardOf(const std::vector<DefenseBoardInstance>& placed) {
  ArenaBoard board(StandardCountOnPlate, NoCard);
  for (const DefenseBoardInstance& card : placed)
    board.at(StandardPlateOrdered.at(card.row).at(card.col)) = card.cardId;
  return board;
}

std::vector<DefenseBoardInstance> PlacedOn(const ArenaBoard& board) {
  std::vector<DefenseBoardInstance> placed;
  for (int plate = 0; plate < std::ssize(board) && plate < StandardCountOnPlate; ++plate) {
    const auto [row, column] = GetPlateCoord(plate);
    if (board[plate] != NoCard) placed.push_back({board[plate], column, row});
  }
  return placed;
}

std::set<CardId> CardsOn(const ArenaBoard& board) {
  std::set<CardId> cards;
  for (const DefenseBoardInstance& card : PlacedOn(board)) cards.insert(card.cardId);
  return cards;
}

bool HasRoom(const ArenaBoard& board) { return std::ssize(PlacedOn(board)) < ArenaMaxUniqueCard; }
