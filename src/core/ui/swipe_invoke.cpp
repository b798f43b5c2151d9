/*
 * Turns the end of a long enough drag into swipe events, and hands a click on to the button
 * underneath.
 */
#include "core/ui/swipe_invoke.h"

#include <cmath>

#include "core/shell/audio_manager.h"
#include "engine/input/input.h"
#include "engine/scene/node.h"
#include "engine/widgets/button.h"

void SwipeInvoke::OnEndDrag(const PointerEvent& e) {
  const Vec2 way = e.place - e.start;
  if (way.Length() < MinimumSwipeDistance) return;
  AudioManager::PlayAudio(AudioId::SFX_GenericSwipe);
  // The longer axis decides, and y grows downwards: a way of (30, -50) raises SwipeUp. Equal
  // lengths count as sideways.
  if (std::abs(way.y) > std::abs(way.x)) {
    (way.y < 0 ? SwipeUp : SwipeDown).Raise();
  } else {
    (way.x < 0 ? SwipeLeft : SwipeRight).Raise();
  }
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
