#include "board/stats/buffs.h"

#include <algorithm>

namespace {

// Two debuffs beyond -100 % must not multiply to a gain.
double FactorOf(double percent) { return std::max(0.0, 1 + percent / 100); }

}  // namespace

int BuffList::AddBuff(double value, BonusType bonusType) {
  const int id = iterId.GetId();
  buffs[id] = {value, bonusType};
  Recompute();
  return id;
}

void BuffList::Remove(int id) {
  iterId.RemoveId(id);
  buffs.erase(id);
  Recompute();
}

void BuffList::Modify(int id, double value) {
  const auto place = buffs.find(id);
  if (place == buffs.end()) return;
  place->second.value = value;
  Recompute();
}

void BuffList::Recompute() {
  additiveBonus = GetAdditive();
  Announce();
}

double BuffMag::GetAdditive() const {
  double factor = 1;
  for (const auto& [id, buff] : buffs) factor *= FactorOf(buff.value);
  return (factor - 1) * 100;
}

BonusGroups BuffMag::GetAdditiveInGroup() const {
  BonusGroups groups;
  for (const auto& [id, buff] : buffs) groups.try_emplace(buff.source, 1).first->second *= FactorOf(buff.value);
  return groups;
}

double AdditiveBuffMag::GetAdditive() const {
  double sum = 0;
  for (const auto& [id, buff] : buffs) sum += buff.value;
  return sum;
}

BonusGroups AdditiveBuffMag::GetAdditiveInGroup() const {
  BonusGroups groups;
  for (const auto& [id, buff] : buffs) groups[buff.source] += buff.value;
  return groups;
}

int BuffPack::AddBuff(CardBuffType type, double value, BonusType bonusType) {
  const int id = MagOf(type).AddBuff(value, bonusType);
  BuffModified.Raise(type);
  return id;
}

void BuffPack::RemoveBuff(CardBuffType type, int id) {
  MagOf(type).RemoveBuff(id);
  BuffModified.Raise(type);
}

void BuffPack::ModifyBuff(CardBuffType type, int id, double value) {
  MagOf(type).ModifyBuff(id, value);
  BuffModified.Raise(type);
}

void BuffPack::Clear() {
  mags = {};
  BuffModified.Clear();
}
