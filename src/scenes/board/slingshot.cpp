#include "scenes/board/slingshot.h"

#include "board/card/card_touch.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "scenes/board/battlefield.h"
#include "scenes/board/orders.h"
#include "scenes/parts/scenery.h"
#include "tap/slingshot.h"
#include "tap/special_tap.h"
#include "tap/tap_stone.h"
#include "tap/tap_surface.h"

namespace {

constexpr Rect SlingshotBox{1112, 566, 130, 154};
constexpr Vec2 Pouch{0.5f, 0.26f};      // Shares of the picture.
constexpr Vec2 AutoTapPlace{640, 310};  // Between the blankets.
constexpr double AutoTapsPerSecond = 1;
constexpr float StonePictureSize = 128;

Node::Builder Stone(float size, Colour tint = tint::White) {
  return [size, tint](Node& node) {
    node.scale = Vec2{1, 1} * (size / StonePictureSize);
    node.Add<Sprite>("icon/currencies/tapStones").look.tint = tint;
    node.Add<TapStone>(TapStone::Flight{});
  };
}

Node& AddSlingshot(Node& scene) {
  Node& node = scene.AddChild("slingshot");
  node.SetBox(SlingshotBox);
  node.order = order::Screen + 1;
  node.takesPointer = false;
  Node& fork = parts::Scenery(node, "scenery/slingshot", {0, 0, SlingshotBox.w, SlingshotBox.h});
  fork.pivot = Pouch;
  fork.Add<Animator>(ClipSet::Load("slingshot"));
  node.Add<Slingshot>(fork, order::Texts - 2);
  return node;
}

void AddSurface(Node& scene, TapController& tap, const HandController& hand) {
  Node& surface = scene.AddChild("tap surface");
  surface.size = CanvasSize;
  surface.order = order::World + 1;
  surface.Add<TapSurface>(tap);
  surface.Add<ServedCardTouch>(hand.PlateController());
}

}  // namespace

TapParts BuildSlingshot(Node& scene, const Battlefield& battlefield) {
  Node& slingshot = AddSlingshot(scene);
  Node& stones = battlefield.field.AddChild("stones");
  stones.order = order::Texts - 1;

  // They find each other on their node, so they wake together.
  Node& taps = scene.Build("taps", [&](Node& node) {
    node.Add<TapController>(TapController::Settings{
        .tapInstanceRoot = stones, .tapStonePrefab = Stone(26), .slingshot = slingshot.Get<Slingshot>()});
    node.Add<SpecialTap>(SpecialTap::Settings{.tapInstanceRoot = stones,
                                              .doubleTapStonePrefab = Stone(34, Colour(0x8FDBFF)),
                                              .burstTapStonePrefab = Stone(20, Colour(0xFF9C8C)),
                                              .multiTapStonePrefab = Stone(28, Colour(0xB6F28A)),
                                              .heroicTapStonePrefab = Stone(32, Colour(0xFFD76A))});
  });
  TapController& tap = *taps.Get<TapController>();
  AddSurface(scene, tap, battlefield.hand);

  Node& automatic = battlefield.field.AddChild("auto tap");
  automatic.position = AutoTapPlace;
  return {slingshot, tap, automatic.Add<AutoTap>(tap, AutoTapsPerSecond)};
}
