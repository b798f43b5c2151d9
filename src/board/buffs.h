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
  virtual ~BuffMag() = default;

  int AddBuff(double value, BonusType source);
  void RemoveBuff(int id);
  void ModifyBuff(int id, double value);
  double AdditiveBonus() const { return additiveBonus; }
  virtual std::map<BonusType, double> GetAdditiveInGroup() const;  // Factors.

  Event<> BuffModified;

 protected:
  struct Buff {
    double value;
    BonusType source;
  };
  virtual double Combine() const;

  std::map<int, Buff> buffs;

 private:
  void Change(int id, std::optional<Buff> buff);

  IterId iterId;
  double additiveBonus = 0;
};

// The same, summed up.
class AdditiveBuffMag : public BuffMag {
 public:
  std::map<BonusType, double> GetAdditiveInGroup() const override;

 protected:
  double Combine() const override;
};

// One BuffMag per stat. Tells which stat has changed.
class BuffPack {
 public:
  int AddBuff(CardBuffType type, double value, BonusType source);
  void RemoveBuff(CardBuffType type, int id);
  void ModifyBuff(CardBuffType type, int id, double value);
  double GetAdditiveBonus(CardBuffType type) const;  // Percent.
  std::map<BonusType, double> GetAdditiveInGroup(CardBuffType type) const;
  void Clear();  // Drops the handlers as well.

  Event<CardBuffType> BuffModified;

 private:
  std::optional<BuffMag>& MagOf(CardBuffType type) { return mags[static_cast<size_t>(type)]; }
  const std::optional<BuffMag>& MagOf(CardBuffType type) const { return mags[static_cast<size_t>(type)]; }

  std::array<std::optional<BuffMag>, static_cast<size_t>(CardBuffType::Count)> mags;
};
