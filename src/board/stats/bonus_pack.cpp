#include "board/stats/bonus_pack.h"

int BonusPack::AddBonus(Bonus& bonus) {
  const int id = iterId.GetId();
  bonusList[id] = bonus;
  Recompute();
  return id;
}

int BonusPack::AddBonus(std::shared_ptr<Bonus> bonus) {
  const int id = AddBonus(*bonus);
  kept[id] = std::move(bonus);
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
  kept.erase(id);
  Recompute();
}

void BonusPack::Recompute() {
  additiveBonus = GetAdditive();
  OnModified.Raise();
}

double BonusPack::GetAdditive() const {
  double factor = 1;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) factor *= 1 + bonus->GetValue() / 100;
  }
  return (factor - 1) * 100;
}

BonusGroups BonusPack::GetAdditiveInGroup() const {
  BonusGroups groups;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) groups.try_emplace(bonus->bonusType, 1).first->second *= 1 + bonus->GetValue() / 100;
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

BonusGroups AddictiveBonusPack::GetAdditiveInGroup() const {
  BonusGroups groups;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) groups[bonus->bonusType] += bonus->GetValue();
  }
  return groups;
}
