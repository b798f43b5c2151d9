#include "modes/challenges/custom_wave_data.h"

#include <algorithm>
#include <array>
#include <set>
#include <span>

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "modes/battle/world_progress.h"
#include "modes/field_effects/field_effect_factory.h"
#include "records/ids/card_ids.h"

namespace {

// What else a table names would be shown and never paid.
constexpr std::array FirstClearKinds = {RewardKind::Gem, RewardKind::Card};
constexpr std::array DropKinds = {RewardKind::Card, RewardKind::BookNeutral, RewardKind::BookEpic,
                                  RewardKind::BookLegendary, RewardKind::BookZhuangBi};

// Reads on after a fault, so that one start names all of them.
class ChallengeReader {
 public:
  explicit ChallengeReader(const TableRow& challenge) : top(challenge) {}

  std::optional<SO_CustomWaveData> Read() {
    SO_CustomWaveData challenge;
    const KnownNames texts = TextNames(WxLocalization::ChallengeTitle);
    challenge.lkTitle = texts.Read(top, "lkTitle", top.Name());
    challenge.lkMinorTitle = top.Has("lkMinorTitle") ? texts.Read(top, "lkMinorTitle") : challenge.lkTitle + "_minor";
    challenge.lkDescription = texts.Read(top, "lkDescription", challenge.lkTitle + "_description");
    challenge.icon = PictureNames().Read(top, "icon", "");
    challenge.banner = PictureNames().Read(top, "banner", "");
    challenge.cost = top.Int("cost", 0);
    Require(challenge.cost >= 0, top, "cost", "must not be negative");
    challenge.lockUpgrades = top.Bool("lockUpgrades", false);
    challenge.lockTap = top.Bool("lockTap", false);
    for (const TableRow& row : OptionalRows(top, "firstClearRewards"))
      challenge.firstClearRewards.push_back(Prize(row, FirstClearKinds));
    challenge.meantForStage = top.Int("meantForStage", 0);
    challenge.data = Script();
    challenge.bgmId =
        top.Enum<AudioId>("bgmId", SO_WorldProgress::Instance().GetWorldData(challenge.data.worldId).normal.music);
    if (top.Has("extraValue")) challenge.extraValue = top.Numbers("extraValue", {.most = 1e6});
    return isPlayable ? std::optional(std::move(challenge)) : std::nullopt;
  }

 private:
  static std::vector<TableRow> OptionalRows(const TableRow& row, std::string_view field) {
    return row.Has(field) ? row.Rows(field) : std::vector<TableRow>{};
  }

  void Require(bool holds, const TableRow& row, std::string_view field, std::string_view trouble) {
    if (holds) return;
    row.Complain(field, trouble);
    isPlayable = false;
  }

  template <class T>
  T Positive(T value, const TableRow& row, std::string_view field, int most = 9999) {
    const bool isInRange = value > 0 && value <= static_cast<T>(most);
    Require(isInRange, row, field, "must be more than 0 and at most " + std::to_string(most));
    return isInRange ? value : 1;
  }

  double Factor(const TableRow& row, std::string_view field) {
    return Positive(row.Double(field, 1), row, field, 1'000'000);
  }

  Reward Prize(const TableRow& row, std::span<const RewardKind> paid) {
    const std::optional<Reward> reward = ReadReward(row);
    isPlayable &= reward.has_value();
    if (reward) Require(std::ranges::count(paid, reward->kind) > 0, row, "type", "is never paid here");
    return reward.value_or(Reward{});
  }

  CustomWaveData Script() {
    CustomWaveData script;
    script.worldId = top.Int("worldId");
    Require(!SO_WorldProgress::Instance().GetWorldData(script.worldId).normal.picture.empty(), top, "worldId",
            "is no world of modes/worlds.json");
    script.playerLevel = Positive(top.Int("playerLevel"), top, "playerLevel");
    script.challengeTime = Positive(top.Float("challengeTime"), top, "challengeTime");
    for (const TableRow& row : OptionalRows(top, "rewards")) {
      const double chance = row.Double("chance");
      Require(chance >= 0 && chance <= 100, row, "chance", "must be from 0 to 100");
      script.rewards.push_back({chance, Prize(row, DropKinds)});
    }
    enemyLevel = Positive(top.Int("enemyLevel", 1), top, "enemyLevel");
    statsFactor = Factor(top, "statsFactor");
    healthFactor = Factor(top, "healthFactor");
    for (const TableRow& row : OptionalRows(top, "waves")) {
      const int times = Positive(row.Int("times", 1), row, "times");
      script.waves.insert(script.waves.end(), static_cast<size_t>(times), Wave(row));
    }
    Require(!script.waves.empty(), top, "waves", "needs at least one wave");
    return script;
  }

  CustomWave Wave(const TableRow& row) {
    CustomWave wave{.bossHealthMultiplier = Factor(row, "bossHealthMultiplier"),
                    .summonStatsFactor = statsFactor * Factor(row, "summonStatsFactor")};
    wave.healthFactor = healthFactor;
    if (row.Has("effects")) wave.effectsPair = Effects(row.Row("effects"));
    const int level = enemyLevel - row.Int("levelsBelow", {.least = -999}, 0);
    Require(level > 0, row, "levelsBelow", "leaves no level");
    std::set<std::pair<int, int>> taken;
    for (const TableRow& card : OptionalRows(row, "cards")) {
      const CustomCardPlacement& placed = wave.cardPlacements.emplace_back(Placement(card, level));
      Require(taken.emplace(placed.rowId, placed.colId).second, card, "at", "is a plate that is taken already");
    }
    Require(!wave.cardPlacements.empty(), row, "cards", "needs at least one card");
    return wave;
  }

  std::vector<FieldEffectsPair> Effects(const TableRow& levels) {
    std::vector<FieldEffectsPair> effects;
    for (const std::string& name : levels.FieldNames()) {
      const FieldEffectId id = FromName<FieldEffectId>(name).value_or(FieldEffectId::None);
      const FieldEffectTemplate* known = FieldEffectFactory::Instance().GetFieldEffect(id);
      Require(known, levels, name, "is no field effect");
      effects.push_back({id, Positive(levels.Int(name), levels, name)});
      Require(!known || effects.back().level <= known->maxLevel, levels, name, "is above the effect's highest level");
    }
    return effects;
  }

  CustomCardPlacement Placement(const TableRow& row, int level) {
    const CardId id = row.Enum<CardId>("card");
    Require(CardFactory::Instance().Find(id), row, "card", "is no card of the catalogue");
    const Vec2 at = row.Point("at");
    const int rowId = static_cast<int>(at.x), colId = static_cast<int>(at.y);
    Require(GameConstantData::HasPlate(rowId, colId), row, "at", "is no plate");
    return {.id = id,
            .level = level,
            .statsFactor = statsFactor * Factor(row, "statsFactor"),
            .rowId = rowId,
            .colId = colId,
            .upgradeLevel = Positive(row.Int("upgradeLevel", 1), row, "upgradeLevel")};
  }

  const TableRow& top;
  int enemyLevel = 1;
  double statsFactor = 1;
  double healthFactor = 1;
  bool isPlayable = true;
};

std::string Localized(const std::string& term) {
  return WxLocalization::GetValue(WxLocalization::ChallengeTitle + term);
}

}  // namespace

std::string SO_CustomWaveData::GetLocalizedTitle() const { return Localized(lkTitle); }
std::string SO_CustomWaveData::GetLocalizedMinorTitle() const { return Localized(lkMinorTitle); }
std::string SO_CustomWaveData::GetLocalizedDescription() const { return Localized(lkDescription); }

std::vector<FieldEffectsPair> SO_CustomWaveData::FieldEffects() const {
  std::vector<FieldEffectsPair> all;
  for (const CustomWave& wave : data.waves) {
    for (const FieldEffectsPair& effect : wave.effectsPair) {
      const auto known = std::ranges::find(all, effect.id, &FieldEffectsPair::id);
      if (known == all.end()) {
        all.push_back(effect);
      } else {
        known->level = std::max(known->level, effect.level);
      }
    }
  }
  return all;
}

std::optional<SO_CustomWaveData> ReadCustomWaveData(const TableRow& row) { return ChallengeReader(row).Read(); }

std::optional<SO_CustomWaveData> ReadRewardedChallenge(const TableRow& row) {
  std::optional<SO_CustomWaveData> challenge = ReadCustomWaveData(row);
  if (!challenge) return std::nullopt;
  const std::optional<ChallengeId> id = FromName<ChallengeId>(row.Name());
  const bool isKnown = id && HasName(*id);
  const std::vector<Reward>& first = challenge->firstClearRewards;
  const bool paysGems = !first.empty() && first.front().kind == RewardKind::Gem;
  if (!isKnown) row.Complain(row.Name(), "is no name under which a win can be remembered");
  if (!paysGems) row.Complain("firstClearRewards", "must begin with gems");
  if (!isKnown || !paysGems) return std::nullopt;
  challenge->id = *id;
  return challenge;
}
