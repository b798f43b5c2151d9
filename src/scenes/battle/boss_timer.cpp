#include "scenes/battle/boss_timer.h"

#include "core/animated/motion.h"
#include "modes/hud/boss_timer_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

BossTimerUI& BuildBossTimer(Node& scene) {
  constexpr Vec2 Size{96, 18};  // Short, to clear the face of a giant on the enemy's top plate.
  Node& holder = scene.AddChild("boss timer");
  holder.position = {526, 73};
  holder.order = order::Screen;
  Node& body = holder.AddChild("body");
  body.size = Size;
  parts::Slate(body, {.at = {-24, -7}, .size = {Size.x + 78, 32}});  // Or the seconds are lost in the scenery.
  Slider& fill = parts::Bar(body, {.size = Size, .colour = Paint::Sun});
  Image& clock = parts::Icon(body, {-20, -7}, 34, "icon/ui/stopwatch");
  Label& seconds = parts::Text(
      body, {.at = {Size.x + 4, -4}, .size = {46, 26}, .style = parts::Aligned(parts::OnFace(16), Align::Left)});
  return holder.Add<BossTimerUI>(BossTimerUI::Parts{.body = body,
                                                    .fill = fill,
                                                    .seconds = seconds,
                                                    .clock = clock.node.Add<Bump>(),
                                                    .calm = tint::White,
                                                    .hurried = tint::TooFew});
}
