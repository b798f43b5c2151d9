#include "modes/endless/repeat_previous_wave_ui.h"

#include "board/sides/enemy_controller.h"

RepeatPreviousWaveUI::RepeatPreviousWaveUI(EndlessGameplay& run, Node& leaveButton, Node& backButton,
                                           Node& timeRanOutNote)
    : mode(run), leave(leaveButton), back(backButton), timeRanOut(timeRanOutNote) {}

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

void RepeatPreviousWaveUI::ShowTimeRanOut() { timeRanOut->Show(); }

void RepeatPreviousWaveUI::SetGoingBack(bool value) {
  isGoingBack = value;
  back->interactable = !value;
}
