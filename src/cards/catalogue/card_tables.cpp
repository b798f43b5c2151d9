#include "cards/catalogue/card_tables.h"

#include <algorithm>
#include <map>
#include <set>

#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/skill_fields.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

using enum CardId;

// Of percentages, seconds and counts. Skills count some things by them, one by one.
constexpr Limits AmountLimits{.least = -10'000, .most = 10'000};
constexpr double LargestStat = 1e9;

struct Skill {
  CardPassiveData passive;
  CardUpgradePointPack points;
  int levels = 0;
};

using LevelSteps = std::map<std::string, std::vector<CardUpgradeData>>;

// A row whose fields are members of an enumeration: {"Attack": 12, "Health": 8}.
template <class E>
std::vector<std::pair<E, float>> NumbersByName(const TableRow& row, Limits limits = AmountLimits) {
  std::vector<std::pair<E, float>> numbers;
  for (const std::string& name : row.FieldNames()) {
    if (const std::optional<E> member = FromName<E>(name))
      numbers.emplace_back(*member, row.Float(name, limits));
    else
      row.Complain(name, "is no known name, left out");
  }
  return numbers;
}

CardPassiveData ReadPassive(const TableRow& row, const SkillFields& fields) {
  CardPassiveData passive;
  passive.lkPassiveDescription = row.Name();
  passive.basePassiveChance = row.Float("chance", {.least = 0, .most = 100});
  passive.basePassiveTime = row.Float("seconds", {.least = 0.01, .most = AmountLimits.most});
  const TableRow values = row.Row("values");
  for (const std::string_view name : fields.values) passive.values.push_back(values.Float(name, AmountLimits));
  return passive;
}

CardUpgradePointPack ReadPoints(const TableRow& row, const SkillFields& fields) {
  CardUpgradePointPack pack;
  const TableRow points = row.Row("points");
  for (const std::string_view name : fields.points)
    pack.upgradePoints.push_back({std::string(name), points.Float(name, AmountLimits)});
  return pack;
}

Skill ReadSkill(CardId id, const TableRow& row) {
  const std::optional<SkillFields> fields = SkillFieldsHook()(id);
  if (!fields) {
    row.Complain("card", CardIdentity::IsFriend(id) ? "has no class in src/passives/enum_to_class.cpp"
                                                    : "is a card without a skill");
    return {};
  }
  TextNames(WxLocalization::CardPassiveDesc).Check(row, "card", row.Name());
  return {ReadPassive(row, *fields), ReadPoints(row, *fields), row.Int("levels")};
}

std::map<CardId, Skill> ReadSkills(const Table& table) {
  std::map<CardId, Skill> skills;
  for (const TableRow& row : table) {
    const CardId id = row.Enum<CardId>("card");
    if (id == Undefined) continue;
    if (!skills.emplace(id, ReadSkill(id, row)).second) row.Complain("card", "has two rows, using the first");
  }
  return skills;
}

LevelSteps ReadLevelSteps(const Table& table) {
  LevelSteps tracks;
  for (const TableRow& row : table)
    for (const TableRow& step : row.Rows("steps"))
      for (const auto& [type, value] : NumbersByName<CardUpgradeType>(step))
        tracks[row.Name()].push_back({type, value, {}});
  return tracks;
}

// Steps for a skill level that the card does not have fall out, and the later ones move up.
CardUpgradePack StepsOf(const TableRow& row, const LevelSteps& tracks, int skillLevels) {
  const auto track = tracks.find(row.Text("steps"));
  if (track == tracks.end()) {
    row.Complain("steps", "is no row of the level steps, using none");
    return {};
  }
  CardUpgradePack pack;
  for (CardUpgradeData step : track->second) {
    if (step.type == CardUpgradeType::PassiveLevel) {
      if (step.value > skillLevels) continue;
      step.lkDescription = row.Name() + "_" + std::to_string(static_cast<int>(step.value));
    }
    pack.data.push_back(std::move(step));
  }
  return pack;
}

BuffGig ReadAura(const TableRow& row) {
  if (!row.Has("aura")) return {};
  const TableRow aura = row.Row("aura");
  BuffGig gig{aura.Enums<AffectDirection>("reaches"), {}};
  for (const auto& [type, value] : NumbersByName<CardBuffType>(aura.Row("buffs"))) gig.buffs.push_back({type, value});
  return gig;
}

CardDataPair ReadCard(const TableRow& row, const std::map<CardId, Skill>& skills, const LevelSteps& tracks) {
  CardDataPair card;
  card.key = row.Enum<CardId>("card");
  card.faction = row.Enum<CardFaction>("faction");
  card.role = row.Enum<CardRole>("role");
  card.rarity = row.Enum<CardRarity>("rarity");
  card.gender = row.Enum<Gender>("gender");
  card.info.lkCharName = row.Name();
  if (card.key != Undefined) TextNames(WxLocalization::CharName).Check(row, "card", row.Name());

  const auto skill = skills.find(card.key);
  if (skill != skills.end()) {
    card.stats.passive = skill->second.passive;
    card.stats.upgradePoint = skill->second.points;
  } else if (CardIdentity::IsFriend(card.key)) {
    row.Refuse("card", "has no row in the skills table");
  }
  card.stats.upgrade = StepsOf(row, tracks, skill == skills.end() ? 0 : skill->second.levels);
  card.stats.buff = ReadAura(row);

  card.stats.baseHealth = row.Double("health", {.least = 1, .most = LargestStat});
  card.stats.baseAttack = row.Double("attack", {.least = 0, .most = LargestStat});
  card.stats.baseCritChance = row.Float("critChance", {.least = 0, .most = 100});
  card.stats.baseCritDamage = row.Float("critDamage", {.least = 0, .most = AmountLimits.most});
  card.stats.baseAttackTime = row.Float("attackTime", {.least = 0.01, .most = AmountLimits.most});
  return card;
}

}  // namespace

std::vector<CardDataPair> ReadCards(const Table& stats, const Table& skillTable, const Table& levelSteps) {
  const std::map<CardId, Skill> skills = ReadSkills(skillTable);
  const LevelSteps tracks = ReadLevelSteps(levelSteps);
  std::vector<CardDataPair> cards;
  std::set<CardId> known;
  for (const TableRow& row : stats) {
    CardDataPair card = ReadCard(row, skills, tracks);
    if (card.key == Undefined) continue;
    if (known.insert(card.key).second)
      cards.push_back(std::move(card));
    else
      row.Complain("card", "has two rows, using the first");
  }
  for (const auto& [number, name] : EnumNames(CardId{})) {
    const CardId id = static_cast<CardId>(number);
    const bool isPlayed = CardIdentity::IsFriend(id) || CardIdentity::IsNeutral(id);
    if (isPlayed && !known.contains(id)) stats.Refuse("no row for " + std::string(name));
  }
  return cards;
}

std::vector<CardPackComposerDataPair> ReadDrawTables(const Table& table) {
  std::vector<CardPackComposerDataPair> tables;
  for (const auto& [number, name] : EnumNames(CardPackComposerId{})) {
    const auto row = std::ranges::find(table, name, &TableRow::Name);
    if (row == table.end()) {
      table.Complain("no row for " + std::string(name));
      continue;
    }
    CardPackComposerDataPair pair{static_cast<CardPackComposerId>(number), {}};
    for (const auto& [rarity, value] : NumbersByName<CardRarity>(*row, {.least = 0, .most = 1e6})) {
      pair.rates.push_back({rarity, value});
    }
    tables.push_back(std::move(pair));
  }
  return tables;
}

double CardPackComposerDataPair::GetRate(CardRarity rarity) const {
  const auto rate = std::ranges::find(rates, rarity, &CardPackComposerRate::rarity);
  return rate == rates.end() ? 0 : rate->value;
}

std::function<std::optional<SkillFields>(CardId)>& SkillFieldsHook() {
  static std::function<std::optional<SkillFields>(CardId)> hook;
  return hook;
}
