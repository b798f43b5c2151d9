#include "looks/text_crowd.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"
#include "looks/floating_text.h"

namespace {

constexpr float MovePerSecond = 18;  // Of the way that is left.
constexpr float Headroom = 130;      // With less than this above it, a place has no room for a pile.
constexpr size_t MostLayers = 40;
constexpr int MostNumbersInAPile = 2;  // A third would lie over the face of the next row.

struct Line {
  Vec2 middle;
  Vec2 size;
};

// `taken` is sorted from the lowest up. They are met in the order of the way, so that none is met twice.
float FreeHeight(const Line& wanted, const std::vector<Line>& taken, bool goesDown) {
  float y = wanted.middle.y;
  for (size_t i = 0; i < taken.size(); ++i) {
    const Line& line = taken[goesDown ? taken.size() - 1 - i : i];
    const Vec2 apart = (wanted.size + line.size) * 0.5f;
    if (std::abs(line.middle.x - wanted.middle.x) < apart.x && std::abs(line.middle.y - y) < apart.y) {
      y = line.middle.y + (goesDown ? apart.y : -apart.y);
    }
  }
  return y;
}

bool IsNumber(const FloatingText& text) { return text.Text().find_first_of("0123456789") != std::string::npos; }

bool AreAtOnePlace(const FloatingText& a, const FloatingText& b) {
  return (a.node.position - b.node.position).Length() < 1;
}

// Numbers count each time.
bool SaysTheSameWords(const FloatingText& a, const FloatingText& b) {
  return a.Text() == b.Text() && !IsNumber(a) && AreAtOnePlace(a, b);
}

bool IsOneNumberTooMany(const FloatingText& text, const std::vector<FloatingText*>& newer) {
  const auto isInItsPile = [&](const FloatingText* other) { return AreAtOnePlace(text, *other) && IsNumber(*other); };
  return IsNumber(text) && std::ranges::count_if(newer, isInItsPile) >= MostNumbersInAPile;
}

}  // namespace

std::vector<FloatingText*> TextCrowd::NewestFirst() const {
  std::vector<FloatingText*> texts;
  for (const auto& child : node.Children()) {
    if (!child->IsShownSelf()) continue;  // Most are waiting for their next use.
    if (auto* text = child->Get<FloatingText>()) texts.push_back(text);
  }
  std::ranges::stable_sort(texts, {}, &FloatingText::Age);
  return texts;
}

void TextCrowd::Update(float seconds) {
  std::vector<FloatingText*> staying;
  std::vector<Line> taken;
  for (FloatingText* text : NewestFirst()) {
    const auto again =
        std::ranges::find_if(staying, [&](const FloatingText* newer) { return SaysTheSameWords(*text, *newer); });
    if (again != staying.end()) {
      (*again)->SkipEntrance();
      text->Ended.Raise();
      continue;
    }
    if (IsOneNumberTooMany(*text, staying)) {
      text->Ended.Raise();
      continue;
    }
    text->node.order = -static_cast<int>(std::min<size_t>(staying.size(), MostLayers));
    staying.push_back(text);
    text->room = room;
    const Vec2 own = text->Place();
    Line line{own - Vec2{0, text->lift}, text->Extent()};
    line.middle.y = FreeHeight(line, taken, room && text->node.position.y < room->y + Headroom);
    text->lift += (own.y - line.middle.y - text->lift) * std::min(1.f, MovePerSecond * seconds);
    taken.insert(std::ranges::find_if(taken, [&](const Line& other) { return other.middle.y < line.middle.y; }), line);
  }
}
