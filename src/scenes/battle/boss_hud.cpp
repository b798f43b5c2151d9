#include "scenes/battle/boss_hud.h"

#include <cmath>

#include "board/sides/enemy_controller.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/board/motion.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int LastSeconds = 5;  // From here on the clock is in a hurry.

class BossTimerView : public Component {
 public:
  struct Parts {
    Ref<Node> body;
    Ref<Slider> fill;
    Ref<Label> seconds;
    Ref<Bump> clock;
  };
  BossTimerView(GameplayPVE& m, Parts p) : mode(m), parts(std::move(p)) {}

  void Update(float) override {
    const float fill = mode->BossTimerFill();
    parts.body->SetShown(fill > 0);
    if (fill <= 0) return;
    parts.fill->SetQuietly(fill);
    const int left = static_cast<int>(std::ceil(mode->BossSecondsLeft()));
    if (std::exchange(shownSeconds, left) == left) return;
    parts.seconds->SetText(Format(WxLocalization::GetValue("Battle/seconds"), left));
    parts.seconds->style.colour = left <= LastSeconds ? tint::TooFew : tint::White;
    if (left <= LastSeconds) parts.clock->Do(1.35f, 0.4f);
  }

 private:
  Ref<GameplayPVE> mode;
  Parts parts;
  int shownSeconds = 0;
};

// There is no way to a boss or from it while a wave is still arriving. Who wants to go there waits until it is open.
class BossEscapeView : public Component {
 public:
  BossEscapeView(EndlessGameplay& m, Node& l, Node& b) : mode(m), leave(l), back(b) {}

  void Awake() override {
    mode->EscapeChanged.Add(Bind(*this, &BossEscapeView::Refresh));
    Refresh();
  }
  void Update(float) override {
    const bool isOpen = mode->Parts().enemy->WaveReady();
    leave->interactable = isOpen;
    if (isGoingBack && isOpen) mode->StopRepeatPreviousWave();
  }
  void Leave() { (void)mode->DoRepeatPreviousWave(); }
  void GoBack() { SetGoingBack(true); }

 private:
  void Refresh() {
    SetGoingBack(false);
    leave->SetShown(mode->Escape() == BossEscape::LeaveBoss);
    back->SetShown(mode->Escape() == BossEscape::GoToBoss);
  }
  void SetGoingBack(bool value) {
    isGoingBack = value;
    back->interactable = !value;
  }

  Ref<EndlessGameplay> mode;
  Ref<Node> leave, back;
  bool isGoingBack = false;
};

}  // namespace

void BuildBossTimer(Node& scene, GameplayPVE& mode) {
  constexpr Vec2 Size{200, 18};
  Node& holder = scene.AddChild("boss timer");
  holder.position = {540, 72};
  holder.order = order::Screen;
  Node& body = holder.AddChild("body");
  Slider& fill = parts::Bar(body, {.size = Size, .colour = Paint::Sun});
  Image& clock = parts::Icon(body, {-20, -7}, 34, "icon/ui/stopwatch");
  Label& seconds = parts::Text(
      body, {.at = {Size.x + 4, -4}, .size = {60, 26}, .style = parts::Aligned(parts::OnFace(16), Align::Left)});
  holder.Add<BossTimerView>(
      mode, BossTimerView::Parts{.body = body, .fill = fill, .seconds = seconds, .clock = clock.node.Add<Bump>()});
}

void BuildBossEscape(Node& scene, EndlessGameplay& mode) {
  constexpr Vec2 Size{124, 36};
  Node& holder = scene.AddChild("boss escape");
  holder.position = {862, 16};
  holder.order = order::Screen;
  Button& leave = parts::Button(holder, {.size = Size, .text = "Battle/leave_boss", .colour = Paint::Coral});
  Button& back = parts::Button(holder, {.size = Size, .text = "Battle/go_to_boss", .colour = Paint::Leaf});
  back.node.Add<Beckon>(1.05f, true);
  auto& view = holder.Add<BossEscapeView>(mode, leave.node, back.node);
  leave.Clicked.Add(Bind(view, &BossEscapeView::Leave));
  back.Clicked.Add(Bind(view, &BossEscapeView::GoBack));
}
