#pragma once

#include <string>

#include "engine/base/callback.h"
#include "engine/scene/component.h"

class Label;

// Types a text into a label letter by letter. Colour marks are never seen half typed.
class TextAutoFeed : public Component {
 public:
  explicit TextAutoFeed(float secondsPerLetter) : characterInterval(secondsPerLetter) {}

  // Takes the place of a text that is still being typed, whose end is then not reported.
  void StartFeed(std::string text, Label& target, Callback<> onDone);
  void Skip();  // The rest at once.

  void Update(float seconds) override;

 private:
  void TypeOne();
  void PassMarks();

  float characterInterval;
  bool feeding = false;
  std::string content;
  size_t currentIndex = 0;
  float timer = 0;
  bool isWithinColorFormat = false;
  Ref<Label> txtTarget;
  Callback<> feedDone;
};
