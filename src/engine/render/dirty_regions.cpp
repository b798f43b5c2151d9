#include "engine/render/dirty_regions.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace {

constexpr size_t FarthestSearch = 300;  // Shapes that may have come and gone in one place of the order.
constexpr int PassCost = 4000;          // In pixels: to draw so many too many is cheaper than another pass.

int Area(const SDL_Rect& box) { return box.w * box.h; }

SDL_Rect Union(const SDL_Rect& a, const SDL_Rect& b) {
  SDL_Rect both;
  SDL_UnionRect(&a, &b, &both);
  return both;
}

void AddPart(std::vector<SDL_Rect>& parts, SDL_Rect part, size_t mostParts) {
  while (!parts.empty()) {
    auto best = parts.end();
    int least = std::numeric_limits<int>::max();
    for (auto other = parts.begin(); other != parts.end(); ++other) {
      const int waste = Area(Union(*other, part)) - Area(*other) - Area(part);
      if (waste >= least) continue;
      best = other;
      least = waste;
    }
    if (least > PassCost && parts.size() < mostParts) break;
    part = Union(*best, part);  // Which may now reach others.
    parts.erase(best);
  }
  parts.push_back(part);
}

}  // namespace

void DirtyRegions::Begin() {
  std::swap(shapes, last);
  shapes.clear();
}

bool DirtyRegions::AreSame(const Shape& a, const Shape& b) {
  return a.look == b.look && SDL_RectEquals(&a.box, &b.box);
}

DirtyRegions::Position DirtyRegions::NextCommon(Position start) const {
  const size_t nowLeft = shapes.size() - start.now, beforeLeft = last.size() - start.before;
  for (size_t steps = 0; steps < std::min(nowLeft + beforeLeft, FarthestSearch); ++steps) {
    for (size_t i = steps - std::min(steps, beforeLeft); i <= std::min(steps, nowLeft); ++i) {
      const Position place{start.now + i, start.before + steps - i};
      if (place.now == shapes.size() || place.before == last.size()) continue;
      if (AreSame(shapes[place.now], last[place.before])) return place;
    }
  }
  return {shapes.size(), last.size()};
}

std::vector<SDL_Rect> DirtyRegions::Find(size_t mostParts) const {
  std::vector<SDL_Rect> parts;
  Position place{0, 0};
  while (place.now < shapes.size() || place.before < last.size()) {
    const Position next = NextCommon(place);
    for (; place.now < next.now; ++place.now) AddPart(parts, shapes[place.now].box, mostParts);
    for (; place.before < next.before; ++place.before) AddPart(parts, last[place.before].box, mostParts);
    if (place.now < shapes.size()) place = {place.now + 1, place.before + 1};
  }
  return parts;
}
