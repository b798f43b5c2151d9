#include "scenes/progress/milestone_reminder.h"

#include "meta/milestones/milestone_reminder.h"
#include "scenes/board/orders.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int ListCount = 4;
constexpr Vec2 FirstRow{30, 92}, RowSize{420, 60};
constexpr float RowStep = 64;

MilestoneReminderListItem AddListItem(Node& box, int place) {
  Node& row = parts::Row(box, {.at = FirstRow + Vec2{0, RowStep * static_cast<float>(place)}, .size = RowSize});
  return {.row = row,
          .imgIcon = parts::Icon(row, {12, 10}, 36, {}),
          .txtDescTarget = parts::Text(row, {.at = {59, 0}, .size = {349, 56}, .style = parts::Body(18, tint::Ink)}),
          .txtAtStage = parts::Text(row, {.at = {280, 0},
                                          .size = {124, 56},
                                          .style = parts::Aligned(parts::Body(17, tint::OnPaper), Align::Right)})};
}

void AddList(Node& scene, MilestoneReminder& reminder) {
  auto [list, box] = parts::AddDialog(scene, {.title = "Battle/next_unlocks", .size = {480, 380}});
  reminder.rootList = list;
  reminder.refNoFeatureLeft =
      parts::Text(box, {.at = FirstRow, .size = RowSize, .text = "Battle/all_unlocked", .style = parts::Reading()})
          .node;
  for (int place = 0; place < ListCount; ++place) reminder.itemList.push_back(AddListItem(box, place));
}

void AddBanner(MilestoneReminder& reminder) {
  constexpr Vec2 Size{196, 74};
  Button& banner = parts::Button(reminder.node, {.at = {-Size.x, 348},
                                                 .size = Size,
                                                 .colour = Paint::Plum,
                                                 .onClick = Bind(reminder, &MilestoneReminder::ReminderClicked)});
  banner.node.Hide();
  reminder.rootGameplay = banner.node;
  Node& face = banner.Content();
  reminder.imgIcon = parts::Icon(face, {8, 11}, 46, "");
  const TextStyle style = parts::Paragraph(14, tint::OnPlum, Align::Left, 1.2f);
  reminder.txtDescStagesLeft = parts::Text(face, {.at = {60, 7}, .size = {130, 34}, .style = style});
  reminder.txtDescTarget =
      parts::Text(face, {.at = {60, 40}, .size = {130, 22}, .style = parts::Aligned(parts::OnFace(15), Align::Left)});
}

}  // namespace

Node& BuildMilestoneReminder(Node& scene, EndlessGameplay& mode) {
  Node& holder = scene.AddChild("milestone reminder");
  holder.order = order::Screen;
  auto& reminder = holder.Add<MilestoneReminder>(mode);
  AddBanner(reminder);
  AddList(scene, reminder);
  return holder;
}
