#pragma once

#include <functional>
#include <string>

#include "scenes/parts/marks.h"

// How many things wait to be opened behind a tab. With a text of its own it only says that something does.
class TabBadge : public Component {
 public:
  TabBadge(Label& l, std::function<int()> c, std::string t = {}) : label(l), count(std::move(c)), text(std::move(t)) {}

  void Refresh() {
    const int waiting = count();
    if (std::exchange(shown, waiting) == waiting) return;
    label->SetText(waiting == 0 ? "" : text.empty() ? std::to_string(waiting) : text);
  }
  int Shown() const { return node.IsShown() ? shown : 0; }

 private:
  Ref<Label> label;
  std::function<int()> count;
  std::string text;
  int shown = 0;
};

// Also for a button that leads to such a tab.
inline TabBadge& AddTabBadge(Node& tab, std::function<int()> count, std::string text = {}) {
  return tab.Add<TabBadge>(parts::Badge(tab, {tab.size.x - 10, 4}), std::move(count), std::move(text));
}
