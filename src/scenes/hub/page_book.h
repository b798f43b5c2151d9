#pragma once

#include <optional>

#include "cards/rewards/reward.h"
#include "core/dialogs/standard_ui.h"

namespace hub {

// A book that lies open as a whole page. Beside the gems, the header keeps only the counter of what is spent in it.
class PageBook : public Component {
 public:
  PageBook(StandardUI& u, std::optional<RewardKind> c) : currency(c), ui(u) {}

  void Awake() override;
  void OnShown() override { OpenedOrClosed.Raise(); }
  void OnHidden() override { OpenedOrClosed.Raise(); }

  const std::optional<RewardKind> currency;
  Event<> OpenedOrClosed;

 private:
  void MakeWay();

  Ref<StandardUI> ui;
};

// Lets `ui` open this book as a whole page: on the wallpaper, over the home screen and its tabs, under the header. Its
// node is a child of the scene.
void OpenAsPage(StandardUI& ui, Node& book, std::optional<RewardKind> currency = {});

}  // namespace hub
