#pragma once

#include "core/animated/count_timer.h"
#include "records/number/number.h"

// Counts the Number in the label of its node to each new value. The first value is shown at once; a new value during a
// count is counted to from where the count stands.
class IncrementingNumberText : public Component {
 public:
  explicit IncrementingNumberText(const CountSeconds& s = {}) : timer(s) {}

  void SetText(const Number& value, Number::LerpMode mode = Number::LerpMode::Linear);
  // Shows the resting value again; the given one only when there has been none yet.
  void SetDirectText(const Number& value);

  void Awake() override { Init(); }
  void Update(float seconds) override;

 private:
  bool Init();
  void ShowFirst(const Number& value);
  void Show(const Number& value);

  CountTimer timer;
  Ref<Label> label;
  bool isLabelSought = false;
  bool initialized = false;
  Number originValue, targetValue, currentValue;
  Number::LerpMode currentMode = Number::LerpMode::Linear;
};
