#pragma once

#include "engine/scene/single.h"
#include "records/ids/card_kinds.h"

// Shows all about a card, above whatever screen is open. The scene's card panel derives from this; whoever shows cards
// asks for the instance when one is pressed.
class PopoutCardInfoController : public Component, public Single<PopoutCardInfoController> {
 public:
  virtual void Popout(CardId id) = 0;
  virtual void ClosePopout() = 0;
};
