#include "looks/text_crowd.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"
#include "looks/floating_text.h"

namespace {

constexpr float MovePerSecond = 18;  // Of the way that is left.
constexpr size_t MostLayers = 40;
constexpr int MostNumbersInAPile = 2, MostWordsInAPile = 1;  // More would lie over the face.

struct Line {
  Vec2 middle;
  Vec2 size;
};

// `taken` is sorted from the lowest up, so that none is met twice.
float FreeHeight(const Line& wanted, const std::vector<Line>& taken) {
  float y = wanted.middle.y;
  for (const Line& line : taken) {
    const Vec2 apart = (wanted.size + line.size) * 0.5f;
    if (std::abs(line.middle.x - wanted.middle.x) < apart.x && std::abs(line.middle.y - y) < apart.y) {
      y = line.middle.y - apart.y;
    }
  }
  return y;
}

bool IsNumber(const FloatingText& text) { return text.Text().find_first_of("0123456789") != std::string::npos; }

// Of its sort, at its place.
std::vector<FloatingText*> PileOf(const FloatingText& text, const std::vector<FloatingText*>& shown) {
  std::vector<FloatingText*> pile;
  std::ranges::copy_if(shown, std::back_inserter(pile), [&](const FloatingText* other) {
    return IsNumber(*other) == IsNumber(text) && (other->node.position - text.node.position).Length() < 1;
  });
  return pile;
}

}  // namespace

std::vector<FloatingText*> TextCrowd::WeightiestFirst() const {
  std::vector<FloatingText*> texts;
  for (const auto& child : node.Children()) {
    if (!child->IsShownSelf()) continue;  // Most are waiting for their next use.
    auto* text = child->Get<FloatingText>();
    if (text && !text->IsNotice()) texts.push_back(text);
  }
  std::ranges::stable_sort(texts, {},
                           [](const FloatingText* text) { return std::pair(!text->IsCritical(), text->Age()); });
  return texts;
}

void TextCrowd::Update(float seconds) {
  std::vector<FloatingText*> staying;
  std::vector<Line> taken;
  for (FloatingText* text : WeightiestFirst()) {
    const std::vector<FloatingText*> pile = PileOf(*text, staying);
    if (std::ssize(pile) >= (IsNumber(*text) ? MostNumbersInAPile : MostWordsInAPile)) {
      const bool isSaidAgain = !IsNumber(*text) && !pile.empty() && pile.front()->Text() == text->Text();
      if (isSaidAgain) pile.front()->SkipEntrance();
      text->Ended.Raise();
      continue;
    }
    text->node.order = -static_cast<int>(std::min<size_t>(staying.size(), MostLayers));
    staying.push_back(text);
    text->room = room;
    const Vec2 own = text->Place();
    Line line{own - Vec2{0, text->lift}, text->Extent()};
    line.middle.y = FreeHeight(line, taken);
    text->lift += (own.y - line.middle.y - text->lift) * std::min(1.f, MovePerSecond * seconds);
    taken.insert(std::ranges::find_if(taken, [&](const Line& other) { return other.middle.y < line.middle.y; }), line);
  }
}
