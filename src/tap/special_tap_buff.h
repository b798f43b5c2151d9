#pragma once

#include "board/stats/bonus_pack.h"

// How strong and how likely a kind of tap is. Research raises both through the packs.
struct SpecialTapBuff {
  explicit SpecialTapBuff(double multiplier) : baseDamageMultiplier(multiplier) {}

  double TotalGainAddictive() const { return baseDamageMultiplier + damageGainBonus.AdditiveBonus() / 100; }
  double CurrentTriggerChance() const { return triggerChanceBonus.AdditiveBonus(); }

  double baseDamageMultiplier;
  BonusPack damageGainBonus;              // Percent.
  AddictiveBonusPack triggerChanceBonus;  // Of a hundred taps.
};
