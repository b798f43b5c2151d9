#include "scenes/missions/mission_book.h"

#include <algorithm>

#include "core/dialogs/click_guard.h"
#include "core/dialogs/default_button.h"
#include "core/dialogs/pop_up.h"
#include "engine/widgets/stack.h"
#include "meta/missions/screens/achievement_ui.h"
#include "meta/missions/screens/claimable_badge.h"
#include "meta/missions/screens/daily_mission_ui.h"
#include "meta/missions/screens/mission_item.h"
#include "scenes/board/orders.h"
#include "scenes/hub/entrances.h"
#include "scenes/missions/mission_rows.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

enum Tab { DailyTab, AchievementsTab };
constexpr Vec2 TabSize{170, 44};

// In the coordinates of the canvas.
Node& AddPage(const parts::BookParts& book, MissionUI& ui, Tab tab) {
  ui.btnCurrentCategory = book.tabs.At(tab);
  ui.claimAvailable = parts::Badge(book.tabs.At(tab).node, {TabSize.x - 8, 4}, parts::Fixed("!")).node.Parent();
  ui.claimAvailable->order = 1;  // Above the next tab.
  Node& page = book.node.AddChild("page");
  page.MoveToIndex(book.node.Children().size() - 2);  // Below the close button.
  book.tabs.Chosen.Add([&page, tab](int chosen) { page.SetShown(chosen == tab); });
  return page;
}

void AddStreak(Node& page, DailyMissionUI& ui) {
  Node& well = parts::Slate(page, {.at = {127, 120}, .size = {1020, 134}});
  parts::Text(well, {.at = {16, 8},
                     .size = {140, 32},
                     .text = "Missions/streak",
                     .style = parts::Aligned(parts::Title(22), Align::Centre)});
  ui.txtCurrentStreak = parts::Text(
      well, {.at = {16, 32}, .size = {140, 64}, .style = parts::Aligned(parts::Title(48, tint::Sun), Align::Centre)});
  parts::Text(well, {.at = {8, 96},
                     .size = {156, 24},
                     .text = "Missions/streak_rule",
                     .style = parts::Aligned(parts::Body(14, tint::OnPlum), Align::Centre)});
  ui.streakItemParent = well.AddChild("days");
  ui.streakItemParent->SetBox({159, 0, 840, 134});
  ui.streakItemParent->Add<Stack>(Axis::Row, StackRules{.gap = 19});
  ui.dailyMissionStreakPrefab = BuildStreakDay;
  ui.streakRewardBaseScale = 0.84f;
  ui.streakRewardScaleIncreasePerIndex = 0.05f;
}

void FillDailyPage(Node& page, DailyMissionUI& ui) {
  AddStreak(page, ui);
  Node& time = parts::Slate(page, {.at = {792, 64}, .size = {320, 32}});
  ui.txtRemainingTime = parts::Text(time, {.size = time.size, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  ui.currentMissionParent = page.AddChild("missions");
  ui.currentMissionParent->SetBox({127, 260, 1020, 384});
  ui.currentMissionParent->Add<Stack>(Axis::Column, StackRules{.gap = 1});
  ui.missionItemPrefab = BuildDailyMissionRow;
}

ScrollView& FillAchievementPage(Node& page, AchievementUI& ui) {
  const TextStyle head = parts::Title(22, tint::Ink);
  parts::Text(page, {.at = {137, 120}, .size = {600, 40}, .text = "Missions/done_so_far", .style = head});
  Node& stars = parts::Slate(page, {.at = {1011, 121}, .size = {122, 40}});
  parts::Icon(stars, {11, 4}, 32, "icon/ui/star");
  ui.txtStarCount =
      parts::Text(stars, {.at = {46, 0}, .size = {68, 40}, .style = parts::Aligned(parts::Title(20), Align::Centre)});
  ui.refAllDone = parts::Text(page, {.at = {131, 360},
                                     .size = {1002, 60},
                                     .text = "Missions/all_done",
                                     .style = parts::Aligned(head, Align::Centre)})
                      .node;
  ScrollView& list = parts::ScrollList(page, {.at = {131, 170}, .size = {1024, 480}});
  list.Content().Add<Stack>(Axis::Column, StackRules{.gap = 0, .across = Side::Start});
  ui.currentMissionParent = list.Content();
  ui.missionItemPrefab = BuildAchievementRow;
  return list;
}

// So that what the mark on the tab promises is in sight.
void ScrollToClaimable(ScrollView& list, const AchievementUI& ui) {
  list.Content().Get<Stack>()->Arrange();
  list.ScrollToTop();
  const auto& items = ui.CurrentItems();
  const auto first = std::ranges::find_if(items, [](const auto& item) { return item->btnClaim->IsInteractable(); });
  if (first != items.end()) list.ScrollToShow((*first)->node);
}

DailyMissionUI& BuildMissionBook(Node& scene) {
  Node& holder = scene.AddChild("missions");
  auto& daily = holder.Add<DailyMissionUI>();
  auto& achievements = holder.Add<AchievementUI>();
  const auto close = [&daily, &achievements] {
    daily.OnClosed();
    achievements.OnClosed();
  };
  const parts::BookParts book =
      parts::Book(holder, {.tabs = {"Missions/daily", "Missions/achievements"}, .tabSize = TabSize, .onClose = close});
  book.close->node.Add<DefaultButton>();  // After an absence it opens by itself.
  // In a battle, a switch of auto play lies below.
  book.close->Clicked.Add([&x = book.close->node] { SwallowLateClicks(x.WorldBox(), 0.55f); });
  book.node.Hide();
  book.node.Add<PopUp>();
  parts::OpenInFront(daily, book.node);
  achievements.root = book.node;

  FillDailyPage(AddPage(book, daily, DailyTab), daily);
  ScrollView& list = FillAchievementPage(AddPage(book, achievements, AchievementsTab), achievements);
  // Both, for the marks on their tabs.
  book.tabs.Chosen.Add([&daily, &achievements, &list](int) {
    daily.UpdateView();
    daily.UpdateStreakRewardView();
    achievements.UpdateView();
    ScrollToClaimable(list, achievements);
  });
  return daily;
}

void AddClaimableBadge(Button& opener) {
  opener.node.Add<ClaimableBadge>(parts::Badge(opener.node, {opener.node.size.x - 8, 4}));
}

}  // namespace

Callback<> BuildMissionsDoor(const hub::Doorway& doorway) {
  AddClaimableBadge(doorway.tile);
  return Bind(BuildMissionBook(doorway.scene), &DailyMissionUI::OnOpened);
}

void AddMissions(const EndlessScene& scene) {
  Button& opener =
      parts::Button(scene.root, {.at = {16, 224},
                                 .size = {196, 48},
                                 .text = "Missions/missions",
                                 .icon = "icon/ui/missions",
                                 .colour = Paint::Sky,
                                 .onClick = Bind(BuildMissionBook(scene.root), &DailyMissionUI::OnOpened)});
  opener.node.order = order::Screen;
  AddClaimableBadge(opener);
  scene.mode.refDailyMissionOpener = opener.node;
}
