#include "scenes/battle/boss_entrance.h"

#include "board/sides/enemy_controller.h"
#include "looks/figure.h"
#include "modes/hud/boss_entrance.h"
#include "records/ids/card_ids.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

// In the corner of the enemies' blanket where no plate stands: the fight goes on meanwhile.
constexpr float BannerX = 840, BannerY = 500, BannerHeight = 64, StripeHeight = 6;
constexpr float BannerWidth = 1100;  // It reaches the edge of the screen even on a small board.

Node& AddBand(Node& parent, float y, float height, Colour colour) {
  Node& band = parent.AddChild("band");
  band.SetBox({0, y, BannerWidth, height});
  band.Add<Image>("ui/white").look.tint = colour;
  return band;
}

}  // namespace

void BuildBossEntrance(Node& field, EnemyController& enemy) {
  Node& holder = field.AddChild("boss entrance");
  holder.order = order::Texts - 50;
  holder.takesPointer = false;
  Node& banner = holder.AddChild("banner");
  banner.SetBox({BannerX, BannerY - BannerHeight / 2, BannerWidth, BannerHeight});
  banner.Hide();
  AddBand(banner, -3, BannerHeight + 6, tint::Ink);
  AddBand(banner, 0, BannerHeight, Colour(0xF25F4E));
  AddBand(banner, StripeHeight, BannerHeight - 2 * StripeHeight, tint::Slate);

  Node& content = banner.AddChild("content");
  Node& boss = content.AddChild("boss");
  boss.position = {8, BannerHeight + 6};
  boss.scale = {0.46f, 0.46f};
  BossEntrance::Parts view{.banner = banner, .content = content, .boss = {}, .text = {}};
  view.boss = boss.Add<Figure>(ToInt(CardId::NeuPizzaBoy));
  view.boss->hasShadow = false;
  view.text = parts::Text(
      content,
      {.at = {76, 0}, .size = {352, BannerHeight - 4}, .style = parts::Aligned(parts::OnFace(30), Align::Left)});
  holder.Add<BossEntrance>(enemy, std::move(view));
}
