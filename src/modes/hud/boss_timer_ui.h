#pragma once

#include "engine/base/colour.h"
#include "engine/scene/node.h"

class Bump;
class Label;
class Slider;

// The time that is left to beat a boss. Hidden while none runs.
class BossTimerUI : public Component {
 public:
  struct Parts {
    Ref<Node> body;
    Ref<Slider> fill;
    Ref<Label> seconds;
    Ref<Bump> clock;
    Colour calm, hurried;  // Of the seconds.
  };
  explicit BossTimerUI(Parts p) : refTimerVisual(p.body), parts(std::move(p)) {}

  void SetAdditionalTimerFill(float share);  // What is left; 0 hides the bar.
  void SetSecondsLeft(float seconds);

  const Ref<Node> refTimerVisual;

 private:
  Parts parts;
  int shownSeconds = 0;
};
