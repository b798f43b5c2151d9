#pragma once

#include <string>

#include "core/animated/count_timer.h"
#include "engine/base/colour.h"

// Counts the number in the label of its node to each new value, coloured by whether it grows. The first value is shown
// at once. A new value during a count is shown for the rest of it; IncrementingNumberText goes on counting.
class IncrementingText : public Component {
 public:
  explicit IncrementingText(const CountSeconds& s = {}, bool fades = true) : timer(s), enableColorFade(fades) {}

  // `formatting` is a pattern such as "Lv. {0}".
  void SetText(int value, const std::string& formatting = {});
  void SetText(double value, const std::string& formatting, bool isInt = false);
  // Shows the resting value again; the given one only when there has been none yet.
  void SetDirectText(int value);

  void Awake() override { Init(); }
  void Update(float seconds) override;

 private:
  bool Init();
  void ShowFirst(double value);
  void Show(double value);
  void Finish();

  CountTimer timer;
  bool enableColorFade;
  Ref<Label> label;
  bool isLabelSought = false;
  std::string formatting;
  bool isInt = false;
  bool initialized = false;
  double originValue = 0, targetValue = 0, currentValue = 0;
  Colour originColor, targetColor;
};
