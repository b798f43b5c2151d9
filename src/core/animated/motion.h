#pragma once

#include "core/animated/tween_object.h"

class Button;
class Image;
class Label;

// Small moves that answer what happens on the screen.

// Its object jumps up in size for a moment.
class Bump : public TweenObject {
 public:
  void Do(float reach = 1.2f, float seconds = 0.25f);
};

// Its object swells gently again and again while there is something to press.
class Beckon : public Component {
 public:
  explicit Beckon(float r = 1.05f, bool on = false) : reach(r), isOn(on) {}
  void SetOn(bool value);
  void Update(float seconds) override;

 private:
  float reach;
  bool isOn;
};

// A picture that serves as a button turns brighter under the pointer, as all buttons do.
void BrightenWith(Button& button, Image& picture);

// A number that is pushed out by the next one. Its object holds both labels.
class RollingText : public TweenObject {
 public:
  RollingText(Label& now, Label& before);
  void SetText(const std::string& text);

 private:
  Ref<Label> current, leaving;
};
