#include "scenes/battle/boss_timer.h"

#include "core/animated/motion.h"
#include "modes/hud/boss_timer_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

BossTimerUI& BuildBossTimer(Node& scene) {
  constexpr Vec2 Size{174, 32};
  Node& holder = scene.AddChild("boss timer");
  holder.position = {246, 20};  // Beside the wave bar: below it stand the heads of the top row.
  holder.order = order::Screen;
  Node& body = holder.AddChild("body");
  body.size = Size;
  parts::Slate(body, {.size = Size});  // Or the seconds are lost in the scenery.
  Slider& fill = parts::Bar(body, {.at = {24, 7}, .size = {96, 18}, .colour = Paint::Sun});
  Image& clock = parts::Icon(body, {4, 0}, 34, "icon/ui/stopwatch");
  Label& seconds =
      parts::Text(body, {.at = {124, 3}, .size = {46, 26}, .style = parts::Aligned(parts::OnFace(16), Align::Left)});
  return holder.Add<BossTimerUI>(BossTimerUI::Parts{.body = body,
                                                    .fill = fill,
                                                    .seconds = seconds,
                                                    .clock = clock.node.Add<Bump>(),
                                                    .calm = tint::White,
                                                    .hurried = tint::TooFew});
}
