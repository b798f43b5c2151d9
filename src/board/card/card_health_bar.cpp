#include "board/card/card_health_bar.h"

#include "board/card/card.h"
#include "cards/catalogue/card_identity.h"
#include "engine/draw/sprite.h"

CardHealthBar::CardHealthBar(Image& f, bool enemy) : fill(f), isEnemy(enemy) {}

void CardHealthBar::Awake() {
  card = node.GetInParents<Card>();
  card->HealthModified.Add(Bind(*this, &CardHealthBar::UpdateHealthUI));
}

void CardHealthBar::UpdateHealthUI() {
  const float share = card->HealthPercent();
  fill->amount = share;
  const bool isBoss = isEnemy && CardIdentity::IsBoss(card->Id());
  node.alpha = share > 0 && (share < 1 || isBoss) ? 1 : 0;
}
