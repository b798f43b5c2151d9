#include "core/swipe_invoke.h"

#include <cmath>

#include "core/audio_manager.h"
#include "engine/button.h"
#include "engine/input.h"
#include "engine/node.h"

void SwipeInvoke::OnBeginDrag(const PointerEvent& e) {
  if (isOn) return;
  isOn = true;
  startPos = e.place;
  currentDirection = Direction::Undefined;
}

void SwipeInvoke::OnDrag(const PointerEvent& e) {
  if (currentDirection == Direction::Undefined) {
    currentDirection = Direction::Invalid;  // The first step is not measured.
    return;
  }
  const Vec2 way = e.place - startPos;
  if (std::abs(way.y) > std::abs(way.x)) {
    currentDirection = way.y < 0 ? Direction::Up : Direction::Down;
  } else {
    currentDirection = way.x < 0 ? Direction::Left : Direction::Right;
  }
}

void SwipeInvoke::OnEndDrag(const PointerEvent& e) {
  if (!std::exchange(isOn, false) || (e.place - startPos).Length() < MinimumSwipeDistance) return;
  AudioManager::Play(AudioId::SFX_GenericSwipe);
  Raise(currentDirection);
  AnySwipe.Raise();
}

void SwipeInvoke::Raise(Direction direction) {
  switch (direction) {
    case Direction::Up:
      return SwipeUp.Raise();
    case Direction::Down:
      return SwipeDown.Raise();
    case Direction::Left:
      return SwipeLeft.Raise();
    case Direction::Right:
      return SwipeRight.Raise();
    case Direction::Invalid:
    case Direction::Undefined:
      return;
  }
}

void SwipeInvoke::OnClick(const PointerEvent& e) {
  for (PointerTarget* target : Input::Get().TargetsAt(e.place)) {
    if (&target->node == &node) continue;
    // The first thing below that takes the pointer is the button, or hides it.
    if (auto* button = target->node.Get<Button>()) button->Click();
    return;
  }
}
