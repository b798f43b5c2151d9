#pragma once

#include <array>
#include <limits>
#include <map>

#include "board/stats/bonus_type.h"
#include "core/util/iter_id.h"
#include "engine/base/event.h"
#include "records/ids/battle_ids.h"

inline constexpr int NoBuff = std::numeric_limits<int>::min();

// Values by id, each with its source, and what they come to together. BuffMag and AdditiveBuffMag say how.
class BuffList {
 public:
  virtual ~BuffList() = default;

  int AddBuff(double value, BonusType bonusType = BonusType::Other);
  double AdditiveBonus() const { return additiveBonus; }  // GetAdditive, kept ready.
  virtual double GetAdditive() const = 0;
  virtual BonusGroups GetAdditiveInGroup() const = 0;

 protected:
  struct Buff {
    double value;
    BonusType source;
  };
  void Remove(int id);
  void Modify(int id, double value);
  virtual void Announce() = 0;

  std::map<int, Buff> buffs;

 private:
  void Recompute();

  IterId iterId;
  double additiveBonus = 0;
};

// The percentages that act on one stat. They compound: two of +50 % make +125 %.
class BuffMag final : public BuffList {
 public:
  void RemoveBuff(int id) { Remove(id); }
  void ModifyBuff(int id, double value) { Modify(id, value); }
  double GetAdditive() const override;
  BonusGroups GetAdditiveInGroup() const override;

  Event<> BuffModified;

 private:
  void Announce() override { BuffModified.Raise(); }
};

// Values that add up, such as chances and seconds.
class AdditiveBuffMag final : public BuffList {
 public:
  void RemoveBonus(int id) { Remove(id); }
  void ModifyBonus(int id, double value) { Modify(id, value); }
  double GetAdditive() const override;
  BonusGroups GetAdditiveInGroup() const override;

  Event<> OnModified;

 private:
  void Announce() override { OnModified.Raise(); }
};

// One BuffMag per stat. Tells which stat has changed.
class BuffPack {
 public:
  int AddBuff(CardBuffType type, double value, BonusType bonusType = BonusType::Other);
  void RemoveBuff(CardBuffType type, int id);
  void ModifyBuff(CardBuffType type, int id, double value);
  double GetAdditiveBonus(CardBuffType type) const { return mags[static_cast<size_t>(type)].AdditiveBonus(); }
  BonusGroups GetAdditiveInGroup(CardBuffType type) const {
    return mags[static_cast<size_t>(type)].GetAdditiveInGroup();
  }
  void Clear();  // Drops the handlers as well.

  Event<CardBuffType> BuffModified;

 private:
  BuffMag& MagOf(CardBuffType type) { return mags[static_cast<size_t>(type)]; }

  std::array<BuffMag, static_cast<size_t>(CardBuffType::Count)> mags;
};
