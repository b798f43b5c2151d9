#include "modes/endless/repeat_previous_wave_ui.h"

#include "board/sides/enemy_controller.h"
#include "core/dialogs/click_guard.h"
#include "engine/motion/animator.h"

namespace {
constexpr const char *ShowEscapeBossAnim = "ShowEscapeBoss", *ShowGoToBossAnim = "ShowGoToBoss";
}

RepeatPreviousWaveUI::RepeatPreviousWaveUI(EndlessGameplay& run, Node& leaveButton, Node& backButton,
                                           Node& timeRanOutNote)
    : mode(run), leave(leaveButton), back(backButton), timeRanOut(timeRanOutNote), anim(node.Get<Animator>()) {}

void RepeatPreviousWaveUI::Update(float) {
  const bool isOpen = mode->Parts().enemy->WaveReady();
  leave->interactable = isOpen;
  if (isGoingBack && isOpen) mode->StopRepeatPreviousWave();
}

void RepeatPreviousWaveUI::Show(BossEscape value) {
  state = value;
  SetGoingBack(false);
  timeRanOut->Hide();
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

void RepeatPreviousWaveUI::ShowTimeRanOut() { timeRanOut->Show(); }

void RepeatPreviousWaveUI::SetGoingBack(bool value) {
  isGoingBack = value;
  back->interactable = !value;
}
