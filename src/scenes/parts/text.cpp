#include "scenes/parts/text.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "scenes/parts/block.h"

namespace parts {

TextStyle Title(float size, Colour colour) { return {.font = Font::Title, .size = size, .colour = colour}; }

TextStyle OnFace(float size) {
  return {.font = Font::Title, .size = size, .colour = tint::White, .outline = tint::Ink, .align = Align::Centre};
}

TextStyle Body(float size, Colour colour) { return {.font = Font::Text, .size = size, .colour = colour}; }

TextStyle Reading(Colour colour) { return Paragraph(18, colour); }

TextStyle Paragraph(float size, Colour colour, Align align, float lineHeight) {
  TextStyle style = Aligned(Body(size, colour), align);
  style.wraps = true;
  style.lineHeight = lineHeight;
  return style;
}

TextStyle Aligned(TextStyle style, Align align) {
  style.align = align;
  return style;
}

Label& Text(Node& parent, const TextFields& fields) {
  Node& node = parent.AddChild("text");
  node.SetBox(BoxAt(fields.at, fields.size));
  Label& label = node.Add<Label>(fields.style);
  Say(label, fields.text);
  return label;
}

Label& CentredText(Node& parent, const TextFields& fields) {
  Label& label = Text(parent, fields);
  const auto centre = [&label, box = BoxAt(fields.at, fields.size)] {
    const float height = std::min(box.h, Painter::MeasureText(label.Text(), label.style, box.w).y);
    label.node.position.y = box.y + (box.h - height) / 2;
  };
  label.ValueChanged.Add(centre);
  centre();
  return label;
}

}  // namespace parts
