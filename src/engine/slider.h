#pragma once

#include <string>

#include "engine/painter.h"
#include "engine/pointer.h"

struct SliderLook {
  std::string track, fill, knob;
  float inset = 0;  // Between the track's edge and what fills it.
};

// Shows a share from 0 to 1. With a knob, the player moves it; without one it is a bar.
class Slider : public PointerTarget {
 public:
  Slider() = default;
  explicit Slider(const SliderLook& l) { SetLook(l); }

  Event<float> Changed;

  float Value() const { return value; }
  // Raises Changed when it is new.
  void Set(float share);
  void SetQuietly(float share);

  void SetLook(const SliderLook& look);
  bool Contains(Vec2 local) const override;
  void OnPointerDown(const PointerEvent& e) override;
  void OnDrag(const PointerEvent& e) override;
  bool TakesDrags() const override { return true; }
  float DragThreshold() const override { return 0; }
  void Draw(Painter& painter) override;

 private:
  void SetFrom(Vec2 place);

  const Picture* track = nullptr;
  const Picture* fill = nullptr;
  const Picture* knob = nullptr;
  float inset = 0;
  float value = 0;
};
