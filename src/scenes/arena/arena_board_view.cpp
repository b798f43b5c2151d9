#include "core/constants/game_constant_data.h"
#include "modes/arena/display_plate.h"
#include "scenes/arena/arena_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

struct BoardLook {
  Colour cloth, check;
  float plateSize, step;
};
constexpr BoardLook OwnLook{Colour(0xCFE9E6), Colour(0x9FD3DE, 128), 62, 66};
constexpr BoardLook RivalLook{Colour(0xF3D9C6), Colour(0xEDB6A2, 128), 47, 50};

// Stripes both ways, which keep clear of the blanket's outline and round corners.
class Checks : public Component {
 public:
  explicit Checks(Colour c) : colour(c) {}

  void Draw(Painter& painter) override {
    constexpr int Count = 9;
    constexpr float Outline = 3;
    const Vec2 inner = node.size - Vec2{2 * Outline, 2 * Outline};
    const Vec2 check = inner * (1.f / Count);
    for (float i = 1; i < Count; i += 2) {
      painter.FillBox({Outline + i * check.x, Outline, check.x, inner.y}, colour);
      painter.FillBox({Outline, Outline + i * check.y, inner.x, check.y}, colour);
    }
  }

 private:
  Colour colour;
};

}  // namespace

void arena::Dress(DisplayPlate& plate, bool canBePressed) {
  const float size = plate.node.size.x;
  Node& face = plate.node.AddChild("face");
  face.size = plate.node.size;
  plate.refUndefinedBG = parts::AddBox(face, {0, 0, size, size}, "ui/thumb/free");
  plate.imgCharThumb = parts::Thumbnail(face, {}, size);
  plate.refDefined = plate.imgCharThumb->node;
  const float textSize = size > 100 ? 20 : 16;
  plate.txtLevel = parts::Text(*plate.refDefined, {.at = {0, size - textSize - 10},
                                                   .size = {size - 5, textSize + 6},
                                                   .style = parts::Aligned(parts::OnFace(textSize), Align::Right)});
  if (!canBePressed) return;
  parts::Pressable(plate.node, Bind(plate, &DisplayPlate::ClickThis));
  parts::GrowWith(plate.node, face);
}

std::vector<Ref<DisplayPlate>> arena::AddBoard(Node& parent, const Rect& box, Owner owner) {
  const bool isOwn = owner == Owner::Player;
  const BoardLook& look = isOwn ? OwnLook : RivalLook;
  Node& blanket = parts::Swatch(parent, box, look.cloth);
  Node& checks = blanket.AddChild("checks");
  checks.size = box.Size();
  checks.Add<Checks>(look.check);

  const Vec2 size{look.plateSize, look.plateSize};
  const Vec2 corner = (box.Size() - size - Vec2{2, 3} * look.step) * 0.5f;
  std::vector<Ref<DisplayPlate>> plates;
  for (int id = 0; id < GameConstantData::StandardCountOnPlate; ++id) {
    const auto [row, column] = GameConstantData::GetPlateCoord(id);
    Node& node = blanket.AddChild("place");
    node.position = corner + Vec2{static_cast<float>(isOwn ? column : 2 - column), static_cast<float>(row)} * look.step;
    node.size = size;
    DisplayPlate& plate = *plates.emplace_back(node.Add<DisplayPlate>());
    Dress(plate, isOwn);
    if (!isOwn) continue;
    Image& plus = parts::Icon(*plate.refUndefinedBG, size * 0.5f - Vec2{11, 11}, 22, "icon/ui/plus");
    plus.look.tint = Colour(0x4DB848);
    plate.refPlus = plus.node;
  }
  return plates;
}
