#pragma once

#include <string>

#include "engine/draw/painter.h"
#include "engine/input/pointer.h"

// Of its bar. Without a track there is none.
struct ScrollLook {
  std::string track{}, thumb{};
};

// A window onto content that is higher than its box. Wheel, drags and the bar move it. Put things into Content(): it
// reaches as far as its children.
class ScrollView : public PointerTarget {
 public:
  explicit ScrollView(const ScrollLook& look = {});

  bool isLocked = false;  // The player cannot move it; code can.

  Node& Content() { return *content; }
  void ScrollToTop() { ScrollTo(0); }
  void ScrollTo(float place);
  // As little as needed.
  void ScrollToShow(const Node& child);
  float Offset() const { return offset; }
  float MaxOffset() const;

  bool Contains(Vec2 local) const override;
  void OnPointerDown(const PointerEvent& e) override;
  void OnPointerUp(const PointerEvent&) override { holdsThumb = false; }
  void OnClick(const PointerEvent& e) override;
  void OnBeginDrag(const PointerEvent& e) override;
  void OnDrag(const PointerEvent& e) override;
  void OnEndDrag(const PointerEvent& e) override;
  void OnWheel(float lines) override;
  bool TakesDrags() const override { return !isLocked && MaxOffset() > 0; }
  bool TakesWheel() const override { return !isLocked && MaxOffset() > 0; }
  float DragThreshold() const override { return holdsThumb ? 1 : 20; }  // A click on what stands in it may slip.
  void Update(float seconds) override;
  void Layout() override;
  void Draw(Painter& painter) override;

 private:
  Vec2 Local(Vec2 place) const;
  // The bar, and the part of it that shows what the window shows.
  Rect Track() const;
  Rect Thumb() const;
  // Or just beside it: it is thin, and who missed it would move the list the other way.
  bool IsAtTrack(Vec2 local) const;
  bool IsAtThumb(Vec2 local) const;
  void GlideTo(float place);
  void MoveContent(float place);

  Ref<Node> window;
  Ref<Node> content;
  const Picture* track = nullptr;
  const Picture* thumb = nullptr;
  float offset = 0;
  float target = 0;  // Where it glides to.
  Vec2 grip;         // Where a drag took hold of it, and the offset then.
  float dragStart = 0;
  float dragSpeed = 0;  // A second.
  float lastOffset = 0;
  bool isDragging = false;
  bool dragsThumb = false;
  bool holdsThumb = false;
};
