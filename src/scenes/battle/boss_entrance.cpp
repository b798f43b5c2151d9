#include "scenes/battle/boss_entrance.h"

#include "board/sides/enemy_controller.h"
#include "looks/figure.h"
#include "modes/hud/boss_entrance.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float BannerY = 346, BannerHeight = 92, StripeHeight = 9;
constexpr float Overhang = 600;  // It spans the screen even on a small board.

Node& AddBand(Node& parent, float y, float height, Colour colour) {
  Node& band = parent.AddChild("band");
  band.SetBox({-Overhang, y, CanvasSize.x + 2 * Overhang, height});
  band.Add<Image>("ui/white").look.tint = colour;
  return band;
}

}  // namespace

void BuildBossEntrance(Node& field, EnemyController& enemy) {
  Node& holder = field.AddChild("boss entrance");
  holder.order = order::Cloth - 1;
  holder.takesPointer = false;
  Node& banner = holder.AddChild("banner");
  banner.SetBox({0, BannerY - BannerHeight / 2, CanvasSize.x, BannerHeight});
  banner.Hide();
  AddBand(banner, -3, BannerHeight + 6, tint::Ink);
  AddBand(banner, 0, BannerHeight, Colour(0xF25F4E));
  AddBand(banner, StripeHeight, BannerHeight - 2 * StripeHeight, tint::Slate);

  Node& content = banner.AddChild("content");
  Node& boss = content.AddChild("boss");
  boss.position = {400, BannerHeight - StripeHeight - 2};
  boss.scale = {0.62f, 0.62f};
  BossEntrance::Parts view{.banner = banner, .content = content, .boss = {}, .text = {}};
  view.boss = boss.Add<Figure>(ToInt(CardId::NeuPizzaBoy));
  view.boss->hasShadow = false;
  view.text = parts::Text(
      content,
      {.at = {490, 0}, .size = {600, BannerHeight - 4}, .style = parts::Aligned(parts::OnFace(42), Align::Left)});
  holder.Add<BossEntrance>(enemy, std::move(view));
}
