#pragma once

#include "artifacts/artifact_effect.h"
#include "board/stats/pack_entries.h"

// The numbers of a battle that collect bonuses. Brains and the boss's time are those of the endless run.
enum class Pack {
  TapDamage,
  TapCritDamage,
  TapCritChance,
  AutoTaps,
  CardDamage,
  CardHealth,
  CardCritDamage,
  CardCritChance,
  EnemyDamage,
  EnemyHealth,
  RefillSeconds,
  BossSeconds,
  Brains,
  BossBrains,
  AdBrains,
  LevelPrice,
};

// An artifact that keeps its value in some packs of the battle, as far as the battle has them.
class PackBonus : public ArtifactEffect {
 public:
  PackBonus(CostLine costs, std::vector<Pack> joined) : ArtifactEffect(std::move(costs)), packs(std::move(joined)) {}

  void RecalBonus() override;
  void Remove() override;

 protected:
  void Attach() override;
  virtual void Follow() {}                 // Listens to what changes the count.
  virtual int Count() const { return 1; }  // How many times the value of its level counts now.

 private:
  void Join(Pack pack);
  template <class Owner, class Member>
  void Join(Member pack);

  std::vector<Pack> packs;
  PackEntries entries{*this};
};
