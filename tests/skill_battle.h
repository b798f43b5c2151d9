#pragma once

#include "test_battle.h"

// A battle in which nothing happens but the skills that a test casts. Every card has 1000 health, 100 attack and no
// luck.
class SkillBattle : public TestBattle {
 public:
  Card& AddOwn(CardId id, int plate, float health = 1) { return Calm(PutOwn(id, plate), health); }
  Card& AddEnemy(int plate, float health = 1, CardId id = CardId::NeuPizzaBoy) {
    return Calm(PutEnemy(id, plate), health);
  }

  // Uses one charge and lets the skill play out for so long.
  void Cast(Card& card, float seconds = 0.6f) {
    card.AddPassive(1);
    Run(seconds);
  }

  static double HealthOf(const Card& card) { return card.Stats().health.CurrentValue().ToDouble(); }
  static double MaxHealthOf(const Card& card) { return card.Stats().health.MaxValue().ToDouble(); }
  static double AttackOf(const Card& card) { return card.Stats().Attack().CurrentValue().ToDouble(); }

 private:
  static Card& Calm(Card& card, float health) {
    card.InitAttack(nullptr);
    card.Aura().RemoveBuff();
    CardGameStats& stats = card.Stats();
    stats.health = NumberValueMag(Number(1000));
    stats.damageKit = {NumberValueMag(Number(100)), ValueMag(0), ValueMag(50)};
    stats.passiveChance = ValueMag(0);
    card.SetHealthPercent(health);
    return card;
  }
};
