#pragma once

#include <array>
#include <functional>

#include "core/animated/tween_object.h"
#include "scenes/parts/controls.h"

// Two sheets that take turns: the old page slides out while the new one slides in.
class TurningPages : public TweenObject {
 public:
  TurningPages();

  Node& Sheet(int sheet) { return *sheets[static_cast<size_t>(sheet)]; }
  size_t pageCount = 1;
  std::function<void(int sheet, int page)> draw;  // Fills a sheet.

  void ShowPage(int newPage);
  void Turn(int step);  // Nothing happens while a page is turning.

  void Awake() override;
  void OnHidden() override;

 private:
  void Settle();

  std::array<Ref<Node>, 2> sheets;
  int current = 0;  // The sheet that is seen.
  Pager page{.perPage = 1};
  parts::PageTurnerParts turner;
};

// As large as `parent`, with arrows and the page's number at its lower edge.
TurningPages& AddTurningPages(Node& parent);
