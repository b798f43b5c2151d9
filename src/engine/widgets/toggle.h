#pragma once

#include <string>

#include "engine/draw/painter.h"
#include "engine/input/pointer.h"

struct ToggleLook {
  std::string off{}, on{}, knob{};
  float inset = 0;  // From the end of the box to the knob's middle.
};

// On or off. The knob slides over.
class Toggle : public PointerTarget {
 public:
  Toggle() = default;
  explicit Toggle(const ToggleLook& l) { SetLook(l); }

  Event<bool> Changed;

  bool IsOn() const { return isOn; }
  // Raises Changed when it is new.
  void Set(bool value);
  void SetQuietly(bool value);

  void SetLook(const ToggleLook& look);
  void OnClick(const PointerEvent&) override { Set(!isOn); }
  void Update(float seconds) override;
  void Draw(Painter& painter) override;

 private:
  const Picture* off = nullptr;
  const Picture* on = nullptr;
  const Picture* knob = nullptr;
  float inset = 0;
  bool isOn = false;
  float shown = 0;
};
