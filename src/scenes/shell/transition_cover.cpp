#include "core/shell/scene_transition_controller.h"
#include "core/ui/layers.h"
#include "engine/draw/painter.h"
#include "engine/input/pointer.h"
#include "engine/scene/node.h"
#include "scenes/long_lived.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Colour Plum{0x55346F}, Teal{0x3C9D93};

// One colour from edge to edge.
class Sheet : public Component {
 public:
  explicit Sheet(Colour c) : colour(c) {}
  void Draw(Painter& painter) override { painter.FillBox({0, 0, node.size.x, node.size.y}, colour); }

 private:
  Colour colour;
};

void AddSheet(Node& parent, const Rect& box, Colour colour) {
  Node& sheet = parent.AddChild();
  sheet.SetBox(box);
  sheet.Add<Sheet>(colour);
}

// Drawn without a picture: it must be there at once.
class Gingham : public Component {
 public:
  explicit Gingham(Colour c) : colour(c) {}
  void Draw(Painter& painter) override {
    constexpr float Check = 64;
    const Colour stripe = tint::White.WithAlpha(0.07f);
    painter.FillBox({0, 0, node.size.x, node.size.y}, colour);
    for (float x = 0; x < node.size.x; x += 2 * Check) painter.FillBox({x, 0, Check, node.size.y}, stripe);
    for (float y = 0; y < node.size.y; y += 2 * Check) painter.FillBox({0, y, node.size.x, Check}, stripe);
  }

 private:
  Colour colour;
};

void AddCloth(Node& parent, const Rect& box) {
  Node& cloth = parent.AddChild();
  cloth.SetBox(box);
  cloth.Add<Gingham>(Plum);
}

// The shutters of a market stall, which close over the whole screen like a mouth.
void BuildFace(Node& cover) {
  constexpr float MouthAt = 380, LipLine = 8;
  Node& face = cover.AddChild("face");
  face.Hide();

  Node& lower = face.AddChild("lower jaw");
  AddSheet(lower, {0, MouthAt, CanvasSize.x, CanvasSize.y}, tint::Ink);
  AddCloth(lower, {0, MouthAt + LipLine, CanvasSize.x, CanvasSize.y});

  Node& upper = face.AddChild("upper jaw");
  AddCloth(upper, {0, -CanvasSize.y, CanvasSize.x, CanvasSize.y + MouthAt});
  // For people with epilepsy, no place may flash more than three times a second. So what is bright stays small, and
  // shows only while the shutter is closed, instead of rushing past with it.
  parts::Scenery(upper, "scenery/logo", {416, 94, 448, 192}).Rename("sign");
  Node& teeth = upper.AddChild("teeth");
  teeth.size = {679, 0};
  teeth.position = {CanvasSize.x / 2 - teeth.size.x, MouthAt - 10};
  teeth.pivot = {};
  teeth.scale = {2, 2};
  parts::Awning(teeth, Paint::Coral, 44);
}

// A dog that pulls the picnic blanket over it.
void BuildDog(Node& cover) {
  Node& blanket = cover.AddChild("blanket");
  blanket.Hide();
  blanket.size = CanvasSize;
  blanket.Add<Gingham>(Teal);
  constexpr float Hem = 10;
  AddSheet(blanket, {-Hem, 0, Hem, CanvasSize.y}, tint::Ink);
  AddSheet(blanket, {CanvasSize.x, 0, Hem, CanvasSize.y}, tint::Ink);
  Node& dog = blanket.AddChild("dog");
  dog.position = {CanvasSize.x / 2, 310};
  parts::Scenery(dog, "scenery/cover_dog", {-138, -138, 276, 276});
}

}  // namespace

void BuildSceneTransitionController(Node& node) {
  Node& cover = node.AddChild("cover");
  cover.size = CanvasSize;
  cover.Lift(layer::SceneCover);
  cover.Hide();
  cover.Add<PointerTarget>();
  BuildFace(cover);
  BuildDog(cover);
  Node& hint = parts::Paper(cover, {.at = {240, 560}, .size = {800, 76}});
  hint.Rename("hint");

  auto& transitions = node.Add<SceneTransitionController>();
  transitions.transitionObjects = cover;
  transitions.anim = cover.Add<Animator>(ClipSet::Load("transition"));
  transitions.txtHint = parts::Text(
      hint, {.at = {24, 0}, .size = {752, 72}, .style = parts::Aligned(parts::Body(18, tint::Ink), Align::Centre)});
}
