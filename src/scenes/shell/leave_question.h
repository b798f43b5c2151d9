#pragma once

#include <functional>

#include "engine/base/callback.h"
#include "records/ids/card_kinds.h"
#include "scenes/parts/words.h"

class Node;
class StandardUI;

// A picnicker asks before the player goes.
struct LeaveQuestion {
  CardId asker{};
  parts::Words title{};
  std::function<parts::Words()> question{};  // Chosen whenever he is asked.
  parts::Words leave{};
  Callback<> onLeave{};
};
StandardUI& AddLeaveQuestion(Node& holder, const LeaveQuestion& fields);
