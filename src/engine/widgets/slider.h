#pragma once

#include <string>

#include "engine/draw/painter.h"
#include "engine/input/pointer.h"

struct SliderLook {
  std::string track{}, fill{}, knob{};
  float inset = 0;  // Between the track's edge and what fills it.
  float reach = 0;  // Half of the knob: it stays within the track, and can be taken above and below it.
};

// A share from 0 to 1 that the player moves. Without a knob it is a bar that only shows.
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
  bool TakesDrags() const override { return knob != nullptr; }
  float DragThreshold() const override { return 0; }
  void Draw(Painter& painter) override;

 private:
  void SetFrom(Vec2 place);

  const Picture* track = nullptr;
  const Picture* fill = nullptr;
  const Picture* knob = nullptr;
  float inset = 0;
  float reach = 0;
  float value = 0;
};
