#pragma once

#include <vector>

#include "cards/views/card_ui.h"
#include "core/animated/tween_object.h"
#include "core/dialogs/standard_ui.h"

// A star for each level, round the place of its node. The newest drops in on turning rays.
class LevelStars : public TweenObject {
 public:
  void Show(int level);
  void Update(float seconds) override;

  Ref<Node> rays;

 private:
  void AddStar();
  void DropIn(Node& star);

  std::vector<Ref<Node>> stars;
};

// Celebrates a card's new level.
class CardUpgradePopup : public StandardUI {
 public:
  void Show(CardId id);

  Ref<CardUI> cardUI;
  Ref<LevelStars> stars;
};
