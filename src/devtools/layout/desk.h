#pragma once

#include <string>

#include "engine/base/callback.h"
#include "engine/base/geometry.h"

class IncrementingText;
class Label;
class Node;
class TextInput;

namespace devtools {

// What a panel lays over its scene: a column of controls at the left edge, one below the other, and the log at the top.
// Its words are for developers, and not translated.
class Desk {
 public:
  Desk(Node& root, const std::string& title, float logHeight, Callback<> onBack);

  void Button(const std::string& text, Callback<> onClick);
  // With a field beside it for the number that it passes on.
  void Button(const std::string& text, int number, Callback<int> onClick);
  void Switch(const std::string& text, bool isOn, Callback<bool> onChanged);
  void Slider(const std::string& text, float share, Callback<float> onChanged);
  TextInput& Field(const std::string& name, const std::string& text);
  IncrementingText& Counter();
  void Note(const std::string& text, int lines);

  // A box anywhere on the screen for a text of any length. It shows the end of it.
  Label& Output(const std::string& title, const Rect& box);

  Node& scene;
  Node& node;  // Holds all of it: the panel's own component goes here.

 private:
  void AddLog(const Rect& box);
  Vec2 NextRow(float height);

  Node& column;
  float rowsHeight = 0;
};

}  // namespace devtools
