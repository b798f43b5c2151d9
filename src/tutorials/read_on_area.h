#pragma once

#include "engine/base/callback.h"
#include "engine/input/pointer.h"

// Lets the player read on with a click anywhere in its box, or with Space or Enter. Whoever was tapping enemies when
// it appeared has to pause first, so that he loses no text.
class ReadOnArea : public PointerTarget {
 public:
  explicit ReadOnArea(Callback<> onward) : readOn(std::move(onward)) {}

  void OnShown() override;
  void Update(float seconds) override;
  void OnClick(const PointerEvent&) override { readOn(); }

 private:
  bool IsUnderDialog() const;

  Callback<> readOn;
  double lastSeen = -1;
};
