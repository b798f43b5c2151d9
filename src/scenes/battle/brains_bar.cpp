#include "scenes/battle/brains_bar.h"

#include "core/animated/incrementing_number_text.h"
#include "core/animated/motion.h"
#include "modes/hud/brains_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect BrainsBox{16, 76, 196, 134};
constexpr float BrainSize = 42;

// He peeks round the corner of the panel, with his straw in the brains.
Bump& AddStrawGuy(Node& panel) {
  Node& straw = panel.AddChild("straw");
  straw.SetBox({10, 14, 24, 4});
  straw.angle = 35;
  straw.Add<Image>("ui/white").look.tint = Colour(0x93DEFB);
  return parts::Icon(panel, {-12, -13}, 32, "icon/ui/strawGuy").node.Add<Bump>();
}

}  // namespace

BrainsUI& BuildBrainsBar(Node& scene, GameplayPVE& mode, Callback<> openLevels) {
  Node& holder = scene.AddChild("brains bar");
  Node& panel = parts::Panel(holder, {.at = BrainsBox.Position(), .size = BrainsBox.Size()});
  panel.order = order::Screen;
  BrainsUI::Parts view;
  view.root = panel;
  const Vec2 brain = BrainsCounterPlace - BrainsBox.Position() - Vec2{BrainSize, BrainSize} * 0.5f;
  view.brain = parts::Icon(panel, brain, BrainSize, "icon/currencies/brains").node.Add<Bump>();
  view.strawGuy = AddStrawGuy(panel);
  view.count = parts::Text(panel, {.at = {61, 8}, .size = {126, 28}, .style = parts::Title(20)})
                   .node.Add<IncrementingNumberText>();
  view.price = parts::Text(panel, {.at = {61, 33}, .size = {126, 20}, .style = parts::Body(14, tint::OnPlum)});
  view.progress = parts::Bar(panel, {.at = {14, 60}, .size = {168, 14}});

  Node& opener = panel.AddChild("level opener");
  opener.SetBox({12, 80, 172, 36});
  Node& place = opener.AddChild("level button");
  place.size = opener.size;
  view.beckon = place.Add<Beckon>();
  Node& glow = place.AddChild("glow");
  glow.SetBox({-14, -14, 200, 64});
  glow.Add<Image>("scenery/glow").look = {.tint = Colour(0xFFC94A), .isAdditive = true};
  view.glow = glow;
  Button& button = parts::Button(
      place, {.size = place.size, .text = parts::Fixed(""), .colour = Paint::Sun, .onClick = std::move(openLevels)});
  view.level = button.Content().GetInChildren<Label>();
  view.gain = parts::GainBadge(opener, {166, 4});
  auto& ui = holder.Add<BrainsUI>(mode, std::move(view));
  ui.btnOpenLevelInfo = button;
  ui.refLevelInfoOpener = opener;
  return ui;
}
