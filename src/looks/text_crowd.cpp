#include "looks/text_crowd.h"

#include <algorithm>
#include <cmath>

#include "engine/node.h"
#include "looks/floating_text.h"

namespace {

constexpr float Reach = 100;         // Farther apart, two texts do not touch.
constexpr float LineHeight = 1.05f;  // Times the size of a text.
constexpr float MovePerSecond = 18;  // Of the way that is left.

}  // namespace

std::vector<FloatingText*> TextCrowd::TakeNewestFirst() const {
  std::vector<FloatingText*> texts;
  for (const auto& child : node.Children()) {
    auto* text = child->Get<FloatingText>();
    if (text && child->IsShownSelf()) texts.push_back(text);
  }
  std::ranges::stable_sort(texts, {}, &FloatingText::Age);
  return texts;
}

void TextCrowd::Update(float seconds) {
  struct Line {
    Vec2 middle;
    float height;
  };
  std::vector<Line> taken;  // From the lowest up: what moves up only meets those that come later.
  for (FloatingText* text : TakeNewestFirst()) {
    const Vec2 own = text->Place();
    Line line{own - Vec2{0, text->lift}, text->Size() * LineHeight};
    for (const Line& other : taken) {
      const float room = (line.height + other.height) / 2;
      const bool isInTheWay =
          std::abs(other.middle.x - line.middle.x) < Reach && std::abs(other.middle.y - line.middle.y) < room;
      if (isInTheWay) line.middle.y = other.middle.y - room;
    }
    const float wanted = own.y - line.middle.y;
    text->lift += (wanted - text->lift) * std::min(1.f, MovePerSecond * seconds);
    taken.insert(std::ranges::upper_bound(taken, -line.middle.y, {}, [](const Line& l) { return -l.middle.y; }), line);
  }
}
