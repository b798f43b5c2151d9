#pragma once

#include <string>
#include <vector>

#include "records/ids/card_kinds.h"

class TableRow;

// The picture on the tile of a boss or of a chapter.
struct ChallengePoster {
  static ChallengePoster Read(const TableRow& row);

  std::string scenery;             // Without one, the wall of prizes.
  std::vector<CardId> cast;        // The one in the middle first.
  std::vector<std::string> icons;  // Things that stand behind them.
};
