#include "scenes/details/text_well.h"

#include "engine/scene/node.h"
#include "scenes/parts/controls.h"

void TextWell::SetText(const std::string& text) {
  constexpr float ScrollBar = 22;
  const float width = scroll->node.size.x - ScrollBar;
  label->node.size = {width, Painter::MeasureText(text, label->style, width).y};
  label->SetText(text);
  scroll->ScrollToTop();
}

void TextWell::ShowFrom(size_t letters) {
  scroll->Layout();  // The text may be a new one.
  const std::string before = label->Text().substr(0, letters);
  scroll->ScrollTo(before.empty() ? 0 : Painter::MeasureText(before, label->style, label->node.size.x).y);
}

TextWell& AddTextWell(Node& parent, const parts::BoxFields& fields, const TextStyle& style) {
  constexpr Vec2 Margin{15, 10};
  constexpr float BarMargin = 6;
  Node& slate = parts::Slate(parent, fields);
  TextWell& well = slate.Add<TextWell>();
  well.scroll = parts::ScrollList(
      slate, {.at = Margin, .size = {fields.size.x - Margin.x - BarMargin, fields.size.y - 2 * Margin.y}});
  well.label = parts::Text(well.scroll->Content(), {.text = parts::Fixed({}), .style = style});
  return well;
}
