#pragma once

#include "engine/scene/node.h"
#include "records/number/number.h"

class Beckon;
class Bump;
class Button;
class GameplayPVE;
class IncrementingNumberText;
class Label;
class Slider;

// The brains held, the price of the next share level, and the button that opens what levels are spent on.
class BrainsUI : public Component {
 public:
  struct Parts {
    Ref<Node> root;
    Ref<IncrementingNumberText> count;
    Ref<Label> price, level, gain;
    Ref<Slider> progress;
    Ref<Node> glow;
    Ref<Bump> brain, strawGuy;
    Ref<Beckon> beckon;
  };
  BrainsUI(GameplayPVE& battle, Parts p);

  void Awake() override;

  void SetCurrentValue(const Number& brains);
  void SetTargetValue(const Number& price);
  void SetCurrentLevel(int value);

  void SetRootActive(bool active) { parts.root->SetShown(active); }
  void SetLevelInfoButtonClickable(bool clickable);
  void UpdateMaxIndicator(bool active);  // A level can be bought.
  void StrawGuyDoSuck();                 // The drinker gulps down what has been collected.

  Ref<Button> btnOpenLevelInfo;
  Ref<Node> refLevelInfoOpener;  // The button with its glow and badge.

 private:
  void Refresh();

  Ref<GameplayPVE> mode;
  Parts parts;
  Number currentValue, targetValue;
  int level = 1;
};
