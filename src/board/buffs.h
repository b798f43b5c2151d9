#pragma once

#include <array>
#include <map>
#include <optional>

#include "core/iter_id.h"
#include "engine/event.h"
#include "records/battle_ids.h"

inline constexpr int NoBuff = -2147483647 - 1;

// The percentages that act on one stat. They compound: two of +50 % make +125 %.
class BuffMag {
 public:
  int AddBuff(double value, BonusType source);
  void RemoveBuff(int id);
  void ModifyBuff(int id, double value);
  double AdditiveBonus() const { return additiveBonus; }
  std::map<BonusType, double> GetAdditiveInGroup() const;  // Factors.

  Event<> BuffModified;

 private:
  struct Buff {
    double value;
    BonusType source;
  };
  void Recompute();

  IterId iterId;
  std::map<int, Buff> buffs;
  double additiveBonus = 0;
};

// The same, summed up.
class AdditiveBuffMag {
 public:
  int AddBuff(double value, BonusType source);
  void RemoveBonus(int id);
  void ModifyBonus(int id, double value);
  double AdditiveBonus() const { return additiveBonus; }
  std::map<BonusType, double> GetAdditiveInGroup() const;

  Event<> OnModified;

 private:
  struct Buff {
    double value;
    BonusType source;
  };
  void Recompute();

  IterId iterId;
  std::map<int, Buff> buffs;
  double additiveBonus = 0;
};

// One BuffMag per stat. Tells per stat when it has changed.
class BuffPack {
 public:
  static constexpr int TypeCount = static_cast<int>(CardBuffType::Count);

  int AddBuff(CardBuffType type, double value, BonusType source);
  void RemoveBuff(CardBuffType type, int id);
  void ModifyBuff(CardBuffType type, int id, double value);
  double GetAdditiveBonus(CardBuffType type) const;  // Percent.
  std::map<BonusType, double> GetAdditiveInGroup(CardBuffType type) const;
  void Clear();  // Drops the handlers as well.

  Event<CardBuffType> BuffModified;

 private:
  std::array<std::optional<BuffMag>, TypeCount> mags;
};
