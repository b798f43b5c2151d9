#include "scenes/progress/milestone_reminder.h"

#include "core/animated/tween_object.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "meta/progress/milestones.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"
#include "scenes/board/orders.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect Banner{16, 348, 196, 74};
constexpr float SlideSeconds = 0.3f, ReminderSeconds = 7;
constexpr int RemindEveryIndex = 50;
constexpr size_t ListCount = 4;
constexpr float RowStep = 64;

class UnlockList : public StandardUI {
 public:
  void OnOpened() override {
    if (list) list->Destroy();
    Node& rows = root->AddChild("unlocks");
    rows.position = {30, 92};
    list = rows;
    const std::vector<MilestoneRewardData> left = CoreUnlocksLeft();
    if (left.empty()) {
      parts::Text(rows, {.size = {420, 60}, .text = "Battle/all_unlocked", .style = parts::Reading()});
    }
    for (size_t i = 0; i < std::min(left.size(), ListCount); ++i) AddRow(rows, static_cast<float>(i), left[i]);
    StandardUI::OnOpened();
  }

 private:
  static void AddRow(Node& rows, float index, const MilestoneRewardData& unlock) {
    Node& row = parts::Row(
        rows, {.at = {0, index * RowStep}, .size = {420, 60}, .icon = unlock.icon, .text = unlock.rewardName});
    parts::Text(row, {.at = {280, 0},
                      .size = {124, 56},
                      .text = parts::Fixed(Format(WxLocalization::GetValue("Battle/unlock_stage"), unlock.stage)),
                      .style = parts::Aligned(parts::Body(17, tint::OnPaper), Align::Right)});
  }

  Ref<Node> list;
};

std::string StagesToUnlock(int stagesLeft) {
  if (stagesLeft <= 0) return WxLocalization::GetValue("Battle/unlocks_in_this_stage");
  if (stagesLeft == 1) return WxLocalization::GetValue("Battle/unlocks_in_one_stage");
  return Format(WxLocalization::GetValue("Battle/unlocks_in_stages"), stagesLeft);
}

class MilestoneReminder : public TweenObject {
 public:
  struct Parts {
    Ref<Node> banner;
    Ref<Image> icon;
    Ref<Label> stagesLeft, target;
  };
  MilestoneReminder(EndlessGameplay& m, Parts p) : mode(m), parts(std::move(p)) {}

  void Start() override {
    mode->IndexChanged.Add(Bind(*this, &MilestoneReminder::OnEndlessIndexChanged));
    mode->StartGameInitiated.Add(Bind(*this, &MilestoneReminder::TryShowReminder));
  }

 private:
  void OnEndlessIndexChanged(int index) {
    if (index >= 1 && (index - 1) % RemindEveryIndex == 0) TryShowReminder();
  }

  void TryShowReminder() {
    const std::vector<MilestoneRewardData> left = CoreUnlocksLeft();
    if (left.empty()) return;
    const MilestoneRewardData& next = left.front();
    parts.icon->SetPicture(next.icon);
    parts.stagesLeft->SetText(StagesToUnlock(next.stage - EndlessConstants::StageIndex(mode->Index()) - 1));
    parts.target->SetText(
        Format(WxLocalization::GetValue("Battle/unlock_target"), WxLocalization::GetValue(next.rewardName)));
    StopRoutines();  // One that is out already stays a whole turn longer.
    StartRoutine(ShowReminder());
  }

  Routine ShowReminder() {
    parts.banner->Show();
    SlideTo(Banner.x);
    co_await Seconds(ReminderSeconds);
    SlideTo(-Banner.w);
    co_await Seconds(SlideSeconds);
    parts.banner->Hide();
  }

  void SlideTo(float x) {
    const auto step = [this](float now, float) { parts.banner->position.x = now; };
    World::Get().tweens.Start(*this, tweenKey,
                              Tween<float>{parts.banner->position.x, x, SlideSeconds, Easing::CubicOut, step});
  }

  Ref<EndlessGameplay> mode;
  Parts parts;
};

}  // namespace

Node& BuildMilestoneReminder(Node& scene, EndlessGameplay& mode) {
  UnlockList& list = parts::AddDialog<UnlockList>(scene, {.title = "Battle/next_unlocks", .size = {480, 380}}).ui;
  Node& holder = scene.AddChild("milestone reminder");
  holder.order = order::Screen;
  Node& banner = parts::Row(holder, {.at = {-Banner.w, Banner.y},
                                     .size = {Banner.w, Banner.h},
                                     .onClick = Bind(static_cast<StandardUI&>(list), &StandardUI::OnOpened)});
  banner.Hide();
  MilestoneReminder::Parts view;
  view.banner = banner;
  view.icon = parts::Icon(banner, {8, 12}, 46, "");
  TextStyle style = parts::Body(13, tint::OnPaper);
  style.wraps = true;
  view.stagesLeft = parts::Text(banner, {.at = {60, 6}, .size = {126, 38}, .style = style});
  view.target = parts::Text(banner, {.at = {60, 44}, .size = {128, 20}, .style = parts::Title(14, tint::Ink)});
  holder.Add<MilestoneReminder>(mode, std::move(view));
  return holder;
}
