// Artifacts that add so much for each level, whatever happens.

#include "artifacts/effects/artifact_constants.h"
#include "artifacts/effects/pack_bonus.h"

namespace {

using enum Pack;

// Takes its percentage off.
class PackMalus : public PackBonus {
 public:
  using PackBonus::PackBonus;

 private:
  // Minus one in place of a count turns the gain into a loss of the same size: a level value of 20
  // works as -20. Subclasses therefore keep positive values and need no sign of their own.
  int Count() const override { return -1; }
};

// --- Taps

struct ArtEff_000001_AddTapDamage final : PackBonus {
  // Like the other structs in this file, it only picks a cost line and the packs to raise. It
  // holds no state and listens to nothing itself.
  ArtEff_000001_AddTapDamage() : PackBonus(cost::Linear(), {TapDamage}) {}
};

struct ArtEff_000002_AddTapCritDamage final : PackBonus {
  ArtEff_000002_AddTapCritDamage() : PackBonus(cost::Linear(), {TapCritDamage}) {}
};

struct ArtEff_000003_AddTapCritChance final : PackBonus {
  // The chance follows the PowersOfTwo cost line, while the tap damage and tap critical damage
  // artifacts above use the linear one.
  ArtEff_000003_AddTapCritChance() : PackBonus(cost::PowersOfTwo(), {TapCritChance}) {}
};

struct ArtEff_000200_AddTapDamageAndCriticalDamage final : PackBonus {
  // One level raises both packs, the same two that AddTapDamage and AddTapCritDamage raise singly.
  // The chance of a critical tap is left as it is.
  ArtEff_000200_AddTapDamageAndCriticalDamage() : PackBonus(cost::Linear(), {TapDamage, TapCritDamage}) {}
};

struct ArtEff_000205_AddAutoTapCount final : PackBonus {
  // Raises a number of taps rather than their strength, and uses the cubic cost line for it.
  ArtEff_000205_AddAutoTapCount() : PackBonus(cost::Cubic(), {AutoTaps}) {}
};

struct ArtEff_000207_TapBoostForNewbie final : PackBonus {
  // Feeds the same two packs as AddTapDamageAndCriticalDamage, so only the id and the cost line,
  // flat here, set the two apart.
  ArtEff_000207_TapBoostForNewbie() : PackBonus(cost::Flat(3), {TapDamage, TapCritDamage}) {}
};

// --- Cards

struct ArtEff_000000_AddAllDamage final : PackBonus {
  // Covers the damage of taps and cards alike. Critical damage has packs of its own and is not
  // raised directly.
  ArtEff_000000_AddAllDamage() : PackBonus(cost::Linear(2), {TapDamage, CardDamage}) {}
};

struct ArtEff_000004_AddSkorDamage final : PackBonus {
  ArtEff_000004_AddSkorDamage() : PackBonus(cost::Linear(), {CardDamage}) {}
};

struct ArtEff_000005_AddSkorCritDamage final : PackBonus {
  ArtEff_000005_AddSkorCritDamage() : PackBonus(cost::Linear(), {CardCritDamage}) {}
};

struct ArtEff_000006_AddSkorCritChance final : PackBonus {
  // Uses the same cost line as the critical chance of taps, but feeds the pack for cards, so
  // neither chance raises the other.
  ArtEff_000006_AddSkorCritChance() : PackBonus(cost::PowersOfTwo(), {CardCritChance}) {}
};

struct ArtEff_000023_AddSkorHP final : PackBonus {
  ArtEff_000023_AddSkorHP() : PackBonus(cost::Linear(), {CardHealth}) {}
};

struct ArtEff_000008_SubtractEnemyHP final : PackMalus {
  // Built on PackMalus, so a higher level means less enemy health. On PackBonus the same line
  // would make the enemies stronger.
  ArtEff_000008_SubtractEnemyHP() : PackMalus(cost::Linear(20), {EnemyHealth}) {}
};

struct ArtEff_000009_SubtractEnemyAttack final : PackMalus {
  // Also a malus, on what the enemies deal. It leaves their health to SubtractEnemyHP.
  ArtEff_000009_SubtractEnemyAttack() : PackMalus(cost::Linear(20), {EnemyDamage}) {}
};

// --- Time and brains

struct ArtEff_000010_AddBossTimer final : PackBonus {
  // A gain in seconds for the boss fight, so it is a bonus and not a malus.
  ArtEff_000010_AddBossTimer() : PackBonus(cost::Linear(15), {BossSeconds}) {}
};

struct ArtEff_000013_AddDeckRefreshSpeed final : PackBonus {
  ArtEff_000013_AddDeckRefreshSpeed() : PackBonus(cost::Cubic(), {RefillSeconds}) {}
};

struct ArtEff_000015_AddAdsGold final : PackBonus {
  // Raises only the brains from ads; those from ordinary and boss fights have packs of their own.
  ArtEff_000015_AddAdsGold() : PackBonus(cost::Linear(), {AdBrains}) {}
};

struct ArtEff_000020_AddAllBrainsGain final : PackBonus {
  // Lists the three brain packs one by one. A new kind of brain income would have to be added here
  // to be included.
  ArtEff_000020_AddAllBrainsGain() : PackBonus(cost::Linear(3), {Brains, BossBrains, AdBrains}) {}
};

struct ArtEff_000021_AddSkorBrainsGain final : PackBonus {
  ArtEff_000021_AddSkorBrainsGain() : PackBonus(cost::Linear(), {Brains}) {}
};

struct ArtEff_000022_AddSkorBossBrainsGain final : PackBonus {
  ArtEff_000022_AddSkorBossBrainsGain() : PackBonus(cost::Linear(), {BossBrains}) {}
};

struct ArtEff_000038_AddBrainGainSameUpgradeCost final : PackBonus {
  // Leaves out AdBrains, which AddAllBrainsGain includes, and uses a flat cost line.
  ArtEff_000038_AddBrainGainSameUpgradeCost() : PackBonus(cost::Flat(4), {Brains, BossBrains}) {}
};

struct ArtEff_000039_DecreaseBrainRequiredLvlUp final : PackMalus {
  // The price of a level is something to bring down, hence the malus: a bonus here would make
  // levels dearer.
  ArtEff_000039_DecreaseBrainRequiredLvlUp() : PackMalus(cost::Linear(10), {LevelPrice}) {}
};

// --- From the pizza shop

struct ArtEff_020000_PizzaBoostAttack final : PackBonus {
  // Feeds the same pack as AddSkorDamage under an id of its own, so the two are separate artifacts
  // with separate levels.
  ArtEff_020000_PizzaBoostAttack() : PackBonus(cost::Linear(), {CardDamage}) {}
};

struct ArtEff_020001_PizzaBoostHealth final : PackBonus {
  ArtEff_020001_PizzaBoostHealth() : PackBonus(cost::Linear(), {CardHealth}) {}
};

struct ArtEff_020002_PizzaBoostTap final : PackBonus {
  ArtEff_020002_PizzaBoostTap() : PackBonus(cost::Linear(), {TapDamage}) {}
};

struct ArtEff_020003_PizzaBoostLilEvery final : PackBonus {
  // Joins the packs of the three pizza artifacts above; a change to one of those lists is not
  // picked up here.
  ArtEff_020003_PizzaBoostLilEvery() : PackBonus(cost::Linear(), {CardDamage, CardHealth, TapDamage}) {}
};

}  // namespace

// Pairs each id with its struct by hand. Since the structs look so much alike, a wrong pairing
// still compiles and would quietly raise the wrong pack. Ids of other families give null.
std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeFlatBonus(ArtifactId id) {
  switch (id) {
    case ArtifactId::AddTapDamage:
      return std::make_unique<ArtEff_000001_AddTapDamage>();
    case ArtifactId::AddTapCritDamage:
      return std::make_unique<ArtEff_000002_AddTapCritDamage>();
    case ArtifactId::AddTapCritChance:
      return std::make_unique<ArtEff_000003_AddTapCritChance>();
    case ArtifactId::AddTapDamageAndCriticalDamage:
      return std::make_unique<ArtEff_000200_AddTapDamageAndCriticalDamage>();
    case ArtifactId::AddAutoTapCount:
      return std::make_unique<ArtEff_000205_AddAutoTapCount>();
    case ArtifactId::TapBoostForNewbie:
      return std::make_unique<ArtEff_000207_TapBoostForNewbie>();
    case ArtifactId::AddAllDamage:
      return std::make_unique<ArtEff_000000_AddAllDamage>();
    case ArtifactId::AddSkorDamage:
      return std::make_unique<ArtEff_000004_AddSkorDamage>();
    case ArtifactId::AddSkorCritDamage:
      return std::make_unique<ArtEff_000005_AddSkorCritDamage>();
    case ArtifactId::AddSkorCritChance:
      return std::make_unique<ArtEff_000006_AddSkorCritChance>();
    case ArtifactId::AddSkorHP:
      return std::make_unique<ArtEff_000023_AddSkorHP>();
    case ArtifactId::SubtractEnemyHP:
      return std::make_unique<ArtEff_000008_SubtractEnemyHP>();
    case ArtifactId::SubtractEnemyAttack:
      return std::make_unique<ArtEff_000009_SubtractEnemyAttack>();
    case ArtifactId::AddBossTimer:
      return std::make_unique<ArtEff_000010_AddBossTimer>();
    case ArtifactId::AddDeckRefreshSpeed:
      return std::make_unique<ArtEff_000013_AddDeckRefreshSpeed>();
    case ArtifactId::AddAdsGold:
      return std::make_unique<ArtEff_000015_AddAdsGold>();
    case ArtifactId::AddAllBrainsGain:
      return std::make_unique<ArtEff_000020_AddAllBrainsGain>();
    case ArtifactId::AddSkorBrainsGain:
      return std::make_unique<ArtEff_000021_AddSkorBrainsGain>();
    case ArtifactId::AddSkorBossBrainsGain:
      return std::make_unique<ArtEff_000022_AddSkorBossBrainsGain>();
    case ArtifactId::AddBrainGainSameUpgradeCost:
      return std::make_unique<ArtEff_000038_AddBrainGainSameUpgradeCost>();
    case ArtifactId::DecreaseBrainRequiredLvlUp:
      return std::make_unique<ArtEff_000039_DecreaseBrainRequiredLvlUp>();
    case ArtifactId::PizzaBoostAttack:
      return std::make_unique<ArtEff_020000_PizzaBoostAttack>();
    case ArtifactId::PizzaBoostHealth:
      return std::make_unique<ArtEff_020001_PizzaBoostHealth>();
    case ArtifactId::PizzaBoostTap:
      return std::make_unique<ArtEff_020002_PizzaBoostTap>();
    case ArtifactId::PizzaBoostLilEvery:
      return std::make_unique<ArtEff_020003_PizzaBoostLilEvery>();
    default:
      return nullptr;
  }
}
