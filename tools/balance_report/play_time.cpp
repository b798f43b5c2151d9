/*
 * Advances the game in steps of 0.05 seconds and adds up the time by which the scripted player
 * lives. Every half second Step first works through open lessons and closes one popup, and only
 * then moves the game on. Both note the moment as an interruption, and Settle waits until two
 * seconds have gone by without one.
 */
#include "balance_report/play_time.h"

#include "cards/rewards/gift_popup.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/input/input.h"
#include "engine/system/app.h"
#include "robot/pupil.h"
#include "tutorials/tutorial_manager.h"

namespace {

constexpr float LookSeconds = 0.5f, SettlingSeconds = 2;

bool IsTaught() { return TutorialManager::Instance() && TutorialManager::Instance()->refRoot->IsShown(); }

bool CloseAPopup() {
  GiftPopup* gift = GiftPopup::Instance();
  if (!gift || !gift->IsOpen()) return StandardUIController::Instance()->CloseLatest();
  gift->OnClaimed();
  return true;
}

}  // namespace

void PlayTime::Step() {
  if (played >= nextLook) {
    while (IsTaught()) Learn();
    Input::Get().Leave();  // He needs no pointer, and the game looks in every frame for what lies under one.
    nextLook = played + LookSeconds;
    if (CloseAPopup()) lastInterruption = played;
  }
  app.Step(StepSeconds);
  played += StepSeconds;
}

void PlayTime::Learn() {
  const double before = app.world.Now();
  robot::TakeOneStep();
  // A lesson's step may last any time, so the world's clock is read before and after.
  lastInterruption = played += app.world.Now() - before;
}

void PlayTime::Wait(float seconds) {
  for (const double end = played + seconds; played < end;) Step();
}

void PlayTime::AwaitScene() {
  while (SceneTransitionController::Instance()->IsSwitching()) Step();
  // One step more, so that the new scene has run before anyone touches it.
  Step();
}

void PlayTime::Settle() {
  for (lastInterruption = played; played < lastInterruption + SettlingSeconds;) Step();
}
