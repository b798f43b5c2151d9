#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

class Card;
class Image;

// Shows while health is missing, and somebody is left to miss it. Where it would lie across the face of a giant in the
// next row, its card wears it as a belt.
class CardHealthBar : public Component {
 public:
  explicit CardHealthBar(Image& f);

  void Awake() override;
  void OnShown() override { UpdateHealthUI(); }
  void Layout() override;

 private:
  void UpdateHealthUI();
  bool IsBehindGiant() const;

  Ref<Image> fill;
  const Vec2 usualPlace;
  Ref<Card> card;
};
