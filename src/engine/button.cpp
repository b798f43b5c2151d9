/*
 * Turns pointer events into the hovered and pressed states of a button and draws it sinking and
 * rising. Events go through SetState, which raises StateChanged only on a real change. Update then
 * moves `depth` between 0 and 1, which shifts the content and shapes the picture in Draw.
 */
#include "engine/button.h"

#include <algorithm>

#include "engine/node.h"

namespace {

constexpr float PressSeconds = 0.06f;
constexpr float ReleaseSeconds = 0.12f;
constexpr float HoverWhiteness = 0.08f;

}  // namespace

void Button::SetLook(const ButtonLook& look) {
  normal = Pictures::Get().Find(look.normal);
  pressed = Pictures::Get().Find(look.pressed);
  disabled = Pictures::Get().Find(look.disabled);
  pressDepth = look.pressDepth;
}

Node& Button::Content() {
  // Made on first use and sized as the node is at that moment.
  if (!content) {
    content = node.AddChild("content");
    content->size = node.size;
  }
  return *content;
}

void Button::Click() {
  if (IsInteractable()) Clicked.Raise();
}

void Button::SetInteractable(bool value) {
  node.interactable = value;
  NoticeInteractable();
}

bool Button::IsInteractable() const {
  // One node above that is not interactable is enough to block the button.
  for (const Node* above = &node; above; above = above->Parent()) {
    if (!above->interactable) return false;
  }
  return true;
}

void Button::OnPointerDown(const PointerEvent&) {
  SetState(isHovered, true);
  Pressed.Raise();
}

void Button::OnPointerUp(const PointerEvent&) { SetState(isHovered, false); }
void Button::OnPointerEnter(const PointerEvent&) { SetState(true, isPressed); }
void Button::OnPointerExit(const PointerEvent&) { SetState(false, isPressed); }

void Button::OnHidden() {
  SetState(false, false);
  depth = 0;
}

void Button::SetState(bool hovered, bool down) {
  if (isHovered == hovered && isPressed == down) return;
  isHovered = hovered;
  isPressed = down;
  StateChanged.Raise();
}

void Button::NoticeInteractable() {
  const bool now = IsInteractable();
  // Stores the new value and compares it with the old one, so listeners hear of each change once.
  if (std::exchange(wasInteractable, now) != now) StateChanged.Raise();
}

void Button::Update(float seconds) {
  // Leaving the button while pressed lets it rise again, and coming back sinks it.
  const bool isDown = isPressed && isHovered && wasInteractable;
  // Held for 0.03 of the 0.06 seconds, it is half down; rising takes twice as long.
  depth = std::clamp(depth + (isDown ? seconds / PressSeconds : -seconds / ReleaseSeconds), 0.f, 1.f);
  if (content) content->position.y = depth * pressDepth;
  NoticeInteractable();  // Something above may have changed it.
}

void Button::Draw(Painter& painter) {
  const bool isDown = depth > 0 && pressed;
  const Picture* picture = isDown ? pressed : normal;
  if (!wasInteractable && disabled) picture = disabled;
  if (!picture) return;
  // Only the top edge sinks; the height shrinks as much, so the bottom stays in place.
  const float top = isDown ? depth * pressDepth : 0;
  painter.DrawBox(*picture, {0, top, node.size.x, node.size.y - top},
                  {.whiteness = isHovered && wasInteractable ? HoverWhiteness : 0});
}
