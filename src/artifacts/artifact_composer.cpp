#include "artifacts/artifact_composer.h"

#include <algorithm>
#include <span>
#include <utility>

#include "core/constants/game_constant_data.h"
#include "core/util/rngsus.h"
#include "data/player.h"
#include "engine/base/random.h"

namespace ArtifactComposer {
namespace {

using enum ArtifactId;

const std::vector<std::pair<CardFaction, Ids>>& Pools() {
  static const std::vector<std::pair<CardFaction, Ids>> pools = {
      {CardFaction::Factionless,
       {AddTapDamage,
        AddTapCritDamage,
        AddTapCritChance,
        AddSkorCritDamage,
        AddSkorCritChance,
        AddSkorBrainsGain,
        AddBrainGainByArtifactOwned,
        AddBrainGainByStageId,
        AddBrainGainSameUpgradeCost,
        DecreaseBrainRequiredLvlUp,
        SubtractEnemyHP,
        SubtractEnemyAttack,
        AddSkorDamageBasedOnAmount,
        AddSkorBossBrainsGain,
        AddAllBrainsGain,
        AddTapDamageByStageId,
        AddSkorHPByStageId,
        AddSkorHPByArtifactOwned,
        AddSkorHPAtFrontline,
        AddSkorDamageAtFrontline,
        AddSkorHPAtBackline,
        AddSkorDamageAtBackline,
        AddSkorHPIfMoreThan,
        AddSkorDamageIfMoreThan,
        AddAttackIf3SameFactionFriend,
        AddHealthIf3SameFactionFriend,
        RubbishArtifact,
        AddTapDamageAndCriticalDamage,
        AddTapDamageForEachFriend,
        AddTapDamageForEachArtifact,
        OverhelmTapDamage,
        TapBoostForNewbie,
        AddBossTimer,
        DoubleSkill,
        AddSkorDamageIfNoHandCount,
        AddEpicSkorDamagaHP,
        AddLegendarySkorHPEachNeutral,
        AddZhuangBiSkorDamagaIfOnlyOne,
        AddAssassinDamageDoubleAtt,
        AddAssassinDamageCritChance}},
      {CardFaction::Neighbourhood, {}},
      {CardFaction::Laut,
       {LautAutoDamageAll, LautAddTapDamageByCount, LautAdditionalPassive, LautAddSkorHpByHandCount,
        LautAddTapDamageByHandCount, LautAddSkorDamageByHandCount, LautAddAttackHealthByEachFood}},
      {CardFaction::Hawaii,
       {HawaiiAddFireHealthIfNoWater, HawaiiAddFireAttackIfNoWater, HawaiiAddWaterHealth, HawaiiAddWaterAttack,
        HawaiiAddTapDmgAndCritDmgForSkorvinCount, HawaiiAddTapDmgForEachHawaiiArtifact,
        HawaiiSpawnOilWhenStackFireHawaii}},
      {CardFaction::Seabie,
       {SeabieSpawnWhirlpoolStackSeabie, SeabieNonWaterNeutralStackDrawCard, SeabieAddBrainGainByNeutralCount,
        SeabieAddTapDamageByEachWaterAquatic, SeabieAddTapCriticalByAquaticFriend, SeabieWaterAquaticAdditionalPassive,
        SeabieAddAttackAllWaterAquatic}},
      {CardFaction::Eggy,
       {EggyAddMummyHealth, EggyAddMummyAttack, EggyAddNonMummyDamageForEachMummy, EggyAddNonMummyEggyStatIfNoMummy,
        EggyAddTapDamageForEachMummy, EggyAddTapCriticalDamageForEggyHand, EggyAddSummonAttackHealth}},
  };
  return pools;
}

constexpr ArtifactId StarterArtifacts[] = {AddSkorBrainsGain,
                                           AddAllBrainsGain,
                                           AddSkorDamageAtFrontline,
                                           AddSkorHPAtFrontline,
                                           AddSkorDamageAtBackline,
                                           AddSkorDamageIfMoreThan,
                                           AddSkorHPIfMoreThan,
                                           AddSkorDamageIfNoHandCount,
                                           AddTapDamage,
                                           AddTapDamageAndCriticalDamage,
                                           AddEpicSkorDamagaHP,
                                           RubbishArtifact};
constexpr ArtifactId MilestoneOnlyArtifacts[] = {
    AddSkorHP,           AddSkorDamage,     AddCardsMaxInHand, AddDeckMaximumPendingDraw,
    AddDeckRefreshSpeed, AddPrestigeReward, AddAdsGold,        TapEnable};
constexpr ArtifactId PizzaBoosts[] = {PizzaBoostAttack, PizzaBoostHealth, PizzaBoostTap, PizzaBoostLilEvery};

bool Holds(std::span<const ArtifactId> list, ArtifactId id) { return std::ranges::find(list, id) != list.end(); }

void Append(Ids& list, std::span<const ArtifactId> more) { list.insert(list.end(), more.begin(), more.end()); }

Ids Without(std::span<const ArtifactId> list, const Ids& owned) {
  Ids rest(list.begin(), list.end());
  std::erase_if(rest, [&](ArtifactId id) { return Holds(owned, id); });
  return rest;
}

}  // namespace

const Ids& GetFactionArtifacts(CardFaction faction) {
  static const Ids none;
  for (const auto& [owner, artifacts] : Pools()) {
    if (owner == faction) return artifacts;
  }
  return none;
}

const Ids& AllArtifacts() {
  static const Ids all = [] {
    Ids result;
    for (const auto& [faction, artifacts] : Pools()) Append(result, artifacts);
    return result;
  }();
  return all;
}

const Ids& FourFactionArtifacts() {
  static const Ids artifacts = {AddSkorHPIf4DiffFactionFren, AddSkorDamageIf4DiffFactionFren};
  return artifacts;
}

const Ids& UniqueArtifacts() {
  static const Ids unique = [] {
    Ids result;
    Append(result, MilestoneOnlyArtifacts);
    Append(result, PizzaBoosts);
    return result;
  }();
  return unique;
}

Ids CraftableArtifacts() {
  const int bestIndex = Player().Data().maxEndlessIndex;
  const auto isOpen = [&](CardFaction faction) {
    return faction == CardFaction::Factionless || bestIndex >= GameConstantData::GetWorldUnlockIndex(faction);
  };
  Ids craftable;
  for (const auto& [faction, artifacts] : Pools()) {
    if (isOpen(faction)) Append(craftable, artifacts);
  }
  if (isOpen(CardFaction::Laut)) Append(craftable, FourFactionArtifacts());
  return craftable;
}

int TotalCraftableArtifactsCount() { return static_cast<int>(CraftableArtifacts().size()); }

int TotalMilestoneArtifactsCount() { return std::size(MilestoneOnlyArtifacts); }

int TotalUniqueArtifactsCount() { return static_cast<int>(UniqueArtifacts().size()); }

int TotalArtifactsCount() { return static_cast<int>(AllArtifacts().size()) + TotalUniqueArtifactsCount(); }

bool IsMilestoneArtifact(ArtifactId id) { return Holds(MilestoneOnlyArtifacts, id); }

bool IsUniqueArtifact(ArtifactId id) { return Holds(UniqueArtifacts(), id); }

bool IsUpgradableArtifact(ArtifactId id) { return !Holds(PizzaBoosts, id); }

ArtifactId CraftNewArtifact(const Ids& owned) {
  if (const ArtifactId starter = CheckArtifactPityTimer(owned); starter != Undefined) return starter;
  const Ids candidates = Without(CraftableArtifacts(), owned);
  if (candidates.empty()) return Undefined;
  return candidates[static_cast<size_t>(RNGsus::RandomInteger(0, static_cast<int>(candidates.size())))];
}

ArtifactId CheckArtifactPityTimer(const Ids& owned) {
  constexpr int TooFewStarters = 4;  // With no more than these, the next craft is a starter too.
  return CheckStarterArtifactPityTimer(owned, TooFewStarters);
}

ArtifactId CheckStarterArtifactPityTimer(const Ids& owned, int minRequirement) {
  const Ids missing = Without(StarterArtifacts, owned);
  const bool hasEnough = std::ssize(StarterArtifacts) - std::ssize(missing) > minRequirement;
  return hasEnough || missing.empty() ? Undefined : Random::Game().Pick(missing);
}

// The price doubles for ten crafts, then grows with the square of their number.
int GetCraftCost(int index) {
  if (index < 10) return index < 0 ? 0 : 1 << index;
  const auto triangle = [](int side) { return side * (side + 1) / 2 - 6; };
  const int half = (index - 4) / 2;
  return (triangle(half) + triangle(index - 4 - half)) * 100 + std::max(index - 32, 0) * 2000 + 800;
}

int GetActualCraftCount(const Ids& owned) { return static_cast<int>(Without(owned, UniqueArtifacts()).size()); }

int GetActualCraftCost(const Ids& owned) { return GetCraftCost(GetActualCraftCount(owned)); }

}  // namespace ArtifactComposer
