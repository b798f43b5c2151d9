#pragma once

#include "engine/scene/node.h"

class Bump;
class Label;
class TapChallenge;
struct SO_CustomWaveData;

// Names the challenge, counts down from three and starts it.
class TapChallengeIntro : public Component {
 public:
  struct Parts {
    Ref<TapChallenge> mode;
    Ref<Node> banner;
    Ref<Label> titleText, count;
    Ref<Bump> beat;
  };
  explicit TapChallengeIntro(Parts p) : parts(std::move(p)) {}

  void Show(const SO_CustomWaveData& challenge);

 private:
  Routine CountDown();

  Parts parts;
};
