#pragma once

#include "cards/views/card_thumbnail.h"
#include "cards/views/card_ui.h"

namespace parts {

// A card's face, 200 x 280 and scaled as a whole to this width. Names never get smaller than 14 on the screen.
CardUI& CardFace(Node& parent, Vec2 at, float width, CardId id = NoCard);

CardThumbnail& Thumbnail(Node& parent, Vec2 at, float size, CardId id = NoCard);
// With a bow on friends.
CardThumbnail& ThumbnailWithBow(Node& parent, Vec2 at, float size, CardId id = NoCard);

enum class PlateKind { Own, Enemy, Free };
// Its middle at `middle`; 108 wide in battles.
Image& Plate(Node& parent, Vec2 middle, PlateKind kind, float width = 108);

}  // namespace parts
