#include "engine/widgets/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"
#include "engine/widgets/stack.h"

namespace {

constexpr float UnitsPerLine = 60;
constexpr float GlideSeconds = 0.08f;  // Until a third of the way is left.
constexpr float RunOnSeconds = 0.2f;   // How far a flick runs on, at its speed.
constexpr float ShortestThumb = 36;

}  // namespace

ScrollView::ScrollView(const ScrollLook& l)
    : window(node.AddChild("window")),
      content(window->AddChild("content")),
      look(l),
      track(Pictures::Get().Find(l.track)),
      thumb(Pictures::Get().Find(l.thumb)) {
  window->clipsChildren = true;
}

float ScrollView::MaxOffset() const { return std::max(0.f, Along(content->size) - Along(window->size)); }

void ScrollView::ScrollTo(float place) {
  target = std::clamp(place, 0.f, MaxOffset());
  MoveContent(target);
}

void ScrollView::ScrollToShow(const Node& child) {
  const Vec2 start = Local(child.WorldTransform().Apply({0, 0})), end = Local(child.WorldTransform().Apply(child.size));
  const float before = std::min(0.f, Along(start));
  const float after = std::max(0.f, Along(end) - Along(window->size));
  ScrollTo(offset + (before < 0 ? before : after));
}

void ScrollView::GlideTo(float place) { target = std::clamp(place, 0.f, MaxOffset()); }

void ScrollView::MoveContent(float place) {
  if (offset == place) return;
  offset = place;
  content->position = isHorizontal ? Vec2{-offset, 0} : Vec2{0, -offset};
}

Vec2 ScrollView::Local(Vec2 place) const { return node.WorldTransform().Inverse().Apply(place); }

Rect ScrollView::Track() const {
  const Vec2 size = node.size;
  if (isHorizontal) return {0, size.y - look.width, size.x, look.width};
  return {size.x - look.width, 0, look.width, size.y};
}

Rect ScrollView::Thumb() const {
  const Rect all = Track();
  const float whole = isHorizontal ? all.w : all.h;
  const float length = std::max(ShortestThumb, whole * Along(window->size) / std::max(1.f, Along(content->size)));
  const float start = MaxOffset() > 0 ? (whole - length) * offset / MaxOffset() : 0;
  return isHorizontal ? Rect{all.x + start, all.y, length, all.h} : Rect{all.x, all.y + start, all.w, length};
}

void ScrollView::OnClick(const PointerEvent& e) {
  const Vec2 at = Local(e.place);
  if (isLocked || !track || !Track().Contains(at) || Thumb().Contains(at)) return;
  const float page = Along(window->size) * 0.9f;
  GlideTo(target + (Along(at) < Along(Thumb().Centre()) ? -page : page));
}

void ScrollView::OnBeginDrag(const PointerEvent& e) {
  isDragging = true;
  dragsThumb = track && Track().Contains(Local(e.start));
  dragStart = lastOffset = offset;
  dragSpeed = 0;
}

void ScrollView::OnDrag(const PointerEvent& e) {
  const float way = Along(Local(e.place) - Local(e.start));
  const Rect all = Track(), part = Thumb();
  const float room = std::max(1.f, isHorizontal ? all.w - part.w : all.h - part.h);
  ScrollTo(dragStart + (dragsThumb ? way * MaxOffset() / room : -way));
}

void ScrollView::OnEndDrag(const PointerEvent&) {
  isDragging = false;
  if (!dragsThumb) GlideTo(offset + dragSpeed * RunOnSeconds);
}

void ScrollView::OnWheel(float lines) { GlideTo(target - lines * UnitsPerLine); }

void ScrollView::Update(float seconds) {
  if (isDragging) {
    if (seconds > 0) dragSpeed = (offset - lastOffset) / seconds;
    lastOffset = offset;
  } else if (offset != target) {
    const float next = target + (offset - target) * std::exp(-seconds / GlideSeconds);
    MoveContent(std::abs(next - target) < 0.5f ? target : next);
  }
}

void ScrollView::Layout() {
  const float bar = track ? look.width + look.gap : 0;
  window->size = node.size - (isHorizontal ? Vec2{0, bar} : Vec2{bar, 0});
  if (auto* arranger = content->Get<Arranger>()) arranger->Arrange();
  Vec2 reach;
  for (const auto& child : content->Children()) {
    if (!child->IsShownSelf()) continue;
    reach = {std::max(reach.x, child->position.x + child->size.x),
             std::max(reach.y, child->position.y + child->size.y)};
  }
  content->size = isHorizontal ? Vec2{reach.x, window->size.y} : Vec2{window->size.x, reach.y};
  if (offset > MaxOffset()) ScrollTo(offset);
}

void ScrollView::Draw(Painter& painter) {
  if (!track || MaxOffset() <= 0) return;
  painter.DrawBox(*track, Track());
  if (thumb) painter.DrawBox(*thumb, Thumb());
}
