#include "scenes/battle/drops.h"

#include "board/drops/card_drop_controller.h"
#include "board/drops/card_drop_item.h"
#include "engine/motion/animator.h"
#include "scenes/board/orders.h"
#include "scenes/parts/block.h"
#include "scenes/parts/counters.h"

namespace {

constexpr Vec2 GemCounter{1004, 10}, TicketCounter{1144, 10}, ToItsIcon{20, 20}, HomeButton{40, 36};
constexpr float ItemSize = 64, GlowSize = 150;

Vec2 TargetOf(DropType type) {
  if (type == DropType::Gem) return GemCounter + ToItsIcon;
  return type == DropType::BossTicket ? TicketCounter + ToItsIcon : HomeButton;
}

void BuildItem(Node& item, DropType type) {
  item.Add<PoolObject>();
  Node& look = item.AddChild("look");
  Node& glow = parts::AddBox(look, {-GlowSize / 2, -GlowSize / 2, GlowSize, GlowSize}, "scenery/glow");
  glow.Get<Image>()->look = {.tint = tint::Sun, .isAdditive = true};
  parts::Icon(look, {-ItemSize / 2, -ItemSize / 2}, ItemSize, RewardIcon({*RewardKindOf(type)}));
  if (type == DropType::Gem) {
    item.Add<CardDropGem>();
    return;
  }
  auto& drop = item.Add<CardDropItem>();
  auto& animator = item.Add<Animator>(ClipSet::Load("drop"), "Drop");
  animator.Offer("FlyToTarget", Bind(drop, &CardDropItem::FlyToTarget));
  animator.Await("AnimEnd", {"Drop"}, Bind(drop, &CardDropItem::AnimEnd));
}

}  // namespace

CardDropController& BuildDrops(Node& scene) {
  Node& drops = scene.AddChild("drops");
  drops.order = order::Brains;
  std::vector<CardDropController::CardDropData> rows;
  for (const auto& [value, name] : EnumNames(DropType{})) {
    const auto type = static_cast<DropType>(value);
    Node& collector = drops.AddChild("collector");
    collector.position = TargetOf(type);
    rows.push_back({type, collector, [type](Node& item) { BuildItem(item, type); }});
  }
  return drops.Add<CardDropController>(drops, std::move(rows));
}

void AddDropCounters(Node& scene) {
  Node& counters = scene.AddChild("balances");
  counters.order = order::Screen;
  parts::BalanceCounter(counters, RewardKind::Gem, {.at = GemCounter, .width = 126});
  parts::BalanceCounter(counters, RewardKind::BossTicket, {.at = TicketCounter, .width = 120});
}
