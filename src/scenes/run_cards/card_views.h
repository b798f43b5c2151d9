#pragma once

#include "endless_cards/screen/poker_cards_card_select.h"

// An empty view of an endless card that reports when it is pressed.
PokerCardsCardSelect& AddPressableView(Node& parent, const Rect& box, const std::string& name);

// Gives the view an arcanum's picture of this height, in a node that it returns.
Node& AddArcanumPicture(Node& parent, Vec2 middle, float height, PokerCardsCardSelect& view);
