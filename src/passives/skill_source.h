#pragma once

#include <memory>

#include "board/card/card.h"

// Who strikes with a skill, and from where. Its stats outlive the card: the waves and fires of a dead one go on.
class SkillSource {
 public:
  explicit SkillSource(const Card& card) : stats(card.SharedStats()), plate(card.CurrentPlate()) {}

  const Number& Attack() const { return stats->Attack().CurrentValue(); }
  const DamageKit& Kit() const { return stats->damageKit; }
  Plate* From() const { return plate; }

  // A share of the attack, 1 for all of it. May be critical.
  DamageInfo Roll(float share) const { return Roll(share, Kit().critChance.CurrentValue()); }
  DamageInfo Roll(float share, float critChance) const;
  DamageInfo Critical(float share) const;
  DamageInfo Plain(float share) const { return {Attack() * share, DamageType::Normal}; }

  // Hits whoever stands there ready; true when that killed it.
  bool Hit(Plate& target, DamageInfo hit) const;

 private:
  std::shared_ptr<const CardGameStats> stats;
  Plate* plate;
};
