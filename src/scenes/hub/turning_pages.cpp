#include "scenes/hub/turning_pages.h"

#include <algorithm>

#include "engine/world.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/text.h"

namespace {
constexpr float TurnSeconds = 0.22f, SlideWidth = 90;
}  // namespace

TurningPages::TurningPages() {
  for (Ref<Node>& sheet : sheets) sheet = node.AddChild("sheet");
}

void TurningPages::Awake() { Settle(); }

void TurningPages::OnHidden() {
  World::Get().tweens.Stop(tweenKey);
  Settle();
}

void TurningPages::ShowPage(int newPage) {
  page = newPage;
  draw(current, page);
  ShowPlace();
}

void TurningPages::Turn(int step) {
  const int next = std::clamp(page + step, 0, pageCount - 1);
  if (next == page || World::Get().tweens.IsRunning(tweenKey)) return;
  current = 1 - current;
  ShowPage(next);
  Sheet(current).Show();
  const auto slide = [this, way = SlideWidth * static_cast<float>(step)](float progress, float) {
    Node &old = Sheet(1 - current), &coming = Sheet(current);
    old.position.x = -way * progress;
    old.alpha = 1 - progress;
    coming.position.x = way * (1 - progress);
    coming.alpha = progress;
  };
  slide(0, 0);
  World::Get().tweens.Start(
      *this, tweenKey,
      Tween<float>{
          .from = 0, .to = 1, .seconds = TurnSeconds, .easing = Easing::CubicOut, .step = slide, .done = [this] {
            Settle();
          }});
}

void TurningPages::Settle() {
  Sheet(1 - current).Hide();
  Sheet(current).Show();
  Sheet(current).position = {};
  Sheet(current).alpha = 1;
}

void TurningPages::ShowPlace() {
  label->SetText("Page " + std::to_string(page + 1));
  left->node.SetShown(page > 0);
  right->node.SetShown(page < pageCount - 1);
}

TurningPages& AddTurningPages(Node& parent) {
  constexpr float ArrowSize = 44, LabelWidth = 90;
  Node& node = parent.AddChild("pages");
  node.size = parent.size;
  auto& pages = node.Add<TurningPages>();
  const float middle = node.size.x / 2, y = node.size.y - 60;
  pages.left = parts::ArrowButton(node, {middle - LabelWidth / 2 - ArrowSize, y}, parts::Way::Left,
                                  Bind(pages, &TurningPages::Turn, -1));
  pages.right =
      parts::ArrowButton(node, {middle + LabelWidth / 2, y}, parts::Way::Right, Bind(pages, &TurningPages::Turn, 1));
  pages.label = parts::Text(node, {.at = {middle - LabelWidth / 2, y},
                                   .size = {LabelWidth, ArrowSize - 4},
                                   .style = parts::Aligned(parts::Body(18, tint::Ink), Align::Centre)});
  return pages;
}
