#pragma once

#include "engine/scene/component.h"
#include "records/ids/card_kinds.h"

class Figure;

// The card of the details turns over when it is clicked: on its back the character stands as it does in a battle.
class SwapImage : public Component {
 public:
  void Init(CardId id);  // Face up.
  void SwapImageButton();

  void Awake() override;

  Ref<Node> front, back;
  Ref<Figure> figure;

 private:
  void OnTurned();
  void ShowSide(bool isFront);
};
