#pragma once

#include <map>

#include "core/util/iter_id.h"
#include "engine/base/event.h"
#include "engine/base/ref.h"

// One percentage that some source contributes to a number of the game. Artifacts and research derive from it.
class Bonus : public Referable {
 public:
  explicit Bonus(double value = 0) : bonus(value) {}
  virtual ~Bonus() = default;

  virtual double GetValue() const { return bonus; }
  void SetBonus(double value) { bonus = value; }

 private:
  double bonus;
};

// Collects the bonuses that act on one number. They compound; AddictiveBonusPack sums them up. The bonuses stay with
// who made them. A changed value counts from the next call on.
class BonusPack {
 public:
  virtual ~BonusPack() = default;

  int AddBonus(Bonus& bonus);
  void ModifyBonus(int id, Bonus& bonus);
  void RemoveBonus(int id);
  double AdditiveBonus() const { return additiveBonus; }  // Of all together, in percent.

  Event<> OnModified;

 protected:
  virtual double Combine() const;

  std::map<int, Ref<Bonus>> bonusList;

 private:
  void Recompute();

  IterId iterId;
  double additiveBonus = 0;
};

class AddictiveBonusPack : public BonusPack {
 protected:
  double Combine() const override;
};
