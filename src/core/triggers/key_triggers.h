#pragma once

#include <string>
#include <vector>

#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/text/label.h"

// Keys that mean something while its object is shown. A key that stands twice is warned of, and does both.
class KeyCodeInvoke : public Component {
 public:
  struct Pairing {
    Key key;
    Callback<> invokeEvent;
  };
  explicit KeyCodeInvoke(std::vector<Pairing> pairings) : invokeList(std::move(pairings)) {}

  void Awake() override;
  void Update(float seconds) override;

 private:
  const std::vector<Pairing> invokeList;
};

// Plays clips by keys, to try them out.
class AnimationPlayer : public KeyCodeInvoke {
 public:
  struct Pairing {
    Key key;
    std::string animName;
  };
  AnimationPlayer(Animator& anim, const std::vector<Pairing>& clipPairing);
};

// Q fades a text in, E fades it out.
class FadingTexts : public Component {
 public:
  explicit FadingTexts(Label& faded) : text(faded) {}
  void Update(float seconds) override;

 private:
  Ref<Label> text;
  float alphaPerSecond = 0;
};
