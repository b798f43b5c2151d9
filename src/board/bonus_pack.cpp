#include "board/bonus_pack.h"

int BonusPack::AddBonus(Bonus& bonus) {
  const int id = iterId.GetId();
  bonusList[id] = bonus;
  Recompute();
  return id;
}

void BonusPack::ModifyBonus(int id, Bonus& bonus) {
  const auto place = bonusList.find(id);
  if (place == bonusList.end()) return;
  place->second = bonus;
  Recompute();
}

void BonusPack::RemoveBonus(int id) {
  iterId.RemoveId(id);
  bonusList.erase(id);
  Recompute();
}

void BonusPack::Recompute() {
  additiveBonus = GetAdditive();
  OnModified.Raise();
}

double BonusPack::GetAdditive() const {
  double factor = 1;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) factor *= bonus->GetValue() / 100 + 1;
  }
  return (factor - 1) * 100;
}

std::map<BonusType, double> BonusPack::GetAdditiveInGroup() const {
  std::map<BonusType, double> groups;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) groups.try_emplace(bonus->Type(), 1).first->second *= bonus->GetValue() / 100 + 1;
  }
  return groups;
}

double AddictiveBonusPack::GetAdditive() const {
  double sum = 0;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) sum += bonus->GetValue();
  }
  return sum;
}

std::map<BonusType, double> AddictiveBonusPack::GetAdditiveInGroup() const {
  std::map<BonusType, double> groups;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) groups[bonus->Type()] += bonus->GetValue();
  }
  return groups;
}
