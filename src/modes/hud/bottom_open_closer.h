#pragma once

#include "core/animated/tween_object.h"

class Button;

// Slides the drawer's tabs out of sight and back.
class BottomOpenCloser : public TweenObject {
 public:
  BottomOpenCloser(Node& sliding, Button& opener, Button& closer);

  void Open() { SetOpen(true); }
  bool Close() { return SetOpen(false); }  // False when it is closed already.
  void CloseThis() { Close(); }

  void Awake() override;

  Ref<Button> refOpener, refCloser;  // One of them is shown. Their parent hides both.

 private:
  bool SetOpen(bool value);

  Ref<Node> tabs;
  bool isOpen = true;
};
