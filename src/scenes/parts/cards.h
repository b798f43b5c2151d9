#pragma once

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/card_ids.h"

namespace parts {

// A card's face, 200 x 280 and scaled as a whole. Its parts are there for whatever changes them later.
struct CardFaceParts {
  Node& node;
  Image& rarityFrame;
  Image& ground;
  Sprite& picture;
  Image& ribbon;
  Label& name;
  Image& role;
  Node& ring;  // Of the chosen card.

  void Show(CardId id);
  void SetGrey(bool isGrey);  // Not owned.
};
// As wide as this on the screen. Names never get smaller than 14 there.
CardFaceParts CardFace(Node& parent, Vec2 at, float width, CardId id = CardId::Undefined);

// A small square picture of a card's head.
struct ThumbnailParts {
  Node& node;
  Image& ground;
  Image& picture;
  Image& frame;
  Node& bow;  // Friends wear it.
  Node& ring;

  void Show(CardId id);
  void Clear();  // An empty slot.
};
ThumbnailParts Thumbnail(Node& parent, Vec2 at, float size, CardId id = CardId::Undefined);

enum class PlateKind { Own, Enemy, Free };
// Its middle at `middle`; 108 wide in battles.
Image& Plate(Node& parent, Vec2 middle, PlateKind kind, float width = 108);

}  // namespace parts
