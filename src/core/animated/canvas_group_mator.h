#pragma once

#include "engine/base/callback.h"
#include "engine/scene/component.h"

// Fades and slides an object in and out. It takes the pointer only while it rests in sight. Put it into a known state
// with SetStateDirect first: a new one counts as entered, wherever it stands.
class CanvasGroupMator : public Component {
 public:
  enum class TransitionType { EnterGeneric, ExitGeneric };

  struct Settings {
    Ref<Node> target{};  // Empty: its own node.
    float switchTime = 0.2f;
    Vec2 offsetEnter{};  // Where it comes from and where it goes to, from its resting place.
    Vec2 offsetExit{};
  };
  CanvasGroupMator() : CanvasGroupMator(Settings{}) {}
  explicit CanvasGroupMator(Settings s) : settings(std::move(s)) {}

  struct Manner {
    float delayTime = 0;
    bool swapOffset = false;  // Comes from where it would go to, or the other way round.
    Callback<> onDone{};      // Lost when another transition starts before the end, or when there is none.
  };
  void SetState(TransitionType type, Manner manner);
  void SetState(TransitionType type) { SetState(type, Manner{}); }
  void SetStateDirect(TransitionType type);
  TransitionType CurrentState() const { return currentState; }

  void Update(float seconds) override;

 private:
  void Init();
  void SetTouchable(bool isTouchable);
  void Finish();

  Settings settings;
  Vec2 trueOrigin;
  Vec2 originPos, targetPos;
  float originAlpha = 0, targetAlpha = 0;
  float timer = 0;
  float delayTime = 0;
  bool initialized = false;
  bool switching = false;
  TransitionType currentState = TransitionType::EnterGeneric;
  Callback<> onDone;
};
