#pragma once

#include <array>

#include "core/animated/tween_object.h"
#include "core/ui/page_arrows.h"

// Two sheets that take turns: the old page slides out while the new one slides in.
class TurningPages : public TweenObject {
 public:
  TurningPages();

  Node& Sheet(int sheet) { return *sheets[static_cast<size_t>(sheet)]; }
  size_t pageCount = 1;
  Callback<int, int> draw;  // Fills this sheet with that page.
  PageArrows pageArrows;

  void ShowPage(int newPage);
  void Turn(int step);  // Nothing happens while a page is turning.

  void Awake() override;
  void OnHidden() override;

 private:
  void Settle();

  std::array<Ref<Node>, 2> sheets;
  int current = 0;  // The sheet that is seen.
  Pager page{.perPage = 1};
};
