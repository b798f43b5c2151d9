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

void RepeatPreviousWaveUI::Update(float) {
  const bool isOpen = mode->Parts().enemy->WaveReady();
  leave->interactable = isOpen;
  if (isGoingBack && isOpen) mode->StopRepeatPreviousWave();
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

void RepeatPreviousWaveUI::ShowTimeRanOut(int percentLeft) {
  const bool paysToPrestige = mode->CurrentReward().GetTotalRewardWithExtra() > 0;
  const bool isStuck = paysToPrestige && !mode->LevelsWillSoonBeat(percentLeft);
  const char* advice = isStuck ? "Battle/time_ran_out_prestige" : "Battle/time_ran_out";
  constexpr int NearlyBeaten = 5;  // Percent. A few taps do the rest.
  if (percentLeft <= NearlyBeaten) advice = "Battle/time_ran_out_close";
  std::string text = Format(WxLocalization::GetValue(advice), percentLeft);
  // Served one by one, his cards would fall one by one, and bring no brains for the next try.
  constexpr size_t Few = 2;
  const bool isBoardLost = mode->Parts().hand->PlateController().GetOccupiedPlates().size() <= Few;
  if (isBoardLost && !mode->autoUI->ServesEverybody()) text += "\n" + WxLocalization::GetValue("Battle/serve_together");
  txtTimeRanOut->SetText(std::move(text));
  txtTimeRanOut->node.Parent()->Show();
}

void RepeatPreviousWaveUI::SetGoingBack(bool value) {
  isGoingBack = value;
  back->interactable = !value;
}
