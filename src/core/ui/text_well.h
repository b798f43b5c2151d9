#pragma once

#include "engine/text/label.h"
#include "engine/widgets/scroll_view.h"

// A dark well with a text of any length: it scrolls when there is more than fits.
class TextWell : public Component {
 public:
  void SetText(const std::string& text);
  // Scrolls to the line that follows so many letters.
  void ShowFrom(size_t letters);

  Ref<ScrollView> scroll;
  Ref<Label> label;
};
