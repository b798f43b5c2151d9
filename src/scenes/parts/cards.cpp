#include "scenes/parts/cards.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "scenes/parts/block.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

constexpr Vec2 CardSize{200, 280};
constexpr Vec2 FeetOnCard{100, 202};
constexpr float NameSize = 24, SmallestName = 14;

TextStyle NameStyle(float size, bool isFriend) {
  TextStyle style = Aligned(Body(size, isFriend ? tint::White : tint::Ink), Align::Centre);
  if (isFriend) style.outline = tint::Ink;
  return style;
}

Image& AddImage(Node& parent, const Rect& box) { return *AddBox(parent, box, {}).Get<Image>(); }

}  // namespace

CardUI& CardFace(Node& parent, Vec2 at, float width, CardId id) {
  const float scale = width / CardSize.x;
  Node& place = parent.AddChild("card face");
  place.SetBox({at.x, at.y, width, CardSize.y * scale});
  Node& face = place.AddChild("face");
  face.size = CardSize;
  face.pivot = {0, 0};
  face.scale = {scale, scale};

  auto& card = place.Add<CardUI>();
  card.ring = AddBox(face, {-12, -12, 224, 304}, "ui/card/ring");
  card.ring->Hide();
  card.rarityFrame = AddImage(face, {0, 0, CardSize.x, CardSize.y});
  card.frame = AddImage(face, {15, 17, 170, 200});
  Node& figure = face.AddChild("figure");
  figure.position = FeetOnCard;
  card.cardSprite = figure.Add<Sprite>();
  card.ribbon = AddImage(face, {-10, 206, 220, 54});
  const float nameSize = std::max(NameSize, SmallestName / scale);
  card.friendNameStyle = NameStyle(nameSize, true);
  card.neutralNameStyle = NameStyle(nameSize, false);
  card.nameText = Text(face, {.at = {-4, 205}, .size = {208, 54}, .style = card.friendNameStyle});
  card.role = AddImage(face, {-8, -8, 56, 56});
  if (id != NoCard) card.InitWithId(id);
  return card;
}

CardThumbnail& Thumbnail(Node& parent, Vec2 at, float size, CardId id) {
  constexpr float Inset = 6;
  Node& node = parent.AddChild("thumbnail");
  node.SetBox({at.x, at.y, size, size});
  auto& thumbnail = node.Add<CardThumbnail>();
  thumbnail.ground = AddImage(node, {0, 0, size, size});  // Also below the frame, so that no corner stays open.
  thumbnail.picture = AddImage(node, {Inset, Inset, size - 2 * Inset, size - 2 * Inset});
  thumbnail.frame = AddImage(node, {0, 0, size, size});
  thumbnail.ring = Ring(node);
  thumbnail.Show(id);
  return thumbnail;
}

CardThumbnail& ThumbnailWithBow(Node& parent, Vec2 at, float size, CardId id) {
  constexpr float BowSize = 28;
  CardThumbnail& thumbnail = Thumbnail(parent, at, size);
  thumbnail.bow = AddBox(thumbnail.node, {size - BowSize + 6, -6, BowSize, BowSize}, "icon/ui/friend");
  thumbnail.Show(id);
  return thumbnail;
}

Image& Plate(Node& parent, Vec2 middle, PlateKind kind, float width) {
  constexpr const char* Names[] = {"scenery/plate_own", "scenery/plate_enemy", "scenery/plate_free"};
  const float height = width * 0.4f;
  Node& node =
      AddBox(parent, {middle.x - width / 2, middle.y - height / 2, width, height}, Names[static_cast<int>(kind)]);
  return *node.Get<Image>();
}

}  // namespace parts
