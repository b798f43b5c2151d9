#pragma once

#include "engine/scene/component.h"

class Card;
class Image;

// Shows while health is missing, and somebody is left to miss it. An enemy boss has it from the start.
class CardHealthBar : public Component {
 public:
  CardHealthBar(Image& f, bool enemy);

  void Awake() override;
  void OnShown() override { UpdateHealthUI(); }

 private:
  void UpdateHealthUI();

  Ref<Image> fill;
  const bool isEnemy;
  Ref<Card> card;
};
