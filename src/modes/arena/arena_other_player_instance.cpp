#include "modes/arena/arena_other_player_instance.h"

#include "data/player_name.h"
#include "modes/arena/arena_board.h"

void ArenaOtherPlayerInstance::Init() {
  for (int plate = 0; plate < std::ssize(boardDisplay); ++plate) boardDisplay[plate]->Init(plate);
  node.Hide();
}

void ArenaOtherPlayerInstance::Set(const std::string& playerName, int playerRating, ArenaBattleData data) {
  txtPlayerName->SetText(ShownPlayerName(playerName));
  txtPlayerRating->SetText(std::to_string(playerRating));
  const ArenaBoard board = BoardOf(data.defenseBoard);
  for (size_t plate = 0; plate < board.size(); ++plate)
    boardDisplay[plate]->Set(board[plate], data.LevelOf(board[plate]));
  battleData = std::move(data);
  node.Show();
}
