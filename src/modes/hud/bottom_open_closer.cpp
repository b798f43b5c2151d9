#include "modes/hud/bottom_open_closer.h"

#include "core/dialogs/standard_ui_controller.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"
#include "modes/battle/gameplay_pve.h"

namespace {

constexpr float HideDistance = 80, HideSeconds = 0.2f;

}  // namespace

BottomOpenCloser::BottomOpenCloser(Node& sliding, Button& opener, Button& closer)
    : refOpener(opener), refCloser(closer), tabs(sliding) {}

void BottomOpenCloser::Awake() {
  StandardUIController::RespondToBack(BackStep::Drawer, *this, &BottomOpenCloser::Close);
  refOpener->node.Hide();
}

bool BottomOpenCloser::SetOpen(bool value) {
  if (isOpen == value) return false;
  isOpen = value;
  refOpener->node.SetShown(!isOpen);
  refCloser->node.SetShown(isOpen);
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = tabs->position.y,
                                         .to = isOpen ? 0 : HideDistance,
                                         .seconds = HideSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float y, float) { tabs->position.y = y; }});
  RaiseHand();
  return true;
}

void BottomOpenCloser::RaiseHand() const {
  if (GameplayPVE* mode = GameplayPVE::Instance()) mode->SetHandUpwards(isOpen);
}
