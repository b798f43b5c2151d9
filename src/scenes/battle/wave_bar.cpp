#include "scenes/battle/wave_bar.h"

#include "core/animated/motion.h"
#include "core/dialogs/pop_up.h"
#include "engine/motion/animator.h"
#include "modes/hud/progression_controller.h"
#include "modes/hud/progression_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect WaveBox{430, 8, 420, 56};
constexpr Vec2 StageMiddle{35, 27}, NextMiddle{384, 27};

RollingText& AddStageDisc(Node& bar, Vec2 middle, parts::DiscSize size, Paint colour) {
  Label& now = parts::Disc(bar, middle, size, colour);
  Node& disc = *now.node.Parent();
  Label& before = parts::Text(disc, {.size = now.node.size, .style = now.style});
  disc.Add<Bump>();
  return disc.Add<RollingText>(now, before);
}

// Burns behind the bar while a boss is fought.
Node& AddFightGlow(Node& bar) {
  Node& glow = bar.AddChild("fight glow");
  glow.SetBox({-70, -50, WaveBox.w + 140, WaveBox.h + 100});
  glow.order = -1;
  Image& light = glow.Add<Image>("scenery/glow");
  light.look = {.tint = Colour(0xFF6A3A), .isAdditive = true};
  glow.Add<Beckon>(1.12f, true);
  return glow;
}

Animator& AddNextStageBall(Node& stages) {
  constexpr float Size = 44;
  Node& ball = stages.AddChild("next stage ball");
  ball.position = NextMiddle;
  parts::Icon(ball, {-Size / 2, -Size / 2}, Size, "icon/ui/sparkles");
  return ball.Add<Animator>(ClipSet::Load("next_stage_ball"), "Rest");
}

// An ogre until somebody names the boss.
void AddPortrait(Node& bar, ProgressionUI::Parts& view) {
  constexpr float Size = 44, RingSize = 66;
  Node& disc = *parts::Disc(bar, StageMiddle, parts::DiscSize::Large, Paint::Sun).node.Parent();
  parts::Disc(disc, disc.size * 0.5f - Vec2{0, 1}, parts::DiscSize::Middle, Paint::Lilac);  // Many faces are yellow.
  view.face = parts::Icon(disc, (disc.size - Vec2{Size, Size - 2}) * 0.5f, Size, "icon/ui/boss");
  parts::Icon(disc, (disc.size - Vec2{RingSize, RingSize + 2}) * 0.5f, RingSize, "ui/medal-ring");  // Over the chest.
  view.portrait = disc;
}

}  // namespace

ProgressionController& BuildWaveBar(Node& scene, bool hasStages) {
  Node& holder = scene.AddChild("wave bar");
  holder.position = WaveBox.Position();
  holder.order = order::Screen;
  Node& top = holder.AddChild("top");
  ProgressionUI::Parts view;
  view.top = top;
  view.fightGlow = AddFightGlow(top);
  view.fightGlow->Hide();
  Node& bar = parts::Panel(top, {.size = WaveBox.Size()});
  bar.Add<PopUp>();
  view.bar = bar;
  view.health = parts::Bar(bar, {.at = {70, 29}, .size = {hasStages ? 280.f : 324.f, 20}, .colour = Paint::Coral});
  view.dots = bar.AddChild("dots");
  Node& stages = bar.AddChild("stages");
  view.stageIndicators = stages;
  view.next = AddStageDisc(stages, NextMiddle, parts::DiscSize::Middle, Paint::Lilac);
  view.stage = AddStageDisc(stages, StageMiddle, parts::DiscSize::Large, Paint::Sun);
  view.stageDisc = view.stage->node.Get<Bump>();
  view.nextStageBall = AddNextStageBall(stages);
  AddPortrait(bar, view);
  view.tooth = bar.AddChild("boss mark");
  parts::Badge(*view.tooth, StageMiddle + Vec2{0, 33}, "Battle/boss_stage");
  view.tooth->Hide();
  return holder.Add<ProgressionController>(holder.Add<ProgressionUI>(std::move(view)));
}
