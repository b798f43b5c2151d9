#pragma once

#include "modes/endless/endless_gameplay.h"

class Animator;
class Label;

// The button that leads away from a boss who is too hard, and back. Neither way is open while a wave is still arriving:
// a press on the way back is remembered until then.
class RepeatPreviousWaveUI : public Component {
 public:
  RepeatPreviousWaveUI(EndlessGameplay& run, Node& leaveButton, Node& backButton, Label& timeRanOutNote);

  void Update(float seconds) override;

  void Do() { ShowEscapeBoss(); }
  void EndThis() { Show(BossEscape::Hidden); }
  void EndThisNow() { EndThis(); }
  void ShowEscapeBoss();
  void ShowGoToBoss();
  // With how much of the enemies' health was left, and what helps now. Until the player goes back.
  void ShowTimeRanOut(int percentLeft);
  BossEscape State() const { return state; }
  bool ActiveNow() const { return state != BossEscape::Hidden; }

  void OnGoToBossClicked() { SetGoingBack(true); }

 private:
  void Show(BossEscape value);
  void ShowAdvice();
  void SetGoingBack(bool value);

  Ref<EndlessGameplay> mode;
  Ref<Node> leave, back;
  Ref<Label> txtTimeRanOut;  // In a bubble.
  Ref<Animator> anim;        // On the same object.
  BossEscape state = BossEscape::Hidden;
  bool isGoingBack = false;
  bool shouldGather = false;
  int percentLeft = 0, levelAtLoss = 0;
  float untilAdvice = 0;
};
