#include "artifacts/artifact_composer.h"

#include <utility>

namespace ArtifactComposer {
namespace {

using enum ArtifactId;

const std::vector<std::pair<CardFaction, std::vector<ArtifactId>>>& Pools() {
  static const std::vector<std::pair<CardFaction, std::vector<ArtifactId>>> pools = {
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

}  // namespace

const std::vector<ArtifactId>& GetFactionArtifacts(CardFaction faction) {
  static const std::vector<ArtifactId> none;
  for (const auto& [owner, artifacts] : Pools()) {
    if (owner == faction) return artifacts;
  }
  return none;
}

const std::vector<ArtifactId>& AllArtifacts() {
  static const std::vector<ArtifactId> all = [] {
    std::vector<ArtifactId> result;
    for (const auto& [faction, artifacts] : Pools()) result.insert(result.end(), artifacts.begin(), artifacts.end());
    return result;
  }();
  return all;
}

const std::vector<ArtifactId>& UniqueArtifacts() {
  static const std::vector<ArtifactId> unique = {
      AddSkorHP,  AddSkorDamage, AddCardsMaxInHand, AddDeckMaximumPendingDraw, AddDeckRefreshSpeed, AddPrestigeReward,
      AddAdsGold, TapEnable,     PizzaBoostAttack,  PizzaBoostHealth,          PizzaBoostTap,       PizzaBoostLilEvery};
  return unique;
}

}  // namespace ArtifactComposer
