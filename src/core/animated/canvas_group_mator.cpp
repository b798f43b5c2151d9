#include "core/animated/canvas_group_mator.h"

#include <algorithm>
#include <utility>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void CanvasGroupMator::Init() {
  if (std::exchange(initialized, true)) return;
  if (!settings.target) settings.target = node;
  trueOrigin = settings.target->position;
}

void CanvasGroupMator::SetStateDirect(TransitionType type) {
  Init();
  Node& target = *settings.target;
  const bool isEntered = type == TransitionType::EnterGeneric;
  target.Show();
  originAlpha = isEntered ? 0 : 1;
  targetAlpha = isEntered ? 1 : 0;
  target.alpha = targetAlpha;
  target.position = isEntered ? trueOrigin : trueOrigin + settings.offsetExit;
  SetTouchable(isEntered);
  currentState = type;
}

void CanvasGroupMator::SetState(TransitionType type, Manner manner) {
  Init();
  if (type == currentState) return;
  currentState = type;
  settings.target->Show();
  const bool enters = type == TransitionType::EnterGeneric;
  const float wanted = enters ? 1 : 0;
  if (targetAlpha == wanted) return;

  const Vec2 away = trueOrigin + (enters != manner.swapOffset ? settings.offsetEnter : settings.offsetExit);
  originAlpha = 1 - wanted;
  targetAlpha = wanted;
  originPos = enters ? away : trueOrigin;
  targetPos = enters ? trueOrigin : away;
  // A reversal goes back from where it is.
  timer = switching ? settings.switchTime - timer : 0;
  switching = true;
  SetTouchable(false);
  onDone = std::move(manner.onDone);
  delayTime = manner.delayTime;
}

void CanvasGroupMator::Update(float seconds) {
  Init();
  if (!switching) return;
  if (delayTime > 0) {
    delayTime -= seconds;
    return;
  }
  timer += seconds;
  const float progress = settings.switchTime > 0 ? std::clamp(timer / settings.switchTime, 0.f, 1.f) : 1;
  settings.target->alpha = Lerp(originAlpha, targetAlpha, progress);
  settings.target->position = Lerp(originPos, targetPos, progress);
  if (timer >= settings.switchTime) Finish();
}

void CanvasGroupMator::Finish() {
  switching = false;
  timer = 0;
  if (currentState == TransitionType::EnterGeneric) SetTouchable(true);
  std::exchange(onDone, {})();
}

void CanvasGroupMator::SetTouchable(bool isTouchable) {
  settings.target->interactable = isTouchable;
  settings.target->takesPointer = isTouchable;
}
