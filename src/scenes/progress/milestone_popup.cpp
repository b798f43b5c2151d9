#include "scenes/progress/milestone_popup.h"

#include <deque>

#include "core/animated/tween_object.h"
#include "core/shell/audio_manager.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "meta/progress/milestone_controller.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_reward.h"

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

class MilestonePopup : public StandardUI {
 public:
  explicit MilestonePopup(MilestoneController& m) : milestones(m) {}

  void Awake() override { milestones->MilestoneReached.Add(Bind(*this, &MilestonePopup::OnMilestoneReached)); }
  void OnClosed() override {
    isOpen = false;
    StandardUI::OnClosed();
  }

  Ref<Label> txtDetails{};
  Ref<Node> itemParent{};

 private:
  void OnMilestoneReached(const MilestoneRewardData& milestone) {
    currentList.push_back(milestone);
    if (!showing) StartRoutine(ShowAll());
  }

  Routine ShowAll() {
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

  void ShowInstance(const MilestoneRewardData& milestone) {
    txtDetails->SetText(Format(WxLocalization::GetValue("Battle/stage_cleared"), milestone.stage));
    Node& reward = AddMilestoneReward(*itemParent, itemParent->size * 0.5f, milestone);
    reward.Add<PopsOut>();
    currentInst = reward;
    isOpen = true;
    AudioManager::Play(AudioId::SFX_Reward_Sound);
    OnOpened();
  }

  Ref<MilestoneController> milestones;
  std::deque<MilestoneRewardData> currentList;
  Ref<Node> currentInst;
  bool showing = false;
  bool isOpen = false;
};

}  // namespace

void BuildMilestonePopup(Node& scene, MilestoneController& milestones) {
  auto [popup, box] = parts::AddDialog<MilestonePopup>(scene, {.awning = Paint::Sun, .isClosable = false}, milestones);
  popup.txtDetails =
      parts::Text(box, {.at = {30, 36}, .size = {420, 44}, .style = parts::Aligned(parts::Title(), Align::Centre)});
  popup.itemParent = parts::PrizeView(box, {.at = {26, 87}, .size = {428, 288}});
  parts::Button(box, {.at = {110, 394},
                      .size = {260, 68},
                      .text = "Battle/thank_you",
                      .onClick = Bind(popup, &MilestonePopup::OnClosed),
                      .sound = AudioId::SFX_GenericClosePress});
}
