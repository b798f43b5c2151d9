#include "scenes/endless/boss_badges.h"

#include "core/animated/canvas_group_mator.h"
#include "core/animated/motion.h"
#include "engine/widgets/grid.h"
#include "looks/effect.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/badges/boss_badge_indicator.h"
#include "modes/badges/boss_badge_item.h"
#include "modes/hud/battle_sheet.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float MedalSize = 44;
constexpr int AcquireEffectId = 1001, UpgradedEffectId = 1002;

Effect& AddMedalEffect(Node& medal, int id) {
  Node& node = medal.AddChild("effect");
  node.Hide();
  node.position = medal.size * 0.5f;
  Effect& effect = node.Add<Effect>(id);
  effect.Ended.Add(Bind(node, &Node::Hide));
  return effect;
}

void BuildIndicator(Node& node) {
  node.size = {MedalSize, MedalSize};
  parts::Slate(node, {.at = {-2, -2}, .size = {MedalSize + 4, MedalSize + 4}});  // Or it is lost in the scenery.
  Image& spent = parts::Icon(node, {}, MedalSize, {});
  spent.look.isGrey = true;
  Image& left = parts::Icon(node, {}, MedalSize, {});
  left.fill = Fill::Radial;
  Label& level = parts::Text(node, {.at = {22, 26}, .size = {28, 22}, .style = parts::OnFace(16)});
  auto& indicator = node.Add<BossBadgeIndicator>(BossBadgeIndicator::Parts{spent, left, level, node.Add<Bump>(),
                                                                           AddMedalEffect(node, AcquireEffectId),
                                                                           AddMedalEffect(node, UpgradedEffectId)});
  node.Add<PointerArea>().Entered.Add(Bind(indicator, &BossBadgeIndicator::OnPointedAt));
}

// Beside the medals, in the corner of the blanket where no plate stands.
BossBadgeItem& BuildDescription(Node& root) {
  Node& holder = root.AddChild("badge description");
  holder.order = order::Screen;
  holder.takesPointer = false;
  Node& paper = parts::Paper(holder, {.at = {218, 440}, .size = {258, 98}});
  Image& icon = parts::Icon(paper, {9, 14}, MedalSize, {});
  Label& timeLeft = parts::Text(
      paper, {.at = {2, 61}, .size = {58, 20}, .style = parts::Aligned(parts::Title(14, tint::Ink), Align::Centre)});
  const TextStyle style = parts::Paragraph(16, tint::Ink, Align::Left, parts::Dense);
  Label& text = parts::CentredText(paper, {.at = {60, 7}, .size = {190, 80}, .style = style});
  auto& fade = paper.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.offsetEnter = {-24, 0}});
  return holder.Add<BossBadgeItem>(icon, text, timeLeft, fade);
}

}  // namespace

void AddBossBadges(const EndlessScene& scene) {
  Node& medals = scene.root.AddChild("badges");
  medals.order = order::Screen;
  medals.SetBox({16, 576, 196, 48});
  // Row upon row: the first ones leave the scenery free.
  medals.Add<Grid>(GridRules{.columns = 4, .step = {49, -49}, .start = {2, 2}, .fits = false});
  scene.sheets.AddSinking(medals);
  BossBadgeItem& description = BuildDescription(scene.root);
  scene.root.Add<BossBadgeController>(scene.mode, BossBadgeController::Parts{medals, BuildIndicator, description});
}
