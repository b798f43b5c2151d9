/*
 * Draws a stored text; listeners of ValueChanged already find the new one.
 */
#include "engine/text/label.h"

#include "engine/scene/node.h"

void Label::SetText(std::string value) {
  text = std::move(value);
  ValueChanged.Raise();
}

void Label::Draw(Painter& painter) { painter.DrawText(text, {0, 0, node.size.x, node.size.y}, style); }
