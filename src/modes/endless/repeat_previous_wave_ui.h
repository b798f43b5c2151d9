#pragma once

#include "modes/endless/endless_gameplay.h"

class Animator;

// The button that leads away from a boss who is too hard, and back to him. There is no way to a boss or from him while
// a wave is still arriving: who wants to go there waits until it is open.
class RepeatPreviousWaveUI : public Component {
 public:
  RepeatPreviousWaveUI(EndlessGameplay& run, Node& leaveButton, Node& backButton, Node& timeRanOutNote);

  void Update(float seconds) override;

  void Do() { ShowEscapeBoss(); }
  void EndThis() { Show(BossEscape::Hidden); }
  void EndThisNow() { EndThis(); }
  void ShowEscapeBoss();
  void ShowGoToBoss();
  void ShowTimeRanOut();  // Until the player goes back.
  BossEscape State() const { return state; }
  bool ActiveNow() const { return state != BossEscape::Hidden; }

  void OnGoToBossClicked() { SetGoingBack(true); }

 private:
  void Show(BossEscape value);
  void SetGoingBack(bool value);

  Ref<EndlessGameplay> mode;
  Ref<Node> leave, back, timeRanOut;
  Ref<Animator> anim;  // On the same object.
  BossEscape state = BossEscape::Hidden;
  bool isGoingBack = false;
};
