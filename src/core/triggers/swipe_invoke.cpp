#include "core/triggers/swipe_invoke.h"

#include <cmath>

#include "engine/input/input.h"
#include "engine/scene/node.h"
#include "engine/widgets/button.h"

void SwipeInvoke::OnDrag(const PointerEvent& e) {
  const Vec2 way = e.place - e.start;
  if (currentDirection == Direction::Undefined) {
    currentDirection = Direction::Invalid;  // The first move is not measured.
  } else if (std::abs(way.y) > std::abs(way.x)) {
    currentDirection = way.y < 0 ? Direction::Up : Direction::Down;
  } else {
    currentDirection = way.x < 0 ? Direction::Left : Direction::Right;
  }
}

void SwipeInvoke::OnEndDrag(const PointerEvent& e) {
  if ((e.place - e.start).Length() < MinimumSwipeDistance) return;
  if (currentDirection == Direction::Up) SwipeUp.Raise();
  if (currentDirection == Direction::Down) SwipeDown.Raise();
  if (currentDirection == Direction::Left) SwipeLeft.Raise();
  if (currentDirection == Direction::Right) SwipeRight.Raise();
  AnySwipe.Raise();
}

void SwipeInvoke::OnClick(const PointerEvent& e) {
  for (PointerTarget* target : Input::Get().TargetsAt(e.place)) {
    if (&target->node == &node) continue;
    // The first thing below that takes the pointer is the button, or hides it.
    if (auto* button = target->node.Get<Button>()) button->Click();
    return;
  }
}
