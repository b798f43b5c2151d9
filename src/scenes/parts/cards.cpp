#include "scenes/parts/cards.h"

#include <algorithm>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/game_resource_format.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

constexpr Vec2 CardSize{200, 280};
constexpr Vec2 FeetOnCard{100, 202};
constexpr float NameSize = 24, SmallestName = 14;

// "ui/card/frame/3"
template <class Enum>
std::string Numbered(const char* name, Enum value) {
  return std::string(name) + "/" + std::to_string(static_cast<int>(value));
}

TextStyle NameStyle(float size, bool isFriend) {
  TextStyle style = Aligned(Body(size, isFriend ? tint::White : tint::Ink), Align::Centre);
  if (isFriend) style.outline = tint::Ink;
  return style;
}

Image& AddImage(Node& parent, const Rect& box) { return *AddBox(parent, box, {}).Get<Image>(); }

}  // namespace

void CardFaceParts::Show(CardId id) {
  const CardFactory& cards = CardFactory::Instance();
  const bool isFriend = CardIdentity::IsFriend(id);
  rarityFrame.SetPicture(Numbered("ui/card/frame", cards.GetRarity(id)));
  ground.SetPicture(Numbered("ui/card/ground", cards.GetFaction(id)));
  picture.SetPicture(GameResourceFormat::GetCharacterCardformString(id));
  ribbon.SetPicture(isFriend ? Numbered("ui/card/ribbon", cards.GetFaction(id)) : "ui/card/ribbon/neutral");
  role.SetPicture(Numbered("icon/roles", cards.GetRole(id)));
  name.style = NameStyle(name.style.size, isFriend);
  const CardInfo* info = cards.GetInfo(id);
  Say(name, info ? "CharName/" + info->lkCharName : "");
}

void CardFaceParts::SetGrey(bool isGrey) {
  for (Image* image : {&rarityFrame, &ground, &ribbon, &role}) image->look.isGrey = isGrey;
  picture.look.isGrey = isGrey;
}

CardFaceParts CardFace(Node& parent, Vec2 at, float width, CardId id) {
  const float scale = width / CardSize.x;
  Node& place = parent.AddChild("card face");
  place.SetBox({at.x, at.y, width, CardSize.y * scale});
  Node& face = place.AddChild("face");
  face.size = CardSize;
  face.pivot = {0, 0};
  face.scale = {scale, scale};

  Node& ring = AddBox(face, {-12, -12, 224, 304}, "ui/card/ring");
  ring.Hide();
  Image& frame = AddImage(face, {0, 0, CardSize.x, CardSize.y});
  Image& ground = AddImage(face, {15, 17, 170, 200});
  Node& figure = face.AddChild("figure");
  figure.position = FeetOnCard;
  Sprite& picture = figure.Add<Sprite>();
  Image& ribbon = AddImage(face, {-10, 206, 220, 54});
  Label& name = Text(
      face, {.at = {-4, 205}, .size = {208, 54}, .style = NameStyle(std::max(NameSize, SmallestName / scale), true)});
  Image& role = AddImage(face, {-8, -8, 56, 56});

  CardFaceParts parts{place, frame, ground, picture, ribbon, name, role, ring};
  if (id != CardId::Undefined) parts.Show(id);
  return parts;
}

void ThumbnailParts::Show(CardId id) {
  ground.SetPicture(Numbered("ui/thumb/ground", CardFactory::Instance().GetFaction(id)));
  picture.SetPicture(GameResourceFormat::GetCharacterThumbnailString(id));
  frame.SetPicture(Numbered("ui/thumb/frame", CardFactory::Instance().GetRarity(id)));
  bow.SetShown(CardIdentity::IsFriend(id));
}

void ThumbnailParts::Clear() {
  ground.SetPicture({});
  picture.SetPicture({});
  frame.SetPicture("ui/thumb/empty");
  bow.Hide();
}

ThumbnailParts Thumbnail(Node& parent, Vec2 at, float size, CardId id) {
  constexpr float Inset = 6, BowSize = 28;
  Node& node = parent.AddChild("thumbnail");
  node.SetBox({at.x, at.y, size, size});
  const Rect inner{Inset, Inset, size - 2 * Inset, size - 2 * Inset};
  Image& ground = AddImage(node, {0, 0, size, size});  // Also below the frame, so that no corner stays open.
  Image& picture = AddImage(node, inner);
  Image& frame = AddImage(node, {0, 0, size, size});
  Node& ring = Ring(node);
  Node& bow = AddBox(node, {size - BowSize + 6, -6, BowSize, BowSize}, "icon/ui/friend");
  ThumbnailParts parts{node, ground, picture, frame, bow, ring};
  if (id == CardId::Undefined) {
    parts.Clear();
  } else {
    parts.Show(id);
  }
  return parts;
}

Image& Plate(Node& parent, Vec2 middle, PlateKind kind, float width) {
  constexpr const char* Names[] = {"scenery/plate_own", "scenery/plate_enemy", "scenery/plate_free"};
  const float height = width * 0.4f;
  Node& node =
      AddBox(parent, {middle.x - width / 2, middle.y - height / 2, width, height}, Names[static_cast<int>(kind)]);
  return *node.Get<Image>();
}

}  // namespace parts
