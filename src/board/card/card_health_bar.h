#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class Card;
class Image;

// Shows while health is missing, and somebody is left to miss it. An enemy boss has it from the start. Where it
// would lie across the face of a giant in the next row, its card wears it as a belt.
class CardHealthBar : public Component {
 public:
  CardHealthBar(Image& f, bool enemy);

  void Awake() override;
  void OnShown() override { UpdateHealthUI(); }
  void Layout() override;

 private:
  void UpdateHealthUI();
  bool IsBehindGiant() const;

  Ref<Image> fill;
  const bool isEnemy;
  const Vec2 usualPlace;
  Ref<Card> card;
};
