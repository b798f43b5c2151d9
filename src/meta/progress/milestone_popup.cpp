#include "meta/progress/milestone_popup.h"

#include "core/animated/tween_object.h"
#include "core/shell/audio_manager.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"

namespace {

constexpr float OpenSeconds = 8;  // Then it closes by itself: nobody may be there.
constexpr float FadeSeconds = 0.4f;
constexpr float PopSeconds = 0.5f;

class PopsOut : public TweenObject {
 public:
  void Awake() override {
    const auto step = [this](float scale, float) { node.scale = {scale, scale}; };
    step(0, 0);
    World::Get().tweens.Start(*this, tweenKey, Tween<float>{0, 1, PopSeconds, Easing::BackOut, step});
  }
};

}  // namespace

void MilestonePopup::OnClosed() {
  isOpen = false;
  StandardUI::OnClosed();
}

void MilestonePopup::OnMilestoneReached(const MilestoneRewardData& milestone) {
  currentList.push_back(milestone);
  if (!showing) StartRoutine(ShowAll());
}

Routine MilestonePopup::ShowAll() {
  showing = true;
  while (!currentList.empty()) {
    ShowInstance(currentList.front());
    currentList.pop_front();
    const RoutineId closing = InvokeAfter(OpenSeconds, Bind(*this, &MilestonePopup::OnClosed));
    co_await Until([this] { return !isOpen; });
    StopRoutine(closing);
    co_await Seconds(FadeSeconds);
    currentInst->Destroy();
  }
  showing = false;
}

void MilestonePopup::ShowInstance(const MilestoneRewardData& milestone) {
  txtDetails->SetText(Format(WxLocalization::GetValue("Battle/stage_cleared"), milestone.stage));
  Node& reward = rewardTemplate(*itemParent, milestone);
  reward.Add<PopsOut>();
  currentInst = reward;
  isOpen = true;
  AudioManager::Play(AudioId::SFX_Reward_Sound);
  OnOpened();
}
