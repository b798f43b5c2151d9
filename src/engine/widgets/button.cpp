#include "engine/widgets/button.h"

#include <algorithm>

#include "engine/scene/node.h"

namespace {

constexpr float PressSeconds = 0.06f;
constexpr float ReleaseSeconds = 0.12f;

bool IsSwitchedOff(const Node& node) {
  return (!node.interactable && node.takesPointer) || (node.Parent() && IsSwitchedOff(*node.Parent()));
}

}  // namespace

void Button::SetLook(const ButtonLook& look) {
  normal = Pictures::Get().Find(look.normal);
  hovered = Pictures::Get().Find(look.hovered);
  pressed = Pictures::Get().Find(look.pressed);
  disabled = Pictures::Get().Find(look.disabled);
  pressDepth = look.pressDepth;
}

Node& Button::Content() {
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
  NoticeDisabled();
}

bool Button::IsInteractable() const { return MayReact(node); }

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

void Button::SetState(bool isOver, bool isDown) {
  if (isHovered == isOver && isPressed == isDown) return;
  isHovered = isOver;
  isPressed = isDown;
  StateChanged.Raise();
}

void Button::NoticeDisabled() {
  const bool now = IsSwitchedOff(node);
  if (std::exchange(looksDisabled, now) != now) StateChanged.Raise();
}

void Button::Update(float seconds) {
  depth = std::clamp(depth + (IsDown() ? seconds / PressSeconds : -seconds / ReleaseSeconds), 0.f, 1.f);
  if (content) content->position.y = depth * pressDepth;
  NoticeDisabled();  // Something above may have changed it.
}

const Picture* Button::LookNow() const {
  if (looksDisabled && disabled) return disabled;
  if (IsDown() && pressed) return pressed;
  return isHovered && !looksDisabled && hovered ? hovered : normal;
}

void Button::Draw(Painter& painter) {
  if (const Picture* picture = LookNow()) painter.DrawBox(*picture, {0, 0, node.size.x, node.size.y});
}
