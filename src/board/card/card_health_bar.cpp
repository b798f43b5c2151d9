#include "board/card/card_health_bar.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/plates/plate.h"
#include "engine/draw/sprite.h"

namespace {
constexpr float Raise = 59;  // To the card's waist.
}  // namespace

CardHealthBar::CardHealthBar(Image& f) : fill(f), usualPlace(node.position) {}

void CardHealthBar::Awake() {
  card = node.GetInParents<Card>();
  card->HealthModified.Add(Bind(*this, &CardHealthBar::UpdateHealthUI));
}

void CardHealthBar::Layout() {
  if (node.alpha > 0) node.position = usualPlace - Vec2{0, IsBehindGiant() ? Raise : 0};
}

bool CardHealthBar::IsBehindGiant() const {
  const Plate* plate = card->CurrentPlate();
  const Card* below = plate && plate->downPlate ? plate->downPlate->Target() : nullptr;
  return below && below->Animation().IsGiant();
}

void CardHealthBar::UpdateHealthUI() {
  const float share = card->HealthPercent();
  fill->amount = share;
  node.alpha = share > 0 && share < 1 ? 1 : 0;
}
