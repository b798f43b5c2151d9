#include "scenes/parts/scenery.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"

namespace parts {

namespace {

constexpr float DegreesPerSecond = 12;

class Turning : public Component {
 public:
  void Update(float seconds) override { node.angle = std::fmod(node.angle + DegreesPerSecond * seconds, 360.f); }
};

// Whatever is in it is drawn below its frame.
Node& AddView(Node& parent, const BoxFields& fields) {
  constexpr float Outline = 3;
  const Vec2 size = fields.size;
  Node& view = parent.AddChild("view");
  view.SetBox(BoxAt(fields.at, size));
  Node& inside = view.AddChild("inside");
  inside.SetBox({Outline, Outline, size.x - 2 * Outline, size.y - 2 * Outline});
  inside.clipsChildren = true;
  AddBox(view, BoxAt({}, size), "ui/view/frame");
  return inside;
}

}  // namespace

Node& Scenery(Node& parent, const std::string& name, const Rect& box) { return AddBox(parent, box, name); }
Node& Wall(Node& parent) { return Scenery(parent, "scenery/menu"); }
Node& Cloth(Node& parent) { return Scenery(parent, "scenery/cloth", {0, 628, 1280, 110}); }

Node& View(Node& parent, const ViewFields& fields) {
  Node& inside = AddView(parent, {fields.at, fields.size});
  const Vec2 size = CanvasSize * fields.scale;
  AddBox(inside, {-fields.shift.x, -fields.shift.y, size.x, size.y}, fields.scenery);
  return inside;
}

Node& PrizeView(Node& parent, const BoxFields& fields, Colour wall) {
  Node& inside = AddView(parent, fields);
  const Vec2 size = inside.size;
  AddBox(inside, BoxAt({}, size), "ui/white", wall);
  const float reach = std::max(size.x, size.y) * 1.2f;
  Node& rays = AddBox(inside, {(size.x - reach) / 2, (size.y - reach) / 2, reach, reach}, "scenery/rays");
  rays.alpha = 0.6f;
  rays.Add<Turning>();
  return inside;
}

}  // namespace parts
