#include "board/stats/bonus_pack.h"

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
  additiveBonus = Combine();
  OnModified.Raise();
}

double BonusPack::Combine() const {
  double factor = 1;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) factor *= 1 + bonus->GetValue() / 100;
  }
  return (factor - 1) * 100;
}

double AddictiveBonusPack::Combine() const {
  double sum = 0;
  for (const auto& [id, bonus] : bonusList) {
    if (bonus) sum += bonus->GetValue();
  }
  return sum;
}
