#include "board/buffs.h"

void BuffMag::Change(int id, std::optional<Buff> buff) {
  if (buff) {
    buffs[id] = *buff;
  } else {
    buffs.erase(id);
  }
  additiveBonus = Combine();
  BuffModified.Raise();
}

int BuffMag::AddBuff(double value, BonusType source) {
  const int id = iterId.GetId();
  Change(id, Buff{value, source});
  return id;
}

void BuffMag::RemoveBuff(int id) {
  iterId.RemoveId(id);
  Change(id, std::nullopt);
}

void BuffMag::ModifyBuff(int id, double value) {
  const auto place = buffs.find(id);
  if (place != buffs.end()) Change(id, Buff{value, place->second.source});
}

double BuffMag::Combine() const {
  double factor = 1;
  for (const auto& [id, buff] : buffs) factor *= 1 + buff.value / 100;
  return (factor - 1) * 100;
}

std::map<BonusType, double> BuffMag::GetAdditiveInGroup() const {
  std::map<BonusType, double> groups;
  for (const auto& [id, buff] : buffs) groups.try_emplace(buff.source, 1).first->second *= 1 + buff.value / 100;
  return groups;
}

double AdditiveBuffMag::Combine() const {
  double sum = 0;
  for (const auto& [id, buff] : buffs) sum += buff.value;
  return sum;
}

std::map<BonusType, double> AdditiveBuffMag::GetAdditiveInGroup() const {
  std::map<BonusType, double> groups;
  for (const auto& [id, buff] : buffs) groups[buff.source] += buff.value;
  return groups;
}

int BuffPack::AddBuff(CardBuffType type, double value, BonusType source) {
  std::optional<BuffMag>& mag = MagOf(type);
  if (!mag) mag.emplace();
  const int id = mag->AddBuff(value, source);
  BuffModified.Raise(type);
  return id;
}

void BuffPack::RemoveBuff(CardBuffType type, int id) {
  if (!MagOf(type)) return;
  MagOf(type)->RemoveBuff(id);
  BuffModified.Raise(type);
}

void BuffPack::ModifyBuff(CardBuffType type, int id, double value) {
  if (!MagOf(type)) return;
  MagOf(type)->ModifyBuff(id, value);
  BuffModified.Raise(type);
}

double BuffPack::GetAdditiveBonus(CardBuffType type) const { return MagOf(type) ? MagOf(type)->AdditiveBonus() : 0; }

std::map<BonusType, double> BuffPack::GetAdditiveInGroup(CardBuffType type) const {
  return MagOf(type) ? MagOf(type)->GetAdditiveInGroup() : std::map<BonusType, double>();
}

void BuffPack::Clear() {
  mags = {};
  BuffModified.Clear();
}
