#include "modes/endless/running_dawg.h"

#include <cmath>
#include <numbers>

#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/draw/sprite.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"

namespace {

constexpr float RunDuration = 0.9f;
constexpr float HopsPerSecond = 3.4f, HopHeight = 20;

}  // namespace

void RunningDawg::Start() {
  hasStarted = true;
  node.position = parts.comeOutFrom;
  if (auto* transition = SceneTransitionController::Instance()) {
    transition->NotifyOnTransitionEnd(Bind(*this, &RunningDawg::ComeOut));
  } else {
    ComeOut();
  }
}

void RunningDawg::OnShown() {
  if (hasStarted) ComeOut();
}

// Bounds while it runs, breathes while it waits.
void RunningDawg::Update(float seconds) {
  time += seconds;
  const auto wave = static_cast<float>(std::abs(std::sin(time * HopsPerSecond * std::numbers::pi)));
  parts.body->position.y = standingY - (isRunning ? wave * HopHeight : 0);
  parts.body->angle = isRunning ? (wave - 0.5f) * 10 * (parts.picture->look.isFlipped ? -1.f : 1.f) : 0;
  parts.body->scale.y = isRunning ? 1 : 1 + 0.02f * static_cast<float>(std::sin(time * 4));
}

void RunningDawg::ComeOut() {
  if (hasLeft || !node.IsShown()) return;
  node.position = parts.comeOutFrom;
  Run(parts.ready, false, [this] { OnArrived(); });
}

void RunningDawg::OnArrived() {
  if (!node.IsShown()) return;
  parts.picture->look.isFlipped = true;
  parts.touch->node.takesPointer = true;
  parts.hint->Show();
  ReachComeOut.Raise();
}

void RunningDawg::OnClicked() {
  if (hasLeft) return;
  AudioManager::PlayAudio(AudioId::SFX_DogWoof2);
  Clicked.Raise();
}

void RunningDawg::RunOff() {
  hasLeft = true;
  Run(parts.runTo, true, [this] { node.Hide(); });
}

void RunningDawg::Run(Vec2 to, bool looksRight, std::function<void()> arrived) {
  isRunning = true;
  parts.touch->node.takesPointer = false;
  parts.hint->Hide();
  parts.picture->look.isFlipped = looksRight;
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<Vec2>{.from = node.position,
                                        .to = to,
                                        .seconds = RunDuration,
                                        .step = [this](Vec2 place, float) { node.position = place; },
                                        .done =
                                            [this, arrived = std::move(arrived)] {
                                              isRunning = false;
                                              arrived();
                                            }});
}
