#include "board/stats/buffs.h"

int BuffMag::AddBuff(double value) {
  const int id = iterId.GetId();
  buffs[id] = value;
  Recompute();
  return id;
}

void BuffMag::RemoveBuff(int id) {
  iterId.RemoveId(id);
  buffs.erase(id);
  Recompute();
}

void BuffMag::ModifyBuff(int id, double value) {
  const auto place = buffs.find(id);
  if (place == buffs.end()) return;
  place->second = value;
  Recompute();
}

void BuffMag::Recompute() {
  additiveBonus = Combine();
  BuffModified.Raise();
}

double BuffMag::Combine() const {
  double factor = 1;
  for (const auto& [id, value] : buffs) factor *= 1 + value / 100;
  return (factor - 1) * 100;
}

double AdditiveBuffMag::Combine() const {
  double sum = 0;
  for (const auto& [id, value] : buffs) sum += value;
  return sum;
}

int BuffPack::AddBuff(CardBuffType type, double value) {
  const int id = MagOf(type).AddBuff(value);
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
