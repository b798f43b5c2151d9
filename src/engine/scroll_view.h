#pragma once

#include <string>

#include "engine/painter.h"
#include "engine/pointer.h"

struct ScrollLook {
  std::string track, thumb;
  float width = 14;
  float gap = 4;  // Between the content and the bar.
};

// A window onto content that is higher (or wider) than its box. Wheel, drags and the bar move it. Put things into
// Content(): it is as long as its children reach.
class ScrollView : public PointerTarget {
 public:
  ScrollView();
  explicit ScrollView(const ScrollLook& look);

  bool isHorizontal = false;
  bool isLocked = false;  // The player cannot move it; code can.

  Node& Content() { return *content; }
  void ScrollToTop() { ScrollTo(0); }
  void ScrollTo(float offset);
  void ScrollToShow(const Node& child);
  float Offset() const { return offset; }
  float MaxOffset() const;

  Event<> Scrolled;

  void OnBeginDrag(const PointerEvent& e) override;
  void OnDrag(const PointerEvent& e) override;
  void OnEndDrag(const PointerEvent& e) override;
  void OnWheel(float lines) override;
  bool TakesDrags() const override { return !isLocked && MaxOffset() > 0; }
  bool TakesWheel() const override { return !isLocked && MaxOffset() > 0; }
  void Update(float seconds) override;
  void Layout() override;
  void Draw(Painter& painter) override;

 private:
  Rect Track() const;
  Rect Thumb() const;
  float Along(Vec2 v) const { return isHorizontal ? v.x : v.y; }

  Ref<Node> window;
  Ref<Node> content;
  const Picture* track = nullptr;
  const Picture* thumb = nullptr;
  ScrollLook look;
  float offset = 0;
  float speed = 0;  // Runs out after a drag.
  float dragStart = 0;
  float lastDrag = 0;
  bool dragsThumb = false;
};
