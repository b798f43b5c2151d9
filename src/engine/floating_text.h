#pragma once

#include <string>

#include "engine/component.h"
#include "engine/event.h"

struct FloatingTextRow;

// A short text that pops up over the board and is gone after a second: one row of "texts" in
// content/looks/effects.json.
class FloatingText : public Component {
 public:
  enum class Kind { Normal, Critical, Blocked };

  explicit FloatingText(int id);

  // From the start. The text may be set, or change, at any time; some rows bring their own.
  void Play(Kind kind = Kind::Normal);
  void SetText(std::string value) { text = std::move(value); }
  const std::string& Text() const { return text; }
  void SetIcon(int index) { icon = index; }  // Where the row has several.

  void Update(float seconds) override;
  void Draw(Painter& painter) override;

  Event<> Ended;

 private:
  const FloatingTextRow* row;
  std::string text;
  Kind kind = Kind::Normal;
  int icon = 0;
  float age = 0;
  bool isPlaying = false;
};
