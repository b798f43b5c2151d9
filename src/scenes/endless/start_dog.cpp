#include "scenes/endless/start_dog.h"

#include "core/animated/motion.h"
#include "engine/widgets/button.h"
#include "modes/endless/running_dawg.h"
#include "scenes/board/orders.h"
#include "scenes/parts/marks.h"

namespace {

constexpr float Size = 150;
constexpr float Paws = 14;  // Below them the picture is empty.

Node& AddHint(Node& dog) {
  constexpr Vec2 TextSize{300, 30};
  constexpr float ArrowHeight = 106;
  Node& hint = dog.AddChild("hint");
  parts::Pointer(hint, {0, -Size + 2});
  parts::Text(hint, {.at = {-TextSize.x / 2, -Size - ArrowHeight - TextSize.y},
                     .size = TextSize,
                     .text = "Battle/start_dog",
                     .style = parts::OnFace(22)});
  hint.Hide();
  return hint;
}

}  // namespace

void AddStartDog(const EndlessScene& scene) {
  Node& dog = scene.battlefield.field.AddChild("start dog");
  dog.order = order::StartDog;
  RunningDawg::Parts view;
  Node& shadow = dog.AddChild("shadow");
  shadow.SetBox({-52, -14, 104, 28});
  shadow.Add<Image>("char/shadow");
  Node& body = dog.AddChild("body");
  body.SetBox({-Size / 2, -Size + Paws, Size, Size});
  body.pivot = {0.5f, 1};
  view.body = body;
  view.touch = body.Add<Button>();
  view.picture = parts::Icon(body, {}, Size, "effect/dog");
  BrightenWith(*view.touch, *view.picture);
  view.hint = AddHint(dog);
  view.comeOutFrom = {1400, 400};
  view.ready = {852, 372};
  view.runTo = {1420, 372};

  auto& dawg = dog.Add<RunningDawg>(view);
  view.touch->Clicked.Add(Bind(dawg, &RunningDawg::OnClicked));
  dawg.Clicked.Add(Bind(scene.mode, &EndlessGameplay::StartGame));
  scene.mode.StartGameInitiated.Add(Bind(dawg, &RunningDawg::RunOff));
  scene.mode.runningDawg = dawg;
}
