#include "scenes/missions/mission_rows.h"

#include "meta/missions/screens/daily_mission_streak_reward_item.h"
#include "meta/missions/screens/mission_item.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float RowHeight = 76;

// Where the columns of a row begin.
struct Columns {
  float text, bar, barWidth, reward, claim;
};

// Sun on the way, leaf when it is full.
Slider& AddProgressBar(Node& parent, Vec2 at, float width) {
  Slider& bar = parts::Bar(parent, {.at = at, .size = {width, 20}, .colour = Paint::Sun});
  bar.Changed.Add([&bar](float share) {
    bar.SetLook({.track = "ui/bar/track", .fill = share < 1 ? "ui/bar/fill/sun" : "ui/bar/fill/leaf", .inset = 3});
  });
  return bar;
}

void FillRow(MissionItem& item, const Columns& x) {
  Node& row = item.node;
  item.txtDescription = parts::Text(
      row, {.at = {x.text, 0}, .size = {x.bar - x.text - 12, RowHeight - 4}, .style = parts::Body(18, tint::Ink)});
  item.imgRewardIcon = parts::Icon(row, {x.reward, 19}, 38, "icon/ui/gift");
  item.txtRewardCount =
      parts::Text(row, {.at = {x.reward + 46, 0}, .size = {76, RowHeight}, .style = parts::Title(20, tint::Ink)});

  Node& open = row.AddChild("unclaimed");
  item.refClaimPart = open;
  item.txtDetailInfo = parts::Text(open, {.at = {x.bar, 13},
                                          .size = {x.barWidth, 24},
                                          .style = parts::Aligned(parts::Body(17, tint::Ink), Align::Centre)});
  item.sldrDetail = AddProgressBar(open, {x.bar, 41}, x.barWidth);
  item.btnClaim = parts::Button(
      open,
      {.at = {x.claim, 14}, .size = {136, 48}, .text = "Missions/claim", .onClick = Bind(item, &MissionItem::OnClaim)});
}

void AddReroll(DailyMissionItem& item) {
  const auto [button, price] = parts::PriceButton(item.node, {.at = {674, 14},
                                                              .size = {186, 48},
                                                              .text = "Missions/reroll",
                                                              .icon = std::string(GameConstants::GemIcon),
                                                              .colour = Paint::Sky,
                                                              .onClick = Bind(item, &DailyMissionItem::OnReroll),
                                                              .priceWidth = 71});
  item.txtRerollCost = price;
  item.btnReroll = button;
}

}  // namespace

void BuildAchievementRow(Node& row) {
  row.size = {1002, 80};
  auto& item = row.Add<MissionItem>();
  item.imgStar = parts::Icon(row, {10, 17}, 42, "icon/ui/star");
  item.unclearedState = Colour(0x6B4A78, 64);
  FillRow(item, {.text = 66, .bar = 474, .barWidth = 216, .reward = 723, .claim = 852});
  parts::Rule(row, {0, RowHeight}, row.size.x);
}

void BuildDailyMissionRow(Node& row) {
  row.size = {1020, RowHeight};
  auto& item = row.Add<DailyMissionItem>();
  item.refBG = parts::AddBox(row, parts::BoxAt({}, row.size), "ui/row/striped");
  FillRow(item, {.text = 18, .bar = 330, .barWidth = 190, .reward = 549, .claim = 870});
  AddReroll(item);
  item.refClaimedPart = parts::IconText(row, {.at = {870, 0},
                                              .size = {136, RowHeight},
                                              .icon = "icon/ui/tick",
                                              .text = "Missions/claimed",
                                              .style = parts::Title(18, tint::Ink),
                                              .iconSize = 36,
                                              .gap = 7})
                            .node.Parent();
}

void BuildStreakDay(Node& day) {
  day.size = {100, 134};
  auto& item = day.Add<DailyMissionStreakRewardItem>();
  const auto centred = [](TextStyle style) { return parts::Aligned(style, Align::Centre); };
  item.txtDay = parts::Text(day, {.at = {0, 17}, .size = {100, 22}, .style = centred(parts::Body(16))});
  item.imgIcon = parts::Icon(day, {29, 43}, 42, "icon/ui/gift");
  item.txtRewardValue = parts::Text(day, {.at = {0, 89}, .size = {100, 24}, .style = centred(parts::Title(18))});
  item.txtColorizeTargets = {item.txtDay, item.txtRewardValue};
}
