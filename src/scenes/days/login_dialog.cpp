#include "scenes/days/login_dialog.h"

#include "core/dialogs/default_button.h"
#include "engine/motion/animator.h"
#include "engine/widgets/button.h"
#include "engine/widgets/grid.h"
#include "meta/days/daily_reward_ui.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

// The margin leaves room for the ring and the ticks.
constexpr GridRules Days{.columns = 4, .step = {108, 158}, .start = {12, 18}};
constexpr Vec2 DaySize{98, 148};

DailyRewardItem& AddDay(Node& list, int day, int dayCount) {
  const int freeColumns = day == dayCount - 1 ? Days.columns - 1 - day % Days.columns : 0;
  const float width = DaySize.x + Days.step.x * static_cast<float>(freeColumns);
  Node& paper = parts::AddBox(list, parts::BoxAt(Days.CornerOf(day), {width, DaySize.y}), "ui/paper");
  auto& item = paper.Add<DailyRewardItem>();
  item.refToday = parts::AddBox(paper, parts::BoxAt({}, paper.size), "ui/row/chosen");
  parts::Ring(*item.refToday).Show();
  item.txtNumber = parts::Text(
      paper,
      {.at = {0, 9}, .size = {width, 24}, .style = parts::Aligned(parts::Body(16, tint::OnPaper), Align::Centre)});
  item.imgIcon = parts::Icon(paper, {width / 2 - 31, 38}, 62, "icon/ui/gift");
  item.textValue = parts::Text(
      paper,
      {.at = {0, 108}, .size = {width, 30}, .style = parts::Aligned(parts::Title(20, tint::Ink), Align::Centre)});
  Node& tick = parts::Icon(paper, {width - 26, -9}, 32, "icon/ui/tick").node;
  tick.order = 1;  // Above the next day.
  item.collectedImage = tick;
  item.animator = tick.Add<Animator>(ClipSet::Load("daily_reward"));
  return item;
}

}  // namespace

void AddLoginDialog(Node& scene) {
  auto [ui, box] = parts::AddDialog<DailyRewardUI>(scene, {.title = "Generic/g_dailylogin", .awning = Paint::Coral});
  box.GetInChildren<Button>()->node.Add<DefaultButton>();  // The X: it has no other button.
  Node& list = parts::ScrollList(box, {.at = {17, 79}, .size = {468, 334}}).Content();
  ui.addItem = [&list](int day, int dayCount) -> DailyRewardItem& { return AddDay(list, day, dayCount); };
  ui.dislpayParent = box.AddChild("rewards");
  ui.dislpayParent->Hide();
  Node& well = parts::Slate(box, {.at = {95, 423}, .size = {290, 44}});
  ui.remainingTMP = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Body(), Align::Centre)});
}
