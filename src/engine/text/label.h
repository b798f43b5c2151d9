#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/draw/painter.h"
#include "engine/scene/component.h"

// Text in the node's box. Its colour and size may change at any time.
class Label : public Component {
 public:
  Label() = default;
  explicit Label(TextStyle s, std::string t = {}) : style(s), text(std::move(t)) {}

  void SetText(std::string value);
  const std::string& Text() const { return text; }
  void Draw(Painter& painter) override;

  TextStyle style;
  Event<> ValueChanged;  // At every write, equal text included.

 private:
  std::string text;
};
