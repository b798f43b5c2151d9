#include "scenes/endless/stuck_note.h"

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "scenes/board/orders.h"
#include "scenes/parts/marks.h"

namespace {

class StuckNote : public Component {
 public:
  StuckNote(EndlessGameplay& run, Node& b) : mode(run), bubble(b) {}

  void Start() override {
    mode.Parts().enemy->NewWaveStarts.Add(Bind(*this, &StuckNote::OnNewWave));
    mode.Parts().hand->PlateController().CardRemoved.Add(Bind(*this, &StuckNote::OnCardRemoved));
  }

 private:
  void OnNewWave() {
    lostBoards = 0;
    bubble->Hide();
  }

  void OnCardRemoved() {
    constexpr int Hopeless = 10;  // After some three minutes. A wave that can be beaten costs one or two.
    if (!mode.Parts().hand->PlateController().IsEmpty() || ++lostBoards < Hopeless) return;
    const bool paysToPrestige = mode.CurrentReward().GetTotalRewardWithExtra() > 0;
    // Beside a boss, the button that leads to him has a note of its own.
    bubble->SetShown(paysToPrestige && mode.Escape() == BossEscape::Hidden);
  }

  EndlessGameplay& mode;
  Ref<Node> bubble;
  int lostBoards = 0;  // All cards gone, in this wave.
};

}  // namespace

void AddStuckNote(const EndlessScene& scene) {
  Node& holder = scene.root.AddChild("stuck note");
  holder.order = order::Screen;
  const Label& note = parts::Tooltip(holder, {.tip = {640, 66}, .width = 420, .text = "Battle/stuck", .isBelow = true});
  Node& bubble = *note.node.Parent();
  bubble.Hide();
  holder.Add<StuckNote>(scene.mode, bubble);
}
