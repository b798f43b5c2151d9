#include "scenes/battle/boss_timer.h"

#include "core/animated/motion.h"
#include "modes/hud/boss_timer_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

BossTimerUI& BuildBossTimer(Node& scene) {
  constexpr Vec2 Size{200, 18};
  Node& holder = scene.AddChild("boss timer");
  holder.position = {540, 72};
  holder.order = order::Screen;
  Node& body = holder.AddChild("body");
  body.size = Size;
  Slider& fill = parts::Bar(body, {.size = Size, .colour = Paint::Sun});
  Image& clock = parts::Icon(body, {-20, -7}, 34, "icon/ui/stopwatch");
  Label& seconds = parts::Text(
      body, {.at = {Size.x + 4, -4}, .size = {60, 26}, .style = parts::Aligned(parts::OnFace(16), Align::Left)});
  return holder.Add<BossTimerUI>(BossTimerUI::Parts{.body = body,
                                                    .fill = fill,
                                                    .seconds = seconds,
                                                    .clock = clock.node.Add<Bump>(),
                                                    .calm = tint::White,
                                                    .hurried = tint::TooFew});
}
