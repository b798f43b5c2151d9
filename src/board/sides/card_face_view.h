#pragma once

#include "engine/scene/node.h"

class Card;
class CardUI;

// Keeps the face that of the card. In the hand, the next card covers the end of the ribbon: the name keeps to the rest.
class CardFaceView : public Component {
 public:
  CardFaceView(CardUI& cardFace, Node& cardBack);

  void Awake() override;
  void Layout() override;

 private:
  const Card* NextInHand() const;  // None where nothing covers it.
  void FitName();
  void Refresh();

  Ref<CardUI> face;
  Ref<Node> back;
  const float nameLeft, nameWidth;
  Ref<Card> card;
};
