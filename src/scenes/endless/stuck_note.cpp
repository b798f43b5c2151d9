#include "scenes/endless/stuck_note.h"

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "modes/hud/auto_ui.h"
#include "scenes/board/orders.h"
#include "scenes/parts/marks.h"

namespace {

class StuckNote : public Component {
 public:
  StuckNote(EndlessGameplay& run, Node& b, Node& idle) : mode(run), bubble(b), idleBubble(idle) {}

  void Start() override {
    mode.Parts().enemy->NewWaveStarts.Add(Bind(*this, &StuckNote::OnNewWave));
    mode.Parts().hand->PlateController().CardRemoved.Add(Bind(*this, &StuckNote::OnCardRemoved));
  }

  // Nobody stands on the plates, and nobody comes although draws wait: some of auto play is off.
  void Update(float seconds) override {
    constexpr float LongSeconds = 20;
    const GameplayPVE::Board& board = mode.Parts();
    const bool isDeserted = board.drawLimit->Maxed() && board.hand->PlateController().IsEmpty();
    if (losingSeconds && !isDeserted) *losingSeconds += seconds;
    idleSeconds = isDeserted && mode.autoUI->Panel().IsShown() ? idleSeconds + seconds : 0;
    idleBubble->SetShown(idleSeconds > LongSeconds);
    if (idleSeconds > LongSeconds) bubble->Hide();
  }

 private:
  void OnNewWave() {
    losingSeconds.reset();
    bubble->Hide();
  }

  void OnCardRemoved() {
    constexpr float HopelessSeconds = 150;  // Most waves that can be beaten fall sooner.
    if (!mode.Parts().hand->PlateController().IsEmpty()) return;
    if (!losingSeconds) losingSeconds = 0;
    if (*losingSeconds < HopelessSeconds) return;
    const bool paysToPrestige = mode.CurrentReward().GetTotalRewardWithExtra() > 0;
    // Beside a boss, the button that leads to him has a note of its own.
    bubble->SetShown(paysToPrestige && mode.Escape() == BossEscape::Hidden);
  }

  EndlessGameplay& mode;
  Ref<Node> bubble, idleBubble;
  float idleSeconds = 0;
  std::optional<float> losingSeconds;  // Since this wave first took all his cards, without those that he let pass.
};

}  // namespace

void AddStuckNote(const EndlessScene& scene) {
  Node& holder = scene.root.AddChild("stuck note");
  holder.order = order::Screen;
  const Label& note = parts::Tooltip(holder, {.tip = {640, 66}, .width = 420, .text = "Battle/stuck", .isBelow = true});
  // Narrow, as it may stand beside the note of a lost boss.
  const Label& idle = parts::Tooltip(holder, {.tip = {640, 66}, .width = 290, .text = "Battle/idle", .isBelow = true});
  Node &bubble = *note.node.Parent(), &idleBubble = *idle.node.Parent();
  bubble.Hide();
  idleBubble.Hide();
  holder.Add<StuckNote>(scene.mode, bubble, idleBubble);
}
