#include "meta/milestones/milestone_popup.h"

#include "core/animated/pops_out.h"
#include "core/dialogs/popup_queue.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"

namespace {

constexpr float OpenSeconds = 8;  // Then it closes by itself: nobody may be there.
constexpr float FadeSeconds = 0.15f;

}  // namespace

void MilestonePopup::OnClosed() {
  isOpen = false;
  StandardUI::OnClosed();
}

void MilestonePopup::OnMilestoneReached(const MilestoneRewardData& milestone) {
  currentList.push_back(milestone);
  if (!std::exchange(showing, true)) PopupQueue::Enqueue(*this, Bind(*this, &MilestonePopup::OnTurn));
}

void MilestonePopup::OnTurn() {
  if (ProcShow()) return;
  showing = false;
  PopupQueue::Finish(*this);
}

bool MilestonePopup::ProcShow() {
  if (currentList.empty()) return false;
  ShowStuff(currentList.front());
  currentList.pop_front();
  return true;
}

void MilestonePopup::ShowStuff(const MilestoneRewardData& milestone) {
  txtDetails->SetText(Format(WxLocalization::GetValue("Battle/stage_cleared"), milestone.stage));
  Node& reward = rewardTemplate(*itemParent, milestone);
  reward.Add<PopsOut>().Do();
  currentInst = reward;
  StartRoutine(ShowInstance());
}

Routine MilestonePopup::ShowInstance() {
  isOpen = true;
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
  OnOpened();
  const RoutineId closing = InvokeAfter(OpenSeconds, Bind(*this, &MilestonePopup::OnClosed));
  co_await Until([this] { return !isOpen; });
  StopRoutine(closing);
  co_await Seconds(FadeSeconds);
  CloseInstanceDone();
}

void MilestonePopup::CloseInstanceDone() {
  currentInst->Destroy();
  OnTurn();
}
