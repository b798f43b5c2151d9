#pragma once

#include <map>
#include <memory>
#include <vector>

#include "board/stats/bonus_type.h"
#include "core/util/iter_id.h"
#include "engine/base/event.h"
#include "engine/base/ref.h"

// One percentage that some source contributes to a number of the game. Artifacts and research derive from it.
class Bonus : public Referable {
 public:
  explicit Bonus(BonusType type = BonusType::Other) : bonusType(type) {}
  virtual ~Bonus() = default;

  virtual double GetValue() const { return bonus; }
  virtual void SetBonus(double value) { bonus = value; }

  std::vector<double> values;  // Of its row in a table. No pack reads them.
  BonusType bonusType;
  int id = -1;  // In the pack that it was last added to. Kept by whoever adds it.

 private:
  double bonus = 0;
};

// A bonus that is nothing but a value and its source.
class SimpleBonus : public Bonus {
 public:
  using Bonus::Bonus;
  SimpleBonus(double value, BonusType type) : Bonus(type) { Bonus::SetBonus(value); }
};

// Collects the bonuses that act on one number. They compound; AddictiveBonusPack sums them up. A changed value counts
// from the next call on.
class BonusPack {
 public:
  virtual ~BonusPack() = default;

  int AddBonus(Bonus& bonus);                  // It stays with who made it, and counts only as long as it lives.
  int AddBonus(std::shared_ptr<Bonus> bonus);  // The pack keeps it until it is removed.
  void ModifyBonus(int id, Bonus& bonus);
  void RemoveBonus(int id);
  double AdditiveBonus() const { return additiveBonus; }  // Of all together, in percent, as of the last change.
  virtual double GetAdditive() const;                     // The same as of now.
  virtual BonusGroups GetAdditiveInGroup() const;

  Event<> OnModified;

 protected:
  std::map<int, Ref<Bonus>> bonusList;

 private:
  void Recompute();

  IterId iterId;
  std::map<int, std::shared_ptr<Bonus>> kept;
  double additiveBonus = 0;
};

class AddictiveBonusPack : public BonusPack {
 public:
  double GetAdditive() const override;
  BonusGroups GetAdditiveInGroup() const override;
};
