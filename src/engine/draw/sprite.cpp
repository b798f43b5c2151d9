#include "engine/draw/sprite.h"

#include <algorithm>

#include "engine/scene/node.h"

void Sprite::SetPicture(std::string_view name) { picture = Pictures::Get().Find(name); }

void Sprite::Draw(Painter& painter) {
  if (!picture) return;
  const Vec2 pivot = node.pivot * node.size;
  painter.DrawPicture(*picture, {.tx = pivot.x, .ty = pivot.y}, look);
}

void Image::SetPicture(std::string_view name) { picture = Pictures::Get().Find(name); }

void Image::Draw(Painter& painter) {
  if (!picture) return;
  Rect box{0, 0, node.size.x, node.size.y};
  if (keepsShape) {
    const Vec2 natural = picture->area.Size();
    const Vec2 fitted = natural * std::min(box.w / natural.x, box.h / natural.y);
    box = {(box.w - fitted.x) / 2, (box.h - fitted.y) / 2, fitted.x, fitted.y};
  }
  if (fill == Fill::Whole || amount >= 1) return painter.DrawBox(*picture, box, look);
  if (amount > 0) painter.DrawBoxPart(*picture, box, 0, amount, fill == Fill::Radial, look);
}
