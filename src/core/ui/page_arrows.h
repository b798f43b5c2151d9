#pragma once

#include <string>

#include "core/ui/pager.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

// Arrows to the pages before and after, with the page's number between them. An arrow that leads nowhere is hidden.
// parts::PageTurner builds them.
struct PageArrows {
  void Show(const Pager& page, size_t count) const;

  Ref<Button> left, right;
  Ref<Label> label;
  std::string term;  // Of the label's text: {0} is the page, {1} the last one.
};
