#pragma once

#include <string>
#include <vector>

#include "engine/motion/animator.h"

// A hidden object forgets its clip. This keeps a figure's state as a number, and plays that state's clip again whenever
// the figure is shown. Add it after the animator.
class AnimParamRestore : public Component {
 public:
  AnimParamRestore(Animator& animator, std::vector<std::string> clipOfEachValue)
      : anim(animator), clips(std::move(clipOfEachValue)) {}

  int Value() const { return value; }
  void SetValue(int state);  // Also while hidden.

  void OnShown() override { SetValue(value); }

 private:
  Ref<Animator> anim;
  std::vector<std::string> clips;
  int value = 0;
};
