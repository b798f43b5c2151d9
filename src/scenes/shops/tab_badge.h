#pragma once

#include <functional>

#include "core/animated/anim_object_switcher.h"
#include "core/ui/panels_controller.h"
#include "scenes/parts/marks.h"

// How many things wait to be opened behind a tab.
class TabBadge : public Component {
 public:
  TabBadge(Label& l, std::function<int()> c) : label(l), count(std::move(c)) {}

  void Refresh() {
    const int waiting = count();
    if (std::exchange(shown, waiting) != waiting) label->SetText(waiting > 0 ? std::to_string(waiting) : "");
  }
  int Shown() const { return node.IsShown() ? shown : 0; }

 private:
  Ref<Label> label;
  std::function<int()> count;
  int shown = 0;
};

// Also for a button that leads to such a tab.
inline TabBadge& AddTabBadge(Node& tab, std::function<int()> count) {
  return tab.Add<TabBadge>(parts::Badge(tab, {tab.size.x - 10, 4}), std::move(count));
}
