#pragma once

#include "engine/base/event.h"
#include "engine/scene/node.h"

class Animator;
class Button;

// Now and then runs into the battle and out again with something in its mouth. It can be caught once a run.
class AdsDawg : public Component {
 public:
  static constexpr const char* RunAnim = "Run";

  struct Settings {
    float baseRunChance = 0, chanceIncrementPerFail = 0;  // Percent.
    float chanceInterval = 1;                             // Seconds between two rolls.
    float baseRunSpeed = 1, interactedRunSpeed = 1;       // Canvas units a second.
    float turningX = 0;                                   // To the right of where it stands.
  };

  // `visual` looks to the right, and has an Animator and a Button somewhere in it.
  AdsDawg(const Settings& numbers, Node& visual);

  void Update(float seconds) override;

  void SetReadyState(bool active) { isReady = active; }  // While it is not, it is frozen.
  void SetClickable(bool active) { disabledClick = !active; }
  void ComeOut();
  void DeactivateThis();
  void OnClicked();
  bool IsRunning() const { return running; }

  Event<> CameOut, Clicked;

 private:
  void RunOn(float seconds);
  void Roll();

  const Settings settings;
  const float originX, distanceX;
  Ref<Node> dawg;
  Ref<Animator> myAnim;
  Ref<Button> myCollider;
  bool isReady = true, disabledClick = false, running = false;
  float runChance, chanceTimer = 0;
  float runSpeed = 0, timer = 0;  // How far it has run.
};
