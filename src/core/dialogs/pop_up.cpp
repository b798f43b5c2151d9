#include "core/dialogs/pop_up.h"

#include <algorithm>

#include "core/dialogs/click_guard.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"

namespace {

constexpr float PopSeconds = 0.22f;
constexpr float PopFrom = 0.8f;
constexpr float PopOver = 1.04f;
constexpr float PopTurn = 0.7f;  // From here on it shrinks back.
constexpr float FadeSeconds = 0.14f;

float PopScale(float progress) {
  return progress < PopTurn ? Lerp(PopFrom, PopOver, progress / PopTurn)
                            : Lerp(PopOver, 1, (progress - PopTurn) / (1 - PopTurn));
}

// A mere banner must not take the taps that are meant for the battle below it.
void GuardAgainstLateClicks(const Node& popUp) {
  if (popUp.GetInChildren<Button>()) SwallowLateClicks(popUp.WorldBox());
}

}  // namespace

void PopUp::Bring(Node& object) {
  auto* popUp = object.Get<PopUp>();
  if (popUp && popUp->isLeaving) return popUp->Enter();
  object.Show();
}

void PopUp::Dismiss(Node& object) {
  if (auto* popUp = object.Get<PopUp>()) return popUp->Leave();
  object.Hide();
}

bool PopUp::IsLeaving(const Node& object) {
  const auto* popUp = object.Get<PopUp>();
  return popUp && popUp->isLeaving;
}

void PopUp::OnShown() { Enter(); }

void PopUp::OnHidden() {
  World::Get().tweens.Stop(tweenKey);
  SetTouchable(true);
}

void PopUp::Enter() {
  const float alphaAtFirst = isLeaving ? node.alpha : 0;  // Called back, it is still to be seen.
  SetTouchable(true);
  GuardAgainstLateClicks(node);
  const auto step = [this, alphaAtFirst](float progress, float) {
    const float scale = PopScale(progress);
    node.scale = {scale, scale};
    node.alpha = Lerp(alphaAtFirst, 1, std::min(1.f, progress * 2));
  };
  step(0, 0);
  World::Get().tweens.Start(
      *this, tweenKey,
      Tween<float>{.from = 0, .to = 1, .seconds = PopSeconds, .easing = Easing::CubicOut, .step = step});
}

void PopUp::Leave() {
  if (!node.IsShown()) return node.Hide();
  if (isLeaving) return;
  SetTouchable(false);
  GuardAgainstLateClicks(node);
  if (Input::Get().IsClicking()) SwallowTappingOnCosts();
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = node.alpha,
                                         .to = 0,
                                         .seconds = FadeSeconds,
                                         .step = [this](float alpha, float) { node.alpha = alpha; },
                                         .done = [this] { node.Hide(); }});
}

// What fades out is already gone for the pointer.
void PopUp::SetTouchable(bool isTouchable) {
  isLeaving = !isTouchable;
  node.takesPointer = isTouchable;
}
