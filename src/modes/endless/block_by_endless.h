#pragma once

#include "engine/base/event.h"
#include "engine/scene/node.h"

class Label;

// Keeps a control closed until the player's best run has come far enough, and says how far. It opens during a run too.
class BlockByEndless : public Component {
 public:
  // The blocker lies over the control; this component belongs on a node that stays shown.
  BlockByEndless(int waveIndex, Node& blocker, Label& label);

  void Start() override;
  void UpdateState(int bestIndex);

  Event<> Blocked, Unblocked;

 private:
  void ShowLabel();

  const int indexBlock;
  Ref<Node> refBlocker;
  Ref<Label> txtLabel;
};
