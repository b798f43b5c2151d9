#pragma once

#include "board/card/card.h"
#include "endless_cards/poker_cards_runtime.h"
#include "passives/skill_steps.h"

// A card that is cast from a skill slot, and the steps that arcana share. All their times run at the speed of the game.
class Arcanum : public PokerCardsRuntime {
 public:
  using PokerCardsRuntime::PokerCardsRuntime;

 protected:
  using enum GameplayEffectType;

  float SecondsAt(size_t index) const { return static_cast<float>(Value(index)); }
  double ShareAt(size_t index) const { return Value(index) / 100; }  // Of a percentage.

  void After(float seconds, std::function<void()> act) const;
  void ShowFor(GameplayEffectType type, Vec2 place, float seconds, std::optional<bool> isMirrored = {}) const;

  // Of the cards that are ready, the first with the most of a stat. None on an empty side.
  static Card* Greatest(const PlateController& side, const Number& (*stat)(const CardGameStats&));
  // By no card, so that nothing weakens it. The plate gets a copy, which it may change.
  static void Hit(Plate& plate, DamageInfo hit, DamageVariety variety = DamageVariety::Others);
  static const Number& MaxHealthAt(const Plate& plate) { return plate.Target()->Stats().health.MaxValue(); }
  static const Number& AttackAt(const Plate& plate) { return plate.Target()->Stats().Attack().CurrentValue(); }
  static Plates ReadyPlates(const PlateController& side) {
    return PlateController::TrimToReadyOnly(side.ActivePlates());
  }
};
