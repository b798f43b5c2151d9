#pragma once

#include <map>
#include <vector>

#include "core/iter_id.h"
#include "engine/event.h"
#include "engine/ref.h"
#include "records/battle_ids.h"

// One percentage that some source contributes to a number of the game. Artifacts and research derive from it.
class Bonus : public Referable {
 public:
  explicit Bonus(BonusType type = BonusType::Other, double value = 0) : bonus(value), bonusType(type) {}
  virtual ~Bonus() = default;

  BonusType Type() const { return bonusType; }
  virtual double GetValue() const { return bonus; }
  void SetBonus(double value) { bonus = value; }

  std::vector<double> values;  // The row's numbers.
  int id = -1;                 // Under which its owner last added it.

 protected:
  double bonus;
  BonusType bonusType;
};

// Collects the bonuses that act on one number. They compound; AddictiveBonusPack sums them up. The bonuses stay with
// who made them and must take themselves out before they end. A changed value counts from the next call on.
class BonusPack {
 public:
  virtual ~BonusPack() = default;

  int AddBonus(Bonus& bonus);
  void ModifyBonus(int id, Bonus& bonus);
  void RemoveBonus(int id);
  double AdditiveBonus() const { return additiveBonus; }

  virtual double GetAdditive() const;
  virtual std::map<BonusType, double> GetAdditiveInGroup() const;

  Event<> OnModified;

 protected:
  std::map<int, Ref<Bonus>> bonusList;

 private:
  void Recompute();

  IterId iterId;
  double additiveBonus = 0;
};

class AddictiveBonusPack : public BonusPack {
 public:
  double GetAdditive() const override;
  std::map<BonusType, double> GetAdditiveInGroup() const override;
};
