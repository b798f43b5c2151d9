#include "scenes/endless/boss_escape.h"

#include "core/animated/motion.h"
#include "engine/motion/animator.h"
#include "modes/endless/repeat_previous_wave_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

void AddBossEscape(const EndlessScene& scene) {
  constexpr Vec2 Size{124, 36};
  Node& holder = scene.root.AddChild("boss escape");
  holder.position = {862, 16};
  holder.size = Size;
  holder.order = order::Screen;
  Button& leave = parts::Button(holder, {.size = Size, .text = "Battle/leave_boss", .colour = Paint::Coral});
  Button& back = parts::Button(holder, {.size = Size, .text = "Battle/go_to_boss", .colour = Paint::Leaf});
  back.node.Add<Beckon>(1.05f, true);
  Label& note = parts::Tooltip(holder, {.tip = {Size.x / 2, Size.y + 6}, .isBelow = true});
  holder.Add<Animator>(ClipSet::Load("boss_escape"));
  auto& ui = holder.Add<RepeatPreviousWaveUI>(scene.mode, leave.node, back.node, note);
  leave.Clicked.Add(Bind(scene.mode, &EndlessGameplay::RepeatPreviousWaveClicked));
  back.Clicked.Add(Bind(ui, &RepeatPreviousWaveUI::OnGoToBossClicked));
  scene.mode.repeatWaveUI = ui;
}
