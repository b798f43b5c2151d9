/*
 * Fits a label's height to its text inside a scroll view, and scrolls to a place by measuring the
 * text before it.
 */
#include "core/ui/text_well.h"

#include "engine/scene/node.h"

void TextWell::SetText(const std::string& text) {
  constexpr float ScrollBar = 22;
  const float width = scroll->node.size.x - ScrollBar;
  // ShowFrom measures with this same width, so its lines break alike.
  label->node.size = {width, Painter::MeasureText(text, label->style, width).y};
  label->SetText(text);
  scroll->ScrollToTop();
}

void TextWell::ShowFrom(size_t letters) {
  scroll->Layout();  // The text may be a new one.
  const std::string before = label->Text().substr(0, letters);
  scroll->ScrollTo(before.empty() ? 0 : Painter::MeasureText(before, label->style, label->node.size.x).y);
}
