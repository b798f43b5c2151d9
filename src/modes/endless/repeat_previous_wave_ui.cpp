#include "modes/endless/repeat_previous_wave_ui.h"

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "core/dialogs/click_guard.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/motion/animator.h"
#include "engine/text/label.h"
#include "modes/hud/auto_ui.h"

namespace {
constexpr const char *ShowEscapeBossAnim = "ShowEscapeBoss", *ShowGoToBossAnim = "ShowGoToBoss";
}  // namespace

RepeatPreviousWaveUI::RepeatPreviousWaveUI(EndlessGameplay& run, Node& leaveButton, Node& backButton,
                                           Label& timeRanOutNote)
    : mode(run), leave(leaveButton), back(backButton), txtTimeRanOut(timeRanOutNote), anim(node.Get<Animator>()) {}

void RepeatPreviousWaveUI::Update(float seconds) {
  const bool isOpen = mode->Parts().enemy->WaveReady();
  leave->interactable = isOpen;
  if (isGoingBack && isOpen) mode->StopRepeatPreviousWave();

  if (!txtTimeRanOut->node.IsShown()) return;
  constexpr float AdviceSeconds = 1;
  untilAdvice -= seconds;
  if (untilAdvice > 0) return;
  untilAdvice = AdviceSeconds;
  ShowAdvice();
}

void RepeatPreviousWaveUI::Show(BossEscape value) {
  state = value;
  SetGoingBack(false);
  txtTimeRanOut->node.Parent()->Hide();
  leave->SetShown(state == BossEscape::LeaveBoss);
  back->SetShown(state == BossEscape::GoToBoss);
}

void RepeatPreviousWaveUI::ShowEscapeBoss() {
  Show(BossEscape::LeaveBoss);
  anim->Play(ShowEscapeBossAnim);
}

void RepeatPreviousWaveUI::ShowGoToBoss() {
  Show(BossEscape::GoToBoss);
  SwallowLateClicks(back->WorldBox());  // It takes the place of the button that was just clicked.
  anim->Play(ShowGoToBossAnim);
}

void RepeatPreviousWaveUI::ShowTimeRanOut(int share) {
  percentLeft = share;
  levelAtLoss = mode->CurrentShareLevel();
  shouldGather = false;
  ShowAdvice();
  txtTimeRanOut->node.Parent()->Show();
}

void RepeatPreviousWaveUI::ShowAdvice() {
  const bool paysToPrestige = mode->CurrentReward().GetTotalRewardWithExtra() > 0;
  const bool isStuck = paysToPrestige && !mode->LevelsWillSoonBeat(percentLeft, levelAtLoss);
  const char* advice = isStuck ? "Battle/time_ran_out_prestige" : "Battle/time_ran_out";
  constexpr int NearlyBeaten = 5;  // Percent. A few taps do the rest.
  if (percentLeft <= NearlyBeaten) advice = "Battle/time_ran_out_close";
  std::string text = Format(WxLocalization::GetValue(advice), percentLeft);
  // Served one by one, cards fall one by one, and bring no brains for the next try. One or two change nothing.
  const HandController& hand = *mode->Parts().hand;
  const size_t placed = hand.PlateController().GetOccupiedPlates().size();
  shouldGather = (shouldGather || placed == 0) && placed <= 2 && !hand.HandIsFull();
  if (mode->autoUI->IsRegrouping()) {
    text += "\n" + WxLocalization::GetValue("Battle/wait_for_plates");
  } else if (shouldGather && !mode->autoUI->ServesEverybody()) {
    text += "\n" + WxLocalization::GetValue("Battle/fill_hand_first");
  }
  if (txtTimeRanOut->Text() != text) txtTimeRanOut->SetText(std::move(text));
}

void RepeatPreviousWaveUI::SetGoingBack(bool value) {
  isGoingBack = value;
  back->interactable = !value;
}
