#include "meta/milestones/milestone_reminder.h"

#include <algorithm>

#include "core/dialogs/standard_ui.h"
#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "meta/milestones/milestones.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr float Margin = 16;
constexpr float SlideSeconds = 0.3f, ReminderSeconds = 7;
constexpr int RemindEveryIndex = 50;

}  // namespace

void MilestoneReminderListItem::Set(const MilestoneRewardData& unlock) const {
  imgIcon->SetPicture(unlock.icon);
  txtDescTarget->SetText(WxLocalization::GetValue(unlock.rewardName));
  txtAtStage->SetText(Format(WxLocalization::GetValue("Battle/unlock_stage"), unlock.stage));
}

MilestoneReminder::MilestoneReminder(EndlessGameplay& run) : mode(run) {}

void MilestoneReminder::Start() {
  mode->IndexChanged.Add(Bind(*this, &MilestoneReminder::OnEndlessIndexChanged));
  Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &MilestoneReminder::OnPlayerMaxEndlessIndexChanged));
  mode->StartGameInitiated.Add(Bind(*this, &MilestoneReminder::OnGameInitiated));
}

// The routine that would take the banner away has ended.
void MilestoneReminder::OnHidden() {
  if (rootGameplay) rootGameplay->Hide();
}

bool MilestoneReminder::HasCoreUnlocksLeft() { return !CoreUnlocksLeft().empty(); }

void MilestoneReminder::OnEndlessIndexChanged(int index) {
  if (index >= 1 && (index - 1) % RemindEveryIndex == 0) return TryShowReminder();
  KeepUp();
}

// The time away may move the run on, and past an unlock, while the banner is out.
void MilestoneReminder::KeepUp() {
  if (!rootGameplay->IsShown()) return;
  if (!HasCoreUnlocksLeft()) return HideReminderDone();
  SetReminderWithData(CoreUnlocksLeft().front());
}

void MilestoneReminder::TryShowReminder() {
  if (!node.IsShown() || !HasCoreUnlocksLeft()) return;
  SetReminderWithData(CoreUnlocksLeft().front());
  StartRoutine(ShowReminder());
}

// The stage that is being played counts only when it is the last one: what is still locked is never "0 more" away.
void MilestoneReminder::SetReminderWithData(const MilestoneRewardData& unlock) {
  const int stagesLeft = std::max(1, unlock.stage - EndlessConstants::StageIndex(mode->Index()) - 1);
  SetReminder(unlock.icon, stagesLeft, WxLocalization::GetValue(unlock.rewardName));
}

void MilestoneReminder::SetReminder(const std::string& icon, int stagesLeft, const std::string& name) {
  imgIcon->SetPicture(icon);
  txtDescStagesLeft->SetText(CountedText("Battle/unlocks_in_stages", stagesLeft));
  txtDescTarget->SetText(Format(WxLocalization::GetValue("Battle/unlock_target"), name));
}

Routine MilestoneReminder::ShowReminder() {
  rootGameplay->Show();
  SlideTo(Margin);
  co_await Seconds(ReminderSeconds);
  SlideTo(-rootGameplay->size.x);
  co_await Seconds(SlideSeconds);
  HideReminderDone();
}

void MilestoneReminder::HideReminderDone() { rootGameplay->Hide(); }

void MilestoneReminder::SlideTo(float x) {
  const auto step = [this](float now, float) { rootGameplay->position.x = now; };
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{rootGameplay->position.x, x, SlideSeconds, Easing::CubicOut, step});
}

void MilestoneReminder::ShowList() {
  const std::vector<MilestoneRewardData> left = CoreUnlocksLeft();
  refNoFeatureLeft->SetShown(left.empty());
  for (size_t i = 0; i < itemList.size(); ++i) {
    itemList[i].row->SetShown(i < left.size());
    if (i < left.size()) itemList[i].Set(left[i]);
  }
  rootList->OnOpened();
}
