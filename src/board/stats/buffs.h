#pragma once

#include <array>
#include <map>

#include "core/util/iter_id.h"
#include "engine/base/event.h"
#include "records/ids/battle_ids.h"

inline constexpr int NoBuff = -2147483647 - 1;

// The percentages that act on one stat. They compound: two of +50 % make +125 %.
class BuffMag {
 public:
  virtual ~BuffMag() = default;

  int AddBuff(double value);
  void RemoveBuff(int id);
  void ModifyBuff(int id, double value);
  double AdditiveBonus() const { return additiveBonus; }  // Of all together, in percent.

  Event<> BuffModified;

 protected:
  virtual double Combine() const;

  std::map<int, double> buffs;

 private:
  void Recompute();

  IterId iterId;
  double additiveBonus = 0;
};

// The same, summed up.
class AdditiveBuffMag : public BuffMag {
 protected:
  double Combine() const override;
};

// One BuffMag per stat. Tells which stat has changed.
class BuffPack {
 public:
  int AddBuff(CardBuffType type, double value);
  void RemoveBuff(CardBuffType type, int id);
  void ModifyBuff(CardBuffType type, int id, double value);
  double GetAdditiveBonus(CardBuffType type) const { return mags[static_cast<size_t>(type)].AdditiveBonus(); }
  void Clear();  // Drops the handlers as well.

  Event<CardBuffType> BuffModified;

 private:
  BuffMag& MagOf(CardBuffType type) { return mags[static_cast<size_t>(type)]; }

  std::array<BuffMag, static_cast<size_t>(CardBuffType::Count)> mags;
};
