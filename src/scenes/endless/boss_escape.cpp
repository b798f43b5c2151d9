#include "scenes/endless/boss_escape.h"

#include "core/animated/motion.h"
#include "engine/motion/animator.h"
#include "modes/endless/repeat_previous_wave_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 Size{124, 36};

// The clips turn a button up by this name.
Node& AddPlace(Node& holder, const char* name) {
  Node& place = holder.AddChild(name);
  place.SetBox({0, 0, Size.x, Size.y});
  return place;
}

}  // namespace

void AddBossEscape(const EndlessScene& scene) {
  Node& holder = scene.root.AddChild("boss escape");
  holder.position = {862, 16};
  holder.order = order::Screen;
  Button& leave =
      parts::Button(AddPlace(holder, "leave"), {.size = Size, .text = "Battle/leave_boss", .colour = Paint::Coral});
  Button& back =
      parts::Button(AddPlace(holder, "back"), {.size = Size, .text = "Battle/go_to_boss", .colour = Paint::Leaf});
  back.node.Add<Beckon>(1.05f, true);
  Label& note = parts::Tooltip(
      holder, {.tip = {Size.x / 2, Size.y + 6}, .size = {264, 56}, .text = "Battle/time_ran_out", .isBelow = true});
  holder.Add<Animator>(ClipSet::Load("boss_escape"));
  auto& ui = holder.Add<RepeatPreviousWaveUI>(scene.mode, leave.node, back.node, *note.node.Parent());
  leave.Clicked.Add(Bind(scene.mode, &EndlessGameplay::RepeatPreviousWaveClicked));
  back.Clicked.Add(Bind(ui, &RepeatPreviousWaveUI::OnGoToBossClicked));
  scene.mode.repeatWaveUI = ui;
}
