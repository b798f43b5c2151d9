#pragma once

#include "core/animated/tween_object.h"

// Its object comes with a little jump whenever it is shown, and can go with a short fade. For a moment after
// either, late clicks on its place reach nothing, if it has a button.
class PopUp : public TweenObject {
 public:
  // Show and hide an object, in this manner if it has one.
  static void Bring(Node& object);
  static void Dismiss(Node& object);
  static bool IsLeaving(const Node& object);

  void Leave();

  void OnShown() override;
  void OnHidden() override;

 private:
  void Enter();
  void SetTouchable(bool isTouchable);

  bool isLeaving = false;
};
