#pragma once

#include <optional>

#include "modes/arena/display_plate.h"
#include "records/stored/arena_records.h"

// One rival on the arena screen. Hidden until there is one.
class ArenaOtherPlayerInstance : public Component {
 public:
  void Init();
  void Set(const std::string& playerName, int playerRating, ArenaBattleData data);
  const std::optional<ArenaBattleData>& BattleData() const { return battleData; }

  std::vector<Ref<DisplayPlate>> boardDisplay;  // By the plate's id.
  Ref<Label> txtPlayerName, txtPlayerRating;

 private:
  std::optional<ArenaBattleData> battleData;
};
