#include "engine/widgets/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"
#include "engine/widgets/stack.h"

namespace {

constexpr float UnitsPerLine = 60;
constexpr float GlideSeconds = 0.08f;  // Until a third of the way is left.
constexpr float RunOnSeconds = 0.2f;   // How far a flick runs on, at its speed.
constexpr float BarWidth = 14, BarGap = 8;
constexpr float ShortestThumb = 36;

}  // namespace

ScrollView::ScrollView(const ScrollLook& look)
    : window(node.AddChild("window")),
      content(window->AddChild("content")),
      track(Pictures::Get().Find(look.track)),
      thumb(Pictures::Get().Find(look.thumb)) {
  window->clipsChildren = true;
}

float ScrollView::MaxOffset() const { return std::max(0.f, content->size.y - window->size.y); }

void ScrollView::ScrollTo(float place) {
  target = std::clamp(place, 0.f, MaxOffset());
  MoveContent(target);
}

void ScrollView::ScrollToShow(const Node& child) {
  const Vec2 start = Local(child.WorldTransform().Apply({0, 0})), end = Local(child.WorldTransform().Apply(child.size));
  const float above = std::min(0.f, start.y);
  const float below = std::max(0.f, end.y - window->size.y);
  ScrollTo(offset + (above < 0 ? above : below));
}

void ScrollView::GlideTo(float place) { target = std::clamp(place, 0.f, MaxOffset()); }

void ScrollView::MoveContent(float place) {
  if (offset == place) return;
  offset = place;
  content->position = {0, -offset};
}

Vec2 ScrollView::Local(Vec2 place) const { return node.WorldTransform().Inverse().Apply(place); }

Rect ScrollView::Track() const { return {node.size.x - BarWidth, 0, BarWidth, node.size.y}; }

Rect ScrollView::Thumb() const {
  const Rect all = Track();
  const float height = std::max(ShortestThumb, all.h * window->size.y / std::max(1.f, content->size.y));
  const float start = MaxOffset() > 0 ? (all.h - height) * offset / MaxOffset() : 0;
  return {all.x, all.y + start, all.w, height};
}

bool ScrollView::IsAtTrack(Vec2 local) const {
  const Rect all = Track();
  return track && MaxOffset() > 0 && Rect{all.x - BarGap, all.y, all.w + 2 * BarGap, all.h}.Contains(local);
}

bool ScrollView::IsAtThumb(Vec2 local) const {
  const Rect shown = Thumb();
  return IsAtTrack(local) && local.y >= shown.y && local.y < shown.y + shown.h;
}

bool ScrollView::Contains(Vec2 local) const { return PointerTarget::Contains(local) || IsAtTrack(local); }

void ScrollView::OnPointerDown(const PointerEvent& e) { holdsThumb = IsAtThumb(Local(e.place)); }

void ScrollView::OnClick(const PointerEvent& e) {
  const Vec2 at = Local(e.place);
  if (isLocked || !IsAtTrack(at) || IsAtThumb(at)) return;
  const float page = window->size.y * 0.9f;
  GlideTo(target + (at.y < Thumb().Centre().y ? -page : page));
}

void ScrollView::OnBeginDrag(const PointerEvent& e) {
  isDragging = true;
  dragsThumb = IsAtTrack(Local(e.start));
  const Vec2 way = e.place - e.start;
  grip = e.start + way * (DragThreshold() / way.Length());  // It must not jump to where the pointer has got to.
  dragStart = lastOffset = offset;
  dragSpeed = 0;
}

void ScrollView::OnDrag(const PointerEvent& e) {
  const float way = Local(e.place).y - Local(grip).y;
  const float room = std::max(1.f, Track().h - Thumb().h);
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
  window->size = node.size - Vec2{track ? BarWidth + BarGap : 0, 0};
  if (auto* arranger = content->Get<Arranger>()) arranger->Arrange();
  float reach = 0;
  for (const auto& child : content->Children()) {
    if (child->IsShownSelf()) reach = std::max(reach, child->position.y + child->size.y);
  }
  content->size = {window->size.x, reach};
  if (offset > MaxOffset()) ScrollTo(offset);
}

void ScrollView::Draw(Painter& painter) {
  if (!track || MaxOffset() <= 0) return;
  painter.DrawBox(*track, Track());
  if (thumb) painter.DrawBox(*thumb, Thumb());
}
