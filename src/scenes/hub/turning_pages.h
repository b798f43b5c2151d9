#pragma once

#include <array>
#include <functional>

#include "core/tween_object.h"
#include "engine/button.h"
#include "engine/label.h"

// Two sheets that take turns: the old page slides out while the new one slides in.
class TurningPages : public TweenObject {
 public:
  TurningPages();

  Node& Sheet(int sheet) { return *sheets[static_cast<size_t>(sheet)]; }
  int pageCount = 1;
  std::function<void(int sheet, int page)> draw;  // Fills a sheet.

  void ShowPage(int newPage);
  void Turn(int step);  // Nothing happens while a page is turning.

  Ref<Button> left, right;
  Ref<Label> label;

  void Awake() override;
  void OnHidden() override;

 private:
  void Settle();
  void ShowPlace();

  std::array<Ref<Node>, 2> sheets;
  int current = 0;  // The sheet that is seen.
  int page = 0;
};

// As large as `parent`, with arrows and the page's number at its lower edge.
TurningPages& AddTurningPages(Node& parent);
