#pragma once

#include "core/animated/tween_object.h"

class Button;

// Slides the drawer's tabs out of sight and back. The hand rises with them.
class BottomOpenCloser : public TweenObject {
 public:
  BottomOpenCloser(Node& sliding, Button& opener, Button& closer);

  void Open() { SetOpen(true); }
  bool Close() { return SetOpen(false); }  // False when it is closed already.
  void CloseThis() { Close(); }
  void Toggle() { SetOpen(!isOpen); }

  void Awake() override;
  void Start() override { RaiseHand(); }

  Ref<Button> refOpener, refCloser;  // One of them is shown. Their parent hides both.

 private:
  bool SetOpen(bool value);
  void RaiseHand() const;

  Ref<Node> tabs;
  bool isOpen = true;
};
