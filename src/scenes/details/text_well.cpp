#include "scenes/details/text_well.h"

#include "engine/scene/node.h"
#include "scenes/parts/controls.h"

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
