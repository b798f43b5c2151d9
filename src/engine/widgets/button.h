#pragma once

#include <string>

#include "engine/draw/painter.h"
#include "engine/input/pointer.h"

// How a control is drawn in each of its states. Pictures may be missing: it then shows nothing of its own.
struct ButtonLook {
  std::string normal{}, hovered{}, pressed{}, disabled{};
  float pressDepth = 0;  // How far what stands on the button goes down with it.
};

// Something to click. What stands on it goes into `content` and moves with it when it is pressed.
class Button : public PointerTarget {
 public:
  Button() = default;
  explicit Button(const ButtonLook& l) { SetLook(l); }

  Event<> Clicked;
  Event<> Pressed;       // As soon as the pointer goes down.
  Event<> StateChanged;  // Whatever shows a state looks again: LooksDisabled, IsHovered, IsPressed.

  // As if the player had pressed it.
  void Click();

  void SetInteractable(bool value);
  bool IsInteractable() const;
  // Not while it only comes or goes with a group that the pointer passes through.
  bool LooksDisabled() const { return looksDisabled; }
  bool IsHovered() const { return isHovered; }
  bool IsPressed() const { return isPressed; }

  void SetLook(const ButtonLook& look);
  Node& Content();

  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
  void OnPointerEnter(const PointerEvent&) override;
  void OnPointerExit(const PointerEvent&) override;
  void OnClick(const PointerEvent&) override { Click(); }
  void OnHidden() override;
  void Update(float seconds) override;
  void Draw(Painter& painter) override;

 private:
  void SetState(bool isOver, bool isDown);
  bool IsDown() const { return isPressed && isHovered && !looksDisabled; }
  const Picture* LookNow() const;
  void NoticeDisabled();

  const Picture* normal = nullptr;
  const Picture* hovered = nullptr;
  const Picture* pressed = nullptr;
  const Picture* disabled = nullptr;
  float pressDepth = 0;
  Ref<Node> content;
  bool isHovered = false;
  bool isPressed = false;
  bool looksDisabled = false;
  float depth = 0;  // 0: up, 1: pressed down.
};
