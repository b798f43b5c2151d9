#include "scenes/endless/start_dog.h"

#include <cmath>
#include <numbers>

#include "core/animated/tween_object.h"
#include "core/shell/audio_manager.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/board/motion.h"
#include "scenes/board/orders.h"
#include "scenes/parts/marks.h"

namespace {

constexpr float RunDuration = 0.9f;
constexpr float Size = 150;
constexpr float Paws = 14;  // Below them the picture is empty.
constexpr Vec2 ComeOutFrom{1400, 400}, Ready{852, 372}, RunTo{1420, 372};
constexpr float HopsPerSecond = 3.4f, HopHeight = 20;

class RunningDawg : public TweenObject {
 public:
  struct Parts {
    Ref<Node> body;
    Ref<Image> picture;
    Ref<Node> shadow, hint;
    Ref<Button> touch;
  };
  RunningDawg(EndlessGameplay& m, Parts p) : mode(m), parts(std::move(p)) {}

  void Start() override {
    parts.touch->Clicked.Add(Bind(*this, &RunningDawg::OnClicked));
    mode->StartGameInitiated.Add(Bind(*this, &RunningDawg::OnGameStarted));
    if (mode->IsStarted()) return node.Hide();
    node.position = ComeOutFrom;
    if (auto* transition = SceneTransitionController::Instance()) {
      transition->NotifyOnTransitionEnd(Bind(*this, &RunningDawg::ComeOut));
    } else {
      ComeOut();
    }
  }

  // Bounds while it runs, breathes while it waits.
  void Update(float seconds) override {
    time += seconds;
    const float wave = std::abs(std::sin(time * HopsPerSecond * std::numbers::pi_v<float>));
    parts.body->position.y = -Size + Paws - (isRunning ? wave * HopHeight : 0);
    parts.body->angle = isRunning ? (wave - 0.5f) * 10 * (parts.picture->look.isFlipped ? -1.f : 1.f) : 0;
    parts.body->scale.y = isRunning ? 1 : 1 + 0.02f * std::sin(time * 4);
  }

 private:
  void ComeOut() {
    if (hasLeft) return;
    Run(Ready, false, [this] {
      parts.picture->look.isFlipped = true;
      parts.touch->node.takesPointer = true;
      parts.hint->Show();
    });
  }

  void OnClicked() {
    if (hasLeft) return;
    AudioManager::Play(AudioId::SFX_DogWoof2);
    mode->StartGame();
  }

  void OnGameStarted() {
    hasLeft = true;
    Run(RunTo, true, [this] { node.Hide(); });
  }

  void Run(Vec2 to, bool looksRight, std::function<void()> arrived) {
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

  Ref<EndlessGameplay> mode;
  Parts parts;
  float time = 0;
  bool isRunning = false;
  bool hasLeft = false;
};

}  // namespace

void BuildStartDog(Node& field, EndlessGameplay& mode) {
  Node& dog = field.AddChild("start dog");
  dog.order = order::HealthBars;
  RunningDawg::Parts view;
  Node& shadow = dog.AddChild("shadow");
  shadow.SetBox({-52, -14, 104, 28});
  shadow.Add<Image>("char/shadow");
  view.shadow = shadow;
  Node& body = dog.AddChild("body");
  body.SetBox({-Size / 2, -Size, Size, Size});
  body.pivot = {0.5f, 1};
  view.body = body;
  view.touch = body.Add<Button>();
  view.picture = parts::Icon(body, {}, Size, "effect/dog");
  BrightenWith(*view.touch, *view.picture);
  view.hint = parts::Pointer(dog, {0, -Size});
  view.hint->Hide();
  dog.Add<RunningDawg>(mode, std::move(view));
}
