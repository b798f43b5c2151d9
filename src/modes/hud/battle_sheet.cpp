#include "modes/hud/battle_sheet.h"

#include "core/dialogs/click_guard.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"

namespace {

constexpr float OpenSeconds = 0.22f, CloseSeconds = 0.16f;
constexpr Vec2 ShrinkPoint{640, 108};
constexpr float SmallField = 0.58f;
constexpr float SinkDistance = 260;

}  // namespace

void SheetRoom::Enter(Callback<> leave) {
  if (const Callback<> before = std::exchange(occupant, {})) before();
  occupant = std::move(leave);
  SetOpen(true);
}

void SheetRoom::Leave() {
  occupant = {};
  SetOpen(false);
}

void SheetRoom::SetOpen(bool isOpen) {
  const float target = isOpen ? 1 : 0;
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = openness,
                                         .to = target,
                                         .seconds = isOpen ? OpenSeconds : CloseSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float value, float) { Arrange(value); }});
  OccupiedChanged.Raise(isOpen);
}

void SheetRoom::Arrange(float value) {
  openness = value;
  const float scale = Lerp(1, SmallField, openness);
  field->scale = {scale, scale};
  field->position = ShrinkPoint * (1 - scale);
  for (const Sinking& sunk : sinking) sunk.node->position.y = sunk.y + openness * SinkDistance;
}

void BattleSheet::OnOpened() {
  if (isOpen) return;
  isOpen = true;
  root->Show();
  room->Enter(Bind(static_cast<StandardUI&>(*this), &StandardUI::OnClosed));
  SlideTo(0, OpenSeconds, {});
  OnOpenedManualUpdate();
  Opened.Raise();
}

void BattleSheet::OnClosed() {
  if (!isOpen) return;
  isOpen = false;
  SwallowLateClicks(btnClose->node.WorldBox(), 0.55f);  // An arcanum for once a day comes back to its place.
  room->Leave();
  SlideTo(HiddenY, CloseSeconds, [this] { root->Hide(); });
  OnClosedManualUpdate();
  Closed.Raise();
}

void BattleSheet::SlideTo(float y, float seconds, std::function<void()> done) {
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = root->position.y,
                                         .to = y,
                                         .seconds = seconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float value, float) { root->position.y = value; },
                                         .done = std::move(done)});
}
