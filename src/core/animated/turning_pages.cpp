#include "core/animated/turning_pages.h"

#include "engine/scene/world.h"

namespace {
constexpr float TurnSeconds = 0.22f, SlideWidth = 90;
}  // namespace

TurningPages::TurningPages() : sheets{node.AddChild("sheet"), node.AddChild("sheet")} {}

void TurningPages::Awake() { Settle(); }

void TurningPages::OnHidden() {
  World::Get().tweens.Stop(tweenKey);
  Settle();
}

void TurningPages::ShowPage(int newPage) {
  page.current = newPage;
  draw(current, newPage);
  pageArrows.Show(page, pageCount);
}

void TurningPages::Turn(int step) {
  if (World::Get().tweens.IsRunning(tweenKey) || !page.Turn(step, pageCount)) return;
  current = 1 - current;
  ShowPage(page.current);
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
