#pragma once

#include <map>

#include "records/ids/card_kinds.h"

// The share levels of single cards in one battle. Each starts at 1.
class PlayRuntime {
 public:
  int GetShareLevel(CardId id) { return shareLevel.try_emplace(id, 1).first->second; }
  void SetShareLevel(CardId id, int value) { shareLevel[id] = value; }
  void Reset() { shareLevel.clear(); }

 private:
  std::map<CardId, int> shareLevel;
};
