#include "balance_report/play_time.h"

#include "cards/rewards/gift_popup.h"
#include "core/shell/scene_transition_controller.h"
#include "core/ui/standard_ui_controller.h"
#include "engine/system/app.h"

namespace {

constexpr float LookSeconds = 0.5f;

void CloseAPopup() {
  GiftPopup* gift = GiftPopup::Instance();
  if (gift && gift->IsOpen()) return gift->OnClaimed();
  StandardUIController::Instance()->CloseLatest();
}

}  // namespace

void PlayTime::Step() {
  if (played >= nextLook) {
    nextLook = played + LookSeconds;
    CloseAPopup();
  }
  app.Step(StepSeconds);
  played += StepSeconds;
}

void PlayTime::Wait(float seconds) {
  for (const double end = played + seconds; played < end;) Step();
}

void PlayTime::AwaitScene() {
  while (SceneTransitionController::Instance()->IsSwitching()) Step();
  Step();
}
