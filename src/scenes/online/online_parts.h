#pragma once

#include "records/ids/card_kinds.h"
#include "scenes/parts/words.h"

class GenericOnlineUI;
class Node;

// What the screens of the online services share. All of it is built hidden.
namespace online {

// Takes every click on the screen, and shows nothing.
Node& Blocker(Node& parent);
Node& TurningPlate(Node& parent, Vec2 middle, float size);

// Somebody who says why there is no content, and what can be done about it.
struct Notice {
  CardId speaker{};
  parts::Words title{};
  parts::Words detail{};
  parts::Words action{};
  Callback<> onAction{};
};
Node& AddNotice(Node& parent, Vec2 middle, const Notice& notice);

// Gives the screen its states. Content goes into its refContent, further notices into its refUserExist.
void AddStates(GenericOnlineUI& ui, Node& parent, Vec2 middle, const parts::Words& whyAccount);

}  // namespace online
