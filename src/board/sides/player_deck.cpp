#include "board/sides/player_deck.h"

#include <algorithm>

void DrawLimit::Start() {
  HandController& hand = *settings.hand;
  hand.normalDrawCheck = [self = Ref<DrawLimit>(this)] { return !self || self->CanDraw(); };
  hand.NormalDrawFromDeck.Add(Bind(*this, &DrawLimit::OnNormalDraw));
}

float DrawLimit::AdditionTime() const {
  constexpr float Shortest = 0.1f;
  const double seconds = settings.baseAdditionTime - pendingSpeedBonus.AdditiveBonus();
  return std::max(static_cast<float>(seconds), Shortest);
}

void DrawLimit::Update(float seconds) {
  if (!doCounting || Maxed()) return;
  additionTimer += seconds;
  if (additionTimer < AdditionTime()) return;
  additionTimer = 0;
  SetCurrentCount(currentCount + 1);
}

void DrawLimit::SetCurrentCount(int count) {
  currentCount = count;
  PendingCountModified.Raise();
}

void DrawLimit::IncreaseMaxDeckPendingDraw(int count) {
  additionMax = settings.baseAdditionMax + count;
  PendingCountModified.Raise();
}

void DrawLimit::IncreaseOnePendingCountIfNotMaxed(int count) {
  if (!Maxed()) SetCurrentCount(currentCount + count);
}

void DrawLimit::IncreasePendingToFull() {
  if (!Maxed()) SetCurrentCount(additionMax);
}
