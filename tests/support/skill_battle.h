#pragma once

#include "records/ids/card_ids.h"
#include "support/test_battle.h"

using Damage = std::vector<double>;

// A battle in which nothing happens but the skills that a test casts. Every card has 1000 health, 100 attack and no
// luck.
class SkillBattle : public TestBattle {
 public:
  struct Hit {
    int plate;
    double damage;
    friend bool operator==(const Hit& a, const Hit& b) {
      return a.plate == b.plate && std::abs(a.damage - b.damage) < 1;
    }
    friend std::ostream& operator<<(std::ostream& out, const Hit& hit) {
      return out << hit.plate << ": " << hit.damage;
    }
  };

  SkillBattle() {
    Enemies().PlateDamaged.Add([this](Plate& plate, DamageInfo& hit, Plate*) {
      hits.push_back({plate.Id(), hit.value.ToDouble()});
    });
  }

  Card& AddOwn(CardId id, int plate, float health = 1) { return Calm(PutOwn(id, plate), health); }
  Card& AddEnemy(int plate, float health = 1, CardId id = CardId::NeuPizzaBoy) {
    return Calm(PutEnemy(id, plate), health);
  }

  // Uses one charge and lets the skill play out for so long.
  void Cast(Card& card, float seconds = 0.6f) {
    card.AddPassive(1);
    Run(seconds);
  }

  // In whole numbers, hit after hit.
  Damage DamageTo(int enemyPlate) const {
    Damage damage;
    for (const Hit& hit : hits) {
      if (hit.plate == enemyPlate) damage.push_back(std::round(hit.damage));
    }
    return damage;
  }

  static double HealthOf(const Card& card) { return card.Stats().health.CurrentValue().ToDouble(); }
  static double MaxHealthOf(const Card& card) { return card.Stats().health.MaxValue().ToDouble(); }
  static double AttackOf(const Card& card) { return card.Stats().Attack().CurrentValue().ToDouble(); }

  static Card& Calm(Card& card, float health) {
    card.InitAttack(nullptr);
    card.BuffHandler().RemoveBuff();
    CardGameStats& stats = card.Stats();
    stats.health = NumberValueMag(Number(1000));
    stats.damageKit = {NumberValueMag(Number(100)), ValueMag(0), ValueMag(50)};
    stats.passiveChance = ValueMag(0);
    card.SetHealthPercent(health);
    return card;
  }

  std::vector<Hit> hits;  // On the enemies.
};
