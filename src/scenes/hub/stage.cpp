#include "cards/home/character_display.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

PunchingBag& AddBag(Node& stage) {
  Node& bag = parts::Scenery(stage, "scenery/punching_bag", {778, 353, 61, 140});
  bag.pivot = {0.5f, 0.05f};  // Where it hangs.
  bag.Add<Animator>(ClipSet::Load("punching_bag"));
  parts::Scenery(stage, "scenery/punching_post", {746, 340, 104, 208});
  return bag.Add<PunchingBag>();
}

CharacterDisplayPosition& AddPlace(Node& stage, Vec2 feet, bool isInFront) {
  const float scale = isInFront ? 0.92f : 0.82f;
  Node& place = stage.AddChild("place");
  place.position = feet;
  parts::Plate(place, {0, 0}, parts::PlateKind::Own, isInFront ? 152 : 136);
  Figure& figure = parts::Standing(place, {.id = CharacterDisplay::Showcase.front(), .at = {}, .scale = scale});
  Node& touch = place.AddChild("touch");
  touch.SetBox({-65, -190, 130, 200});
  auto& position = touch.Add<CharacterDisplayPosition>();
  position.figure = figure;
  return position;
}

}  // namespace

CharacterDisplay& hub::BuildStage(Node& home) {
  Node& stage = home.AddChild("stage");
  parts::Scenery(stage, "scenery/pavilion", {120, 66, 740, 450});
  parts::Scenery(stage, "scenery/stage", {112, 482, 756, 146});
  PunchingBag& bag = AddBag(stage);
  // From the left to the right; those behind are drawn first.
  auto& left = AddPlace(stage, {226, 520}, false);
  auto& right = AddPlace(stage, {676, 520}, false);
  auto& frontLeft = AddPlace(stage, {376, 558}, true);
  auto& frontRight = AddPlace(stage, {544, 558}, true);
  right.bag = bag;
  auto& display = stage.Add<CharacterDisplay>();
  display.characterDisplayPositions = {left, frontLeft, frontRight, right};
  return display;
}
