#pragma once

#include <optional>

#include "board/inspection/card_popout.h"

class Node;

// The scene's card details, above everything else. Once they are there, any part of the scene opens them:
//   PopoutCardInfoController::Instance()->Popout(id);
// Where a panel upgrades cards, a button leads there.
CardPopout& AddCardPopout(Node& scene, std::optional<int> upgradesPanel = {});
