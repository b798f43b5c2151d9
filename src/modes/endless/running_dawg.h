#pragma once

#include <functional>

#include "core/animated/tween_object.h"
#include "engine/base/event.h"

class Button;
class Image;

// Runs onto the empty board and waits to be pressed: then the picnic begins. It comes again whenever it is shown anew.
class RunningDawg : public TweenObject {
 public:
  struct Parts {
    Ref<Node> body;
    Ref<Image> picture;
    Ref<Node> hint;
    Ref<Button> touch;
    Vec2 comeOutFrom, ready, runTo;
  };
  explicit RunningDawg(Parts p) : parts(std::move(p)), standingY(parts.body->position.y) {}

  void Start() override;
  void OnShown() override;
  void Update(float seconds) override;

  void ComeOut();
  void HideHint() { parts.hint->Hide(); }  // A lesson has an arrow of its own.
  void OnClicked();
  void RunOff();  // For good.

  Event<> ReachComeOut;  // From now on it can be pressed.
  Event<> Clicked;

 private:
  void OnArrived();
  void Run(Vec2 to, bool looksRight, std::function<void()> arrived);

  Parts parts;
  const float standingY;
  double time = 0;
  bool hasStarted = false;
  bool isRunning = false;
  bool hasLeft = false;
};
